namespace Vrex;

/// <summary>Full-screen ad with a countdown. Counts as watched if it stays open to the end, and not if the player closes it.</summary>
public class HouseAd : FullScreenCover
{
    /// <summary>Remaining time in seconds.</summary>
    public float seconds = 5;
    public Label? timer;

    /// <summary>Key of the text for the countdown. The text contains {0} for the seconds left.</summary>
    public string timerText = "ad_time_left";

    int shownSeconds;

    /// <summary>Seconds after the ad has opened from which Escape closes it.</summary>
    double closesFrom = Button.TimeToSee;

    /// <summary>Closes the ad. It still counts as watched if it ends in this frame.</summary>
    public override void Close() => Answer(seconds <= Clock.RealDelta);

    protected override void OnFrame()
    {
        base.OnFrame();
        seconds -= Clock.RealDelta;
        if (seconds <= 0) Answer(true);
        else ShowTime((int)MathF.Ceiling(seconds));
    }

    /// <summary>Closes the ad, unless the player can't have seen it yet. Quick presses that follow such an early one are ignored, too.</summary>
    protected override void OnEscape()
    {
        if (Age >= closesFrom) Close();
        else closesFrom = Age + Button.TimeToSee;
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
        picture?.Picture = Resources.Load<Picture>($"UI/Adverts/{game}");

        string TextLine(int index) => $"advert_{game}".Translate().Split('\n').ElementAtOrDefault(index) ?? "";
    }
}
