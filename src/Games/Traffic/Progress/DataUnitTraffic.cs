namespace Vrex.TRAFFIC;

/// <summary>The player's data for one vehicle, including its colours. A change of a colour is also reported as a change of the vehicle.</summary>
public class DataUnitTraffic : DataSelectableObject
{
    DataColorsTraffic? colors;

    public DataUnitTraffic(string id, IReference reference) : base(id, reference)
    {
        Bought = IsCurrent;
        Colors.Init();
    }

    public DataUnitTraffic(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceUnitTraffic? Reference => base.Reference as ReferenceUnitTraffic;
    [Saved] public bool Bought { get; private set; }

    /// <summary>Number of videos watched to unlock the vehicle.</summary>
    [Saved(Min = 0, Max = int.MaxValue)] public long AdsCount { get; private set; }
    [Saved] public DataColorsTraffic Colors => colors ??= ColorsOf(Reference);

    /// <summary>The selected colour.</summary>
    public Color Color => Colors.Current?.Reference?.Color ?? Color.White;

    /// <summary>Whether the vehicle is locked and can be unlocked in this way.</summary>
    public bool IsOffered(PageUnlock page) => !Bought && Reference?.Page == page;

    public bool Buy(IPrice price, IPayer payer)
    {
        if (!price.Pay(payer, null, 1)) return false;
        SetBought(true);
        return true;
    }

    /// <summary>Counts a watched video. The vehicle is unlocked once there are enough.</summary>
    public void IncrementAds() => SetBought(++AdsCount >= Reference?.AdsCount || Bought);

    public void SetBought(bool bought)
    {
        Bought = bought;
        Send();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Bought |= Reference?.isDefault == true;
        Colors.Init();
    }

    DataColorsTraffic ColorsOf(ReferenceUnitTraffic? record)
    {
        var colors = new DataColorsTraffic(record?.Colors ?? new());
        colors.OnChangedCollection += Send;
        return colors;
    }
}

/// <summary>The player's vehicles, one of which is selected.</summary>
public class DataUnitsTraffic : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.Units;
    public new ReferenceUnitsTraffic Reference => (ReferenceUnitsTraffic)base.Reference!;
    public new DataUnitTraffic? Current { get => base.Current as DataUnitTraffic; set => base.Current = value; }

    public IEnumerable<DataUnitTraffic> Vehicles => Items.OfType<DataUnitTraffic>();

    /// <summary>Whether there are vehicles left that can be bought for money.</summary>
    public bool ReadyToBuy => Vehicles.Any(vehicle => vehicle.IsOffered(PageUnlock.Buy));

    public override Data Create(IReference record) => new DataUnitTraffic(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitTraffic(dictionary);

    /// <summary>Updates the vehicles from the game's records. If the selected one is locked, the first unlocked one is selected.</summary>
    public override void Init()
    {
        base.Init();
        if (Current is not { Bought: true }) Current = Vehicles.FirstOrDefault(vehicle => vehicle.Bought);
    }
}
