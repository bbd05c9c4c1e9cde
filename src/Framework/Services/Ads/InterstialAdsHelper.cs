namespace Vrex;

/// <summary>
/// Shows an interstitial every few breaks. With a frequency of 0 none are shown, with -1 one at every break.
/// <see cref="InterstitialAdsHelper"/> can also spare new players.
/// </summary>
public class InterstialAdsHelper : InterstitialAds
{
    /// <summary>Purchase that removes all ads.</summary>
    public ReferenceGetter purchaseAds = new(ReferenceType.Purchases, "");

    /// <summary>Counts a break in the game, and shows an interstitial if it is due.</summary>
    public void ShowADS()
    {
        if (IsOwned(purchaseAds)) return;
        var count = CountBreak();
        if (ValueOf(freqAds) is var frequency and not 0 && count % frequency == 0) ShowInterstitial();
    }
}
