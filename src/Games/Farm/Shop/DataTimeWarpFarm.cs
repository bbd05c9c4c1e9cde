namespace Vrex.FARM;

/// <summary>A jump in time whose gold lies on the plots afterwards, to be collected like any other.</summary>
public class DataTimeWarpFarm : DataTimeWarp
{
    public DataTimeWarpFarm(string id, IReference reference) : base(id, reference) { }
    public DataTimeWarpFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        DataFarm.Current.Slots.TimeWarpIncome(Reference!.reward.seconds);
        Count++;
        Send();
        return true;
    }
}

/// <summary>The farm's jumps in time.</summary>
public class DataTimeWarpsFarm : DataTimeWarps
{
    public override Data Create(IReference record) => new DataTimeWarpFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeWarpFarm(dictionary);
}
