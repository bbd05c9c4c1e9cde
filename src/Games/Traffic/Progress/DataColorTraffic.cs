namespace Vrex.TRAFFIC;

/// <summary>The player's data for one colour of a vehicle: whether he owns it and whether the vehicle has it.</summary>
public class DataColorTraffic : DataSelectableObject
{
    public DataColorTraffic(string id, IReference reference) : base(id, reference) { }

    public DataColorTraffic(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceColorTraffic? Reference => base.Reference as ReferenceColorTraffic;
    [Saved] public bool Bought { get; set; }

    /// <summary>Unlocks the colour and selects it.</summary>
    public void Buy()
    {
        Bought = true;
        Choose();
        Send();
    }

    public void Choose() => ((DataColorsTraffic)DataCollection!).Current = this;
}

/// <summary>The player's colours for one vehicle. They are saved as part of the vehicle, not in a file of their own.</summary>
public class DataColorsTraffic(ReferenceColorsTraffic reference) : DataSelectableObjects(reference)
{
    public override ReferenceType ReferenceType => ReferenceType.Colors;
    public new DataColorTraffic? Current { get => base.Current as DataColorTraffic; set => base.Current = value; }

    public IEnumerable<DataColorTraffic> Paints => Items.OfType<DataColorTraffic>();

    public override Data Create(IReference record) => new DataColorTraffic(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataColorTraffic(dictionary);

    /// <summary>
    /// Adds a colour and unlocks it if it is the vehicle's original one. This can't happen earlier, since a colour
    /// finds its record only through its collection.
    /// </summary>
    public override void Add(Data item)
    {
        base.Add(item);
        if (item is DataColorTraffic { Reference.isDefault: true } paint) paint.Bought = true;
    }
}
