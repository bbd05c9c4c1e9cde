namespace Vrex;

/// <summary>Our own ad network: it shows the player our other games, and needs no connection for it.</summary>
public class AdsHouse : AdsBase
{
    /// <summary>The games whose ads are shown by turns, beginning with any. None shows its own.</summary>
    public List<string> adverts = [];

    public Template? screenTemplate, bannerTemplate;

    int? turn;
    SceneObject? screen;

    public override StaticType StaticType => StaticType.AdsHouse;

    internal static AdsHouse? Instance => ExtensionsBase.Instance(StaticType.AdsHouse) as AdsHouse;

    internal bool HasScreenAd => adverts.Count > 0 && screenTemplate != null;

    /// <summary>False while another ad covers the screen.</summary>
    /// <param name="ended">Hears whether the ad was watched to its end.</param>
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

    /// <summary>Below this object, so that an ad outlives a change of scene.</summary>
    SceneObject? Create(Template? template)
    {
        if (adverts.Count == 0) return null;
        var made = template?.Create(Transform);
        // The moment of the first ad is chance enough, and takes no draw from the game.
        turn = (int)((turn + 1 ?? Clock.Frame) % adverts.Count);
        made?.Get<AdvertView>()?.Show(adverts[turn.Value]);
        return made;
    }
}

/// <summary>Our ads over the whole screen. Only the player closes them; an interstitial counts however soon he does.</summary>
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

/// <summary>Our banner. It is shown without being asked for, and so is never ready.</summary>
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
