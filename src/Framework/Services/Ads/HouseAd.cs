namespace Vrex;

/// <summary>
/// Full-screen ad with a countdown. Counts as watched if it stays open to the end, and not if the player closes it. The countdown
/// also runs until the ad is visible, so that nobody waits longer or loses a reward because the picture comes late.
/// </summary>
public class HouseAd : FullScreenCover
{
    /// <summary>Remaining time in seconds.</summary>
    public float seconds = 5;
    public Label? timer;

    /// <summary>Key of the text for the countdown. The text contains {0} for the seconds left.</summary>
    public string timerText = "ad_time_left";

    int shownSeconds;

    protected override void OnFrame()
    {
        base.OnFrame();
        seconds -= Clock.RealDelta;
        if (seconds <= 0) Answer(true);
        else ShowTime((int)MathF.Ceiling(seconds));
    }

    void ShowTime(int left)
    {
        if (timer == null || left == shownSeconds) return;
        shownSeconds = left;
        timer.Text = timerText.Translate(left);
    }
}

/// <summary>Shows the picture, name and slogan of an advertised game, on a full-screen ad or a banner.</summary>
public class AdvertView : Component
{
    /// <summary>Milliseconds between two looks at whether the picture of a full-screen ad is painted.</summary>
    const int PauseWhilePainting = 5;

    public Image? picture;

    /// <summary>The game's name, which is the first line of its advert text.</summary>
    public Label? title;

    /// <summary>The second line of the game's advert text.</summary>
    public Label? slogan;

    /// <summary>Shows a game.</summary>
    /// <param name="game">Name of the game's folder. The names of the picture and of the advert text are derived from it.</param>
    public void Show(string game)
    {
        title?.SetText(() => TextLine(0));
        slogan?.SetText(() => TextLine(1));
        if (picture != null && Resources.Load<Picture>($"UI/Adverts/{game}") is { } view) StartRoutine(AppearWith(picture.ShowWhenPainted(view)));

        string TextLine(int index) => $"advert_{game}".Translate().Split('\n').ElementAtOrDefault(index) ?? "";
    }

    /// <summary>Hides everything until the picture is painted, which takes up to a second on a busy machine.</summary>
    /// <param name="painting">Routine that paints the picture.</param>
    IEnumerator<Wait> AppearWith(IEnumerator<Wait> painting)
    {
        if (!painting.MoveNext()) yield break;
        SetVisible(false);
        do
        {
            if (Game.IsCovered) KeepPicture();
            yield return painting.Current;
        }
        while (painting.MoveNext());
        SetVisible(true);
    }

    /// <summary>
    /// Keeps the last picture in this frame. The page behind a full-screen ad has usually just changed, and would be seen for a moment. The
    /// pause leaves the processor to the painting, since frames that are not shown don't wait for the screen.
    /// </summary>
    static void KeepPicture()
    {
        Display.KeepPicture();
        Thread.Sleep(PauseWhilePainting);
    }

    void SetVisible(bool visible)
    {
        foreach (var part in Transform.Children) part.Object.Active = visible;
    }
}
