namespace Vrex;

/// <summary>Service through which games show ads. Passes each request to one of the ad networks, which take turns after some ads each.</summary>
public class AdsContainer : StaticBehaviour, IADS
{
    /// <summary>Ad networks, in the order of their turns.</summary>
    public List<AdsMediationSettings> advertisements = [];

    /// <summary>Ids that ad networks gave to the game, by platform.</summary>
    public IdSetting[] ids = [];

    /// <summary>Placements without an ad at the last request. Used to log this only once, since games ask constantly.</summary>
    readonly HashSet<string> withoutAd = [];

    bool started;

    /// <summary>Index of the network whose turn it is.</summary>
    int current;

    public override StaticType StaticType => StaticType.AdsManager;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded && !started) Init();
    }

    public void Init()
    {
        started = true;
        foreach (var network in advertisements)
        {
            network.Init();
            network.OnChangeOrder += Sort;
        }
        Sort();
    }

    public bool AdAvailable(string placementId)
    {
        var found = SelectAvailableNetwork(placementId);
        if (found) withoutAd.Remove(placementId);
        else if (withoutAd.Add(placementId)) Log.Info("All ads is not AVAILABLE", this);
        return found;
    }

    /// <summary>
    /// Shows an ad from the next network that has one. If none reports an ad, the current network is asked anyway, since banners
    /// are never reported.
    /// </summary>
    public void ShowAds(string placementId, Action<bool>? callback)
    {
        if (advertisements.Count == 0)
        {
            callback?.Invoke(false);
            return;
        }
        SelectUnspentNetwork();
        SelectAvailableNetwork(placementId);
        var network = advertisements[current];
        network.Use();
        if (network.Current <= 0) SelectNextNetwork();
        foreach (var other in advertisements)
            if (other != network) other.StopAds(placementId); // Otherwise two networks could show a banner at once.
        network.ShowAds(placementId, callback);
    }

    /// <summary>Hides the banner of this placement in all networks. Another network may have its turn since the banner was shown.</summary>
    public void StopAds(string placementId)
    {
        foreach (var network in advertisements) network.StopAds(placementId);
    }

    /// <summary>Returns the id with this name on a platform. Empty if there is none.</summary>
    public string GetId(string name, string platform) => Array.Find(ids, setting => setting.name == name)?.GetId(platform) ?? "";

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
    void Sort() => advertisements = [.. advertisements.OrderBy(network => network.Order)];

    /// <summary>Moves the turn to the next network that has an ad for this placement. Returns false and leaves the turn unchanged if there is none.</summary>
    bool SelectAvailableNetwork(string placementId)
    {
        for (var tries = advertisements.Count; tries > 0; tries--)
        {
            if (advertisements[current].AdAvailable(placementId)) return true;
            Next();
        }
        return false;
    }

    /// <summary>Moves the turn to the next network that has ads left in its turn.</summary>
    void SelectUnspentNetwork()
    {
        for (var tries = advertisements.Count; tries > 0; tries--)
        {
            if (advertisements[current].Current > 0) return;
            SelectNextNetwork();
        }
        Log.Error("All ads counts is ZERO", this);
    }

    /// <summary>Ends the turn of the current network.</summary>
    void SelectNextNetwork()
    {
        advertisements[current].Refill();
        Next();
    }

    void Next() => current = (current + 1) % advertisements.Count;
}

/// <summary>Shows ads. Each belongs to a placement, a named place in the game.</summary>
public interface IADS : IStatic
{
    /// <summary>Prepares the service.</summary>
    void Init();

    /// <summary>Shows an ad.</summary>
    /// <param name="placementId">Placement of the ad.</param>
    /// <param name="callback">Called with whether a rewarded ad was watched to the end, or an interstitial was shown. Not called for a banner that is shown.</param>
    void ShowAds(string placementId, Action<bool>? callback);

    /// <summary>Returns whether an ad for this placement can be shown now.</summary>
    bool AdAvailable(string placementId);

    /// <summary>Hides the banner of this placement.</summary>
    void StopAds(string placementId);
}
