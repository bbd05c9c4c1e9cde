namespace Vrex;

/// <summary>Leaves new players in peace, then shows an interstitial every few breaks. It also knows whether ads are allowed at all.</summary>
public class InterstitialAdsHelper : InterstitialAds
{
    /// <summary>The break at which ads begin.</summary>
    public ReferenceGetter minCount = new(ReferenceType.Longs, "longs.ads.minrequestnumber");
    public ReferenceGetter bannerEnabled = new(ReferenceType.Longs, "longs.ads.banner.enabled");

    /// <summary>The products of which each ends all ads.</summary>
    public ReferenceGetter[] purchasesAds = [];

    public bool BannerEnabled => ValueOf(bannerEnabled) > 0;

    /// <summary>Call it at a break: it may show an interstitial, and tells whether ads are allowed now.</summary>
    public virtual bool CheckAvailable()
    {
        if (purchasesAds.Any(IsOwned)) return false;
        var count = CountBreak();
        if (count < ValueOf(minCount)) return false;
        if (count % Math.Max(ValueOf(freqAds), 1) == 0) ShowInterstitial();
        return true;
    }

    /// <summary>For those who only want the interstitial; always false.</summary>
    public virtual bool ShowADS()
    {
        CheckAvailable();
        return false;
    }
}
