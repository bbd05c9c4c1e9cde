namespace Vrex;

static class AdWarning
{
    const int Seconds = 2;

    /// <summary>Says why nothing happens when the player would watch an ad.</summary>
    public static void WarnOfNoAd(this Window window) => window.Event(Message.ShowWarning, "c_ads_no_video".Translate(), Seconds);
}
