namespace Vrex;

/// <summary>Where the games ask for ads. It shows none itself: the networks take turns, each with some ads in a row.</summary>
public class AdsContainer : StaticBehaviour, IADS
{
    public List<AdsMediationSettings> advertisements = [];
    public IdSetting[] ids = [];

    /// <summary>The places for which there was no ad when somebody last asked, which happens all the time.</summary>
    readonly HashSet<string> withoutAd = [];

    bool started;

    /// <summary>The network whose turn it is.</summary>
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

    /// <summary>Where no network has announced an ad, the one whose turn it is decides: it may have a banner.</summary>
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
            if (other != network) other.StopAds(placementId); // or two networks show a banner at once
        network.ShowAds(placementId, callback);
    }

    /// <summary>The turn may have passed on since the banner was shown, so all networks are told.</summary>
    public void StopAds(string placementId)
    {
        foreach (var network in advertisements) network.StopAds(placementId);
    }

    /// <summary>Empty for a name or a platform that is not listed.</summary>
    public string GetId(string name, string platform) => Array.Find(ids, setting => setting.name == name)?.GetId(platform) ?? "";

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

    void Sort() => advertisements = [.. advertisements.OrderBy(network => network.Order)];

    /// <summary>Without a network that has an ad, the turn stays where it is.</summary>
    bool SelectAvailableNetwork(string placementId)
    {
        for (var tries = advertisements.Count; tries > 0; tries--)
        {
            if (advertisements[current].AdAvailable(placementId)) return true;
            Next();
        }
        return false;
    }

    void SelectUnspentNetwork()
    {
        for (var tries = advertisements.Count; tries > 0; tries--)
        {
            if (advertisements[current].Current > 0) return;
            SelectNextNetwork();
        }
        Log.Error("All ads counts is ZERO", this);
    }

    void SelectNextNetwork()
    {
        advertisements[current].Refill();
        Next();
    }

    void Next() => current = (current + 1) % advertisements.Count;
}

/// <summary>Shows ads, each at a named place.</summary>
public interface IADS : IStatic
{
    void Init();

    /// <param name="callback">Hears whether the ad was watched as its reward demands.</param>
    void ShowAds(string placementId, Action<bool>? callback);
    bool AdAvailable(string placementId);
    void StopAds(string placementId);
}
