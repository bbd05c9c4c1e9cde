namespace Vrex;

/// <summary>The simpler one of the two helpers: a frequency of 0 means never, one of -1 at every break.</summary>
public class InterstialAdsHelper : InterstitialAds
{
    /// <summary>The product that ends all ads.</summary>
    public ReferenceGetter purchaseAds = new(ReferenceType.Purchases, "");

    public void ShowADS()
    {
        if (IsOwned(purchaseAds)) return;
        var count = CountBreak();
        if (ValueOf(freqAds) is var frequency and not 0 && count % frequency == 0) ShowInterstitial();
    }
}
