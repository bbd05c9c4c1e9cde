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

/// <summary>An ad for one of our games.</summary>
public class Advert
{
    /// <summary>The name of that game's folder. The game itself never shows it.</summary>
    public string game = "";

    /// <summary>The path of the picture. It is large, so it is loaded when the ad is shown.</summary>
    public string picture = "";

    /// <summary>The key of the words that go with it.</summary>
    public string title = "";
}

/// <summary>Shows an advert: over the whole screen, or as a banner.</summary>
public class AdvertView : Component
{
    public Image? picture;
    public Label? title;

    public void Show(Advert advert)
    {
        if (picture != null) picture.Picture = Resources.Load<Picture>(advert.picture);
        if (title != null) title.Text = advert.title.Translate();
    }
}
