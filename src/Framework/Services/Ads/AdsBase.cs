namespace Vrex;

/// <summary>Base of ad networks. Each has a list of placements, the named places in a game where ads appear.</summary>
public abstract class AdsBase : StaticBehaviour, IADS
{
    public List<AdsPlacementBase> placementsList = [];

    Dictionary<string, AdsPlacementBase>? placements;

    /// <summary>
    /// Callbacks of ads being shown, by placement. Kept separately, so that a banner shown meanwhile does not cost the player the
    /// reward for another ad.
    /// </summary>
    readonly Dictionary<string, Action<bool>> waiting = [];

    /// <summary>Raised when an ad has ended or couldn't be shown, with the placement's id and the result.</summary>
    public event Action<string, bool>? OnAdsComplete;

    /// <summary>Loads the first ads.</summary>
    public virtual void Init()
    {
        foreach (var placement in placementsList) placement.Load();
    }

    public virtual bool AdAvailable(string placementId) => GetPlacement(placementId) is { Ready: true };

    /// <summary>Returns the placement with this id, or null. If two share an id, the last one is used.</summary>
    public virtual AdsPlacementBase? GetPlacement(string placementId) =>
        (placements ??= placementsList.GroupBy(one => one.placementId).ToDictionary(same => same.Key, same => same.Last())).GetValueOrDefault(placementId);

    /// <summary>Shows an ad.</summary>
    /// <param name="placementId">Placement of the ad.</param>
    /// <param name="callback">
    /// Called once with the result: whether a rewarded ad was watched to the end, or whether an interstitial was shown.
    /// Not called for a banner that is shown.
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

    /// <summary>Hides the banner of this placement.</summary>
    public void StopAds(string placementId) => GetPlacement(placementId)?.Stop();

    void Complete(string placementId, bool result)
    {
        OnAdsComplete?.Invoke(placementId, result);
        if (waiting.Remove(placementId, out var callback)) callback(result);
    }
}

/// <summary>A named place in a game for one type of ad from one network. Never has an ad if this program does not support the network.</summary>
public class AdsPlacementBase
{
    public string placementId = "";

    /// <summary>Ids of this placement at the network, for each platform.</summary>
    public string androidId = "", iosId = "";
    public AdType type;

    /// <summary>Network that shows the ads.</summary>
    public AdsLogicType logicType = AdsLogicType.Plain;

    /// <summary>Called when an ad has ended or couldn't be shown, with the placement's id and the result.</summary>
    public Action<string, bool>? OnAdsComplete { get; set; }

    public virtual bool Ready => Logic is { Ready: true };

    /// <summary>Code that shows the ads. Null if the network is not supported.</summary>
    AdsLogicBase? Logic => field ??= (logicType, type) switch
    {
        (AdsLogicType.House, AdType.Banner) => new AdsLogicHouseBanner(placementId, PlatformId, HandleShowResult),
        (AdsLogicType.House, _) => new AdsLogicHouseScreen(placementId, PlatformId, HandleShowResult, type),
        _ => null,
    };
    string PlatformId => OperatingSystem.IsAndroid() ? androidId : iosId;

    public virtual void Load(params object?[] parameters) => Logic?.Load(parameters);

    /// <summary>Shows an ad. An override must call <see cref="HandleShowResult"/> when the ad ends.</summary>
    public virtual void Show(params object?[] parameters)
    {
        if (Logic is { } logic) logic.Show(parameters);
        else OnAdsComplete?.Invoke(placementId, false);
    }

    /// <summary>Hides the ad, if it is a banner.</summary>
    public virtual void Stop() => Logic?.Stop();

    /// <summary>Reports the end of an ad.</summary>
    /// <param name="result">Whether a rewarded ad was watched to the end, or another ad was shown.</param>
    public void HandleShowResult(bool result)
    {
        if (type == AdType.Rewarded) InterstitialAds.NoteRewardedAd();
        OnAdsComplete?.Invoke(placementId, result);
        MonoBehaviourBase.Analytics?.SendEvent("video_ads_watch", new() { ["placement"] = placementId, ["result"] = result, ["type"] = $"{logicType}" });
    }
}

/// <summary>Base of classes that show one network's ads in one placement.</summary>
public abstract class AdsLogicBase
{
    public virtual bool Ready => false;

    public virtual void Show(params object?[] parameters) { }

    /// <summary>Hides the ad, if it is a banner.</summary>
    public virtual void Stop() { }

    public virtual void Load(params object?[] parameters) { }
}

/// <summary>Base for showing ads of networks that have their own ids for placements. Reports the result of each ad.</summary>
public abstract class AdsLogicId(string placementId, string platformId, Action<bool> callback) : AdsLogicBase
{
    const float RetryTime = 3;

    protected readonly string placementId = placementId, platformId = platformId;

    /// <summary>
    /// Loads the next ad and reports the result of this one. Loads first, because the receiver of the result may want to show
    /// another ad at once.
    /// </summary>
    protected void Finish(bool result)
    {
        Load();
        callback(result);
    }

    /// <summary>Repeats a failed load after some seconds. Another failure in the meantime starts the wait again.</summary>
    protected void LoadLater() => MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Retry());

    IEnumerator<Wait> Retry()
    {
        yield return Wait.Seconds(RetryTime);
        Load();
    }
}
