namespace Vrex;

/// <summary>An ad over the whole screen. It ends when its time is up, which counts as watched, or before that by its cross.</summary>
public class HouseAd : Cover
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
