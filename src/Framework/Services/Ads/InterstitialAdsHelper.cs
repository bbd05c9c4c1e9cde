namespace Vrex;

/// <summary>Shows an interstitial every few breaks, but none to new players. Also tells whether ads are allowed.</summary>
public class InterstitialAdsHelper : InterstitialAds
{
    /// <summary>Saved number of the first break with ads.</summary>
    public ReferenceGetter minCount = new(ReferenceType.Longs, "longs.ads.minrequestnumber");

    /// <summary>Saved number that switches banners on if above 0.</summary>
    public ReferenceGetter bannerEnabled = new(ReferenceType.Longs, "longs.ads.banner.enabled");

    /// <summary>Purchases that remove all ads. One of them is enough.</summary>
    public ReferenceGetter[] purchasesAds = [];

    public bool BannerEnabled => ValueOf(bannerEnabled) > 0;

    /// <summary>Counts a break in the game, and shows an interstitial if it is due. Returns whether ads are allowed now.</summary>
    public virtual bool CheckAvailable()
    {
        if (purchasesAds.Any(IsOwned)) return false;
        var count = CountBreak();
        if (count < ValueOf(minCount)) return false;
        if (count % Math.Max(ValueOf(freqAds), 1) == 0) ShowInterstitial();
        return true;
    }

    /// <summary>Does the same as <see cref="CheckAvailable"/>, but always returns false.</summary>
    public virtual bool ShowADS()
    {
        CheckAvailable();
        return false;
    }
}
