namespace Vrex.YARROWGATE;

/// <summary>How far the player has built a farm.</summary>
public class DataFarmResque : Data
{
    public DataFarmResque(string id, IReference reference) : base(id, reference) { }
    public DataFarmResque(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved(Min = 0)] public long Level { get; private set; }
    public override long PriceDependenceValue => Level;
    public override ReferenceFarmResque? Reference => base.Reference as ReferenceFarmResque;

    /// <summary>What the next level brings; nothing once all is built.</summary>
    public FarmBuilding? Next => Reference?.buildings.ElementAtOrDefault((int)Level);

    /// <summary>Pays the price and raises the level, if there is one left and it can be paid.</summary>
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
