namespace Vrex.TRAFFIC;

/// <summary>Whether the player has one paint of a vehicle, and whether the vehicle wears it.</summary>
public class DataColorTraffic : DataSelectableObject
{
    public DataColorTraffic(string id, IReference reference) : base(id, reference) { }

    public DataColorTraffic(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceColorTraffic? Reference => base.Reference as ReferenceColorTraffic;
    [Saved] public bool Bought { get; set; }

    /// <summary>It is owned and worn at once.</summary>
    public void Buy()
    {
        Bought = true;
        Choose();
        Send();
    }

    public void Choose() => ((DataColorsTraffic)DataCollection!).Current = this;
}

/// <summary>The paints of one vehicle. They have no file: they are saved within their vehicle.</summary>
public class DataColorsTraffic(ReferenceColorsTraffic reference) : DataSelectableObjects(reference)
{
    public override ReferenceType ReferenceType => ReferenceType.Colors;
    public new DataColorTraffic? Current { get => base.Current as DataColorTraffic; set => base.Current = value; }

    public IEnumerable<DataColorTraffic> Paints => Items.OfType<DataColorTraffic>();

    public override Data Create(IReference record) => new DataColorTraffic(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataColorTraffic(dictionary);

    /// <summary>A colour finds its record only through its collection, so the one that comes with the vehicle is given here.</summary>
    public override void Add(Data item)
    {
        base.Add(item);
        if (item is DataColorTraffic { Reference.isDefault: true } paint) paint.Bought = true;
    }
}
