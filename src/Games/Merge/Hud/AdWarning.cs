namespace Vrex;

static class AdWarning
{
    const int Seconds = 2;

    /// <summary>Tells the player that no ad can be shown right now.</summary>
    public static void WarnOfNoAd(this Window window) => window.Event(Message.ShowWarning, "c_ads_no_video".Translate(), Seconds);
}
