namespace Vrex;

// The services for adverts and analytics.
public abstract partial class MonoBehaviourBase
{
    static readonly CachedService<IADS> adsManager = new(StaticType.AdsManager);
    static readonly CachedService<IAnalytics> analytics = new(StaticType.Analytics);

    public static IADS? AdsManager => adsManager.Value;
    public static IAnalytics? Analytics => analytics.Value;
}
