namespace Vrex;

/// <summary>A network's part in the turns of the ads container. Two saved numbers can change it from afar.</summary>
public class AdsMediationSettings
{
    public StaticType staticType = StaticType.AdsHouse;

    /// <summary>How many ads the network shows in a row.</summary>
    public long count = 1;

    /// <summary>The number that replaces <see cref="count"/>.</summary>
    public string dataLongId = "longs.adsplain";

    /// <summary>The number by which the networks are ordered.</summary>
    public string dataLongOrderId = "longs.adsplain.order";

    DataLong? dataLong, dataLongOrder;

    public event Action? OnChangeOrder;

    public long Order => dataLongOrder?.Value ?? 0;

    /// <summary>The ads left in this turn.</summary>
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

    public void Refill() => Current = count;
    public void Use() => Current--;

    void OnChangeLong()
    {
        count = dataLong?.Value ?? count;
        Refill();
    }
}

/// <summary>The network behind an ad placement.</summary>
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

/// <summary>The kinds of ad.</summary>
public enum AdType { Rewarded = 0, Interstitial = 1, Banner = 2 }
