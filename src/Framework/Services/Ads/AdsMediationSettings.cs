namespace Vrex;

/// <summary>An ad network's part in the turns of <see cref="AdsContainer"/>. Saved numbers can change it, and remote settings can set those.</summary>
public class AdsMediationSettings
{
    /// <summary>Service of the network.</summary>
    public StaticType staticType = StaticType.AdsHouse;

    /// <summary>Number of ads that the network shows in each turn.</summary>
    public long count = 1;

    /// <summary>Id of the saved number that replaces <see cref="count"/>.</summary>
    public string dataLongId = "longs.adsplain";

    /// <summary>Id of the saved number that determines the order of the networks.</summary>
    public string dataLongOrderId = "longs.adsplain.order";

    DataLong? dataLong, dataLongOrder;
    public event Action? OnChangeOrder;

    /// <summary>Position among the networks. Lower numbers have their turn first.</summary>
    public long Order => dataLongOrder?.Value ?? 0;

    /// <summary>Number of ads left in this turn.</summary>
    public long Current { get; private set; }

    IADS? Instance => ExtensionsBase.Instance(staticType) as IADS;

    public void Init()
    {
        dataLong = ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataLongId);
        dataLongOrder = ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataLongOrderId);
        if (dataLong != null) dataLong.OnChangedItem += OnChangeLong;
        if (dataLongOrder != null) dataLongOrder.OnChangedItem += () => OnChangeOrder?.Invoke();
        OnChangeLong();
        Instance?.Init();
    }

    public bool AdAvailable(string placementId) => Instance?.AdAvailable(placementId) == true;

    public void ShowAds(string placementId, Action<bool>? callback)
    {
        if (Instance is { } network) network.ShowAds(placementId, callback);
        else callback?.Invoke(false);
    }

    public void StopAds(string placementId) => Instance?.StopAds(placementId);

    /// <summary>Starts a new turn with all its ads.</summary>
    public void Refill() => Current = count;

    /// <summary>Counts an ad as shown in this turn.</summary>
    public void Use() => Current--;

    void OnChangeLong()
    {
        count = dataLong?.Value ?? count;
        Refill();
    }
}

/// <summary>Networks that an ad placement can use.</summary>
public enum AdsLogicType
{
    None = 0,
    Plain = 1,
    Admob = 2,
    Facebook = 3,
    IronSource = 4,
    AppLovin = 5,
    House = 6,
}

/// <summary>Types of ads.</summary>
public enum AdType { Rewarded = 0, Interstitial = 1, Banner = 2 }
