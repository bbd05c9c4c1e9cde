namespace Vrex.YARROWGATE;

/// <summary>The player's progress in building a farm.</summary>
public class DataFarmResque : Data
{
    public DataFarmResque(string id, IReference reference) : base(id, reference) { }
    public DataFarmResque(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Number of buildings that the player has bought.</summary>
    [Saved(Min = 0)] public long Level { get; private set; }

    public override long PriceDependenceValue => Level;
    public override ReferenceFarmResque? Reference => base.Reference as ReferenceFarmResque;

    /// <summary>The building that the next level adds. Null once everything is built.</summary>
    public FarmBuilding? Next => Reference?.buildings.ElementAtOrDefault((int)Level);

    /// <summary>Buys the next level. Returns false if there is none, or if the player cannot pay.</summary>
    public bool Upgrade(IPayer payer)
    {
        if (Next == null || !Reference!.Price.Pay(payer, null, 1)) return false;
        Level++;
        Send();
        return true;
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Level = Math.Min(Level, Reference?.buildings.Length ?? 0);
    }
}

/// <summary>The player's farms.</summary>
public class DataFarmsResque : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Farm;
    public override Data Create(IReference record) => new DataFarmResque(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFarmResque(dictionary);
}
