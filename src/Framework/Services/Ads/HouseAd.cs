namespace Vrex;

/// <summary>An ad over the whole screen. It ends when its time is up, which counts as watched, or before that by its cross.</summary>
public class HouseAd : FullScreenCover
{
    public float seconds = 5;
    public Label? timer;

    /// <summary>The key of the text in which {0} is the number of seconds left.</summary>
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
        timer.Text = string.Format(timerText.Translate(), left);
    }
}

/// <summary>Shows the ad for one of our games: over the whole screen, or as a banner.</summary>
public class AdvertView : Component
{
    public Image? picture;
    public Label? title;

    /// <param name="game">The name of its folder, after which its picture and its words are named.</param>
    public void Show(string game)
    {
        title?.Text = $"advert_{game}".Translate();
        if (picture != null && Resources.Load<Picture>($"UI/Adverts/{game}") is { } view) StartRoutine(picture.ShowWhenPainted(view));
    }
}
