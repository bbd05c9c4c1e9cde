namespace Vrex;

/// <summary>An ad network: it has a placement for each place where the games show ads, and passes their results on.</summary>
public abstract class AdsBase : StaticBehaviour, IADS
{
    public List<AdsPlacementBase> placementsList = [];

    Dictionary<string, AdsPlacementBase>? placements;

    /// <summary>Who waits at which place. A banner that comes meanwhile must not cost anybody his reward.</summary>
    readonly Dictionary<string, Action<bool>> waiting = [];

    /// <summary>Tells the place and the result of every show.</summary>
    public event Action<string, bool>? OnAdsComplete;

    public virtual void Init()
    {
        foreach (var placement in placementsList) placement.Load();
    }

    public virtual bool AdAvailable(string placementId) => GetPlacement(placementId) is { Ready: true };

    /// <summary>Of two placements with one id the later counts.</summary>
    public virtual AdsPlacementBase? GetPlacement(string placementId) =>
        (placements ??= placementsList.GroupBy(one => one.placementId).ToDictionary(same => same.Key, same => same.Last())).GetValueOrDefault(placementId);

    /// <param name="callback">
    /// Hears, once, whether a rewarded ad was watched to its end, or whether an interstitial was shown at all. A banner says nothing.
    /// </param>
    public virtual void ShowAds(string placementId, Action<bool>? callback)
    {
        if (GetPlacement(placementId) is not { } placement || waiting.ContainsKey(placementId))
        {
            callback?.Invoke(false);
            return;
        }
        if (placement.type != AdType.Banner) waiting[placementId] = callback ?? (_ => { });
        placement.OnAdsComplete = Complete;
        placement.Show(Object);
    }

    public void StopAds(string placementId) => GetPlacement(placementId)?.Stop();

    void Complete(string placementId, bool result)
    {
        OnAdsComplete?.Invoke(placementId, result);
        if (waiting.Remove(placementId, out var callback)) callback(result);
    }
}

/// <summary>A named place for ads of one kind from one network. Without a logic for these it never has an ad.</summary>
public class AdsPlacementBase
{
    public string placementId = "";

    /// <summary>What the network calls this place, where it has names of its own.</summary>
    public string androidId = "", iosId = "";
    public AdType type;
    public AdsLogicType logicType = AdsLogicType.Plain;

    public Action<string, bool>? OnAdsComplete { get; set; }

    public virtual bool Ready => Logic is { Ready: true };

    AdsLogicBase? Logic => field ??= (logicType, type) switch
    {
        (AdsLogicType.House, AdType.Banner) => new AdsLogicHouseBanner(placementId, PlatformId, HandleShowResult),
        (AdsLogicType.House, _) => new AdsLogicHouseScreen(placementId, PlatformId, HandleShowResult, type),
        _ => null,
    };

    string PlatformId => OperatingSystem.IsAndroid() ? androidId : iosId;

    public virtual void Load(params object?[] parameters) => Logic?.Load(parameters);

    /// <summary>Who shows an ad in another way tells its end to <see cref="HandleShowResult"/>.</summary>
    public virtual void Show(params object?[] parameters)
    {
        if (Logic is { } logic) logic.Show(parameters);
        else OnAdsComplete?.Invoke(placementId, false);
    }

    public virtual void Stop() => Logic?.Stop();

    public void HandleShowResult(bool result)
    {
        if (type == AdType.Rewarded) InterstitialAds.NoteRewardedAd();
        OnAdsComplete?.Invoke(placementId, result);
        MonoBehaviourBase.Analytics?.SendEvent("video_ads_watch", new() { ["placement"] = placementId, ["result"] = result, ["type"] = $"{logicType}" });
    }
}

/// <summary>Drives a network for one placement.</summary>
public abstract class AdsLogicBase
{
    public virtual bool Ready => false;

    public virtual void Show(params object?[] parameters) { }
    public virtual void Stop() { }
    public virtual void Load(params object?[] parameters) { }
}

/// <summary>A logic that knows its placement, by our name and by the network's, and tells it how each show has ended.</summary>
public abstract class AdsLogicId(string placementId, string platformId, Action<bool> callback) : AdsLogicBase
{
    const float RetryTime = 3;

    protected readonly string placementId = placementId, platformId = platformId;

    /// <summary>The next ad is loaded first: whoever hears the result may ask for it at once.</summary>
    protected void Finish(bool result)
    {
        Load();
        callback(result);
    }

    /// <summary>For a load that has failed. A further failure meanwhile begins the wait anew.</summary>
    protected void LoadLater() => MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Retry());

    IEnumerator<Wait> Retry()
    {
        yield return Wait.Seconds(RetryTime);
        Load();
    }
}
