namespace Vrex;

/// <summary>Our own ad network: it shows the player our other games. It needs no connection and always has an ad.</summary>
public class AdsHouse : StaticBehaviour, IADS
{
    /// <summary>What kind of ad each place in the games has.</summary>
    public Dictionary<string, AdType> placements = [];

    /// <summary>Shown by turns.</summary>
    public List<Advert> adverts = [];

    public Template? screenTemplate, bannerTemplate;

    int shownAdverts;
    SceneObject? screen, banner;

    public override StaticType StaticType => StaticType.AdsHouse;

    /// <summary>There is nothing to connect to.</summary>
    public void Init() { }

    /// <summary>Banners are shown without being asked for, and so are never announced.</summary>
    public bool AdAvailable(string placementId) =>
        adverts.Count > 0 && placements.TryGetValue(placementId, out var type) && type != AdType.Banner;

    /// <param name="callback">
    /// Hears, once, whether a rewarded ad was watched to its end, or whether an interstitial was shown at all. A banner says nothing.
    /// </param>
    public void ShowAds(string placementId, Action<bool>? callback)
    {
        if (IsBanner(placementId)) banner ??= Create(bannerTemplate);
        else if (screen != null || !AdAvailable(placementId)) Report(placementId, false, callback);
        else ShowScreen(placementId, callback);
    }

    /// <summary>Only a banner can be stopped; other ads are closed by the player.</summary>
    public void StopAds(string placementId)
    {
        if (!IsBanner(placementId)) return;
        banner?.Destroy();
        banner = null;
    }

    void ShowScreen(string placementId, Action<bool>? callback)
    {
        screen = Create(screenTemplate);
        screen?.Get<HouseAd>()?.Ask(watched =>
        {
            screen = null;
            Report(placementId, watched || placements[placementId] == AdType.Interstitial, callback);
        });
    }

    /// <summary>Below this object, so that an ad outlives a change of scene.</summary>
    SceneObject? Create(Template? template)
    {
        if (adverts.Count == 0) return null;
        var made = template?.Create(Transform);
        made?.Get<AdvertView>()?.Show(adverts[shownAdverts++ % adverts.Count]);
        return made;
    }

    bool IsBanner(string placementId) => placements.TryGetValue(placementId, out var type) && type == AdType.Banner;

    static void Report(string placementId, bool result, Action<bool>? callback)
    {
        Analytics?.SendEvent("video_ads_watch", new() { ["placement"] = placementId, ["result"] = result, ["type"] = $"{AdsLogicType.House}" });
        callback?.Invoke(result);
    }
}
