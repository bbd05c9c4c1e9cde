namespace Vrex;

/// <summary>Ad network for our own games. Works without an internet connection.</summary>
public class AdsHouse : AdsBase
{
    /// <summary>Names of the advertised games, shown in turn. The running game is removed.</summary>
    public List<string> adverts = [];

    public Template? screenTemplate, bannerTemplate;
    int? turn;

    SceneObject? screen;

    public override StaticType StaticType => StaticType.AdsHouse;

    internal static AdsHouse? Instance => ExtensionsBase.Instance(StaticType.AdsHouse) as AdsHouse;

    internal bool HasScreenAd => adverts.Count > 0 && screenTemplate != null;

    /// <summary>Shows a full-screen ad. Returns false if another one is open or there is none.</summary>
    /// <param name="ended">Called when the ad closes, with whether it was watched to the end.</param>
    internal bool ShowScreen(Action<bool> ended)
    {
        if (screen != null || Create(screenTemplate)?.Get<HouseAd>() is not { } ad) return false;
        screen = ad.Object;
        ad.Ask(watched =>
        {
            screen = null;
            ended(watched);
        });
        return true;
    }

    internal SceneObject? ShowBanner() => Create(bannerTemplate);

    protected override void OnCreated()
    {
        adverts.RemoveAll(game => game == ContentFolder.Mounted);
        base.OnCreated();
    }

    /// <summary>Creates an ad for the next game. Placed below this object, so that it stays when the scene changes.</summary>
    SceneObject? Create(Template? template)
    {
        if (adverts.Count == 0) return null;
        var made = template?.Create(Transform);
        // The first game depends on the frame number. This is random enough, and does not change the game's own random numbers.
        turn = (int)((turn + 1 ?? Clock.Frame) % adverts.Count);
        made?.Get<AdvertView>()?.Show(adverts[turn.Value]);
        return made;
    }
}

/// <summary>Full-screen ads for our own games, rewarded or not. An interstitial counts as shown even if the player closes it early.</summary>
sealed class AdsLogicHouseScreen(string placementId, string platformId, Action<bool> callback, AdType type) : AdsLogicId(placementId, platformId, callback)
{
    bool loaded;

    public override bool Ready => loaded;

    public override void Load(params object?[] parameters)
    {
        loaded = AdsHouse.Instance is { HasScreenAd: true };
        if (!loaded) LoadLater();
    }

    public override void Show(params object?[] parameters)
    {
        var shown = loaded && AdsHouse.Instance?.ShowScreen(watched => Finish(watched || type == AdType.Interstitial)) == true;
        if (!shown) Finish(false);
    }
}

/// <summary>Banners for our own games. Never reported as ready, because banners are shown without asking first.</summary>
sealed class AdsLogicHouseBanner(string placementId, string platformId, Action<bool> callback) : AdsLogicId(placementId, platformId, callback)
{
    SceneObject? banner;

    public override void Show(params object?[] parameters) => banner ??= AdsHouse.Instance?.ShowBanner();

    public override void Stop()
    {
        banner?.Destroy();
        banner = null;
    }
}
