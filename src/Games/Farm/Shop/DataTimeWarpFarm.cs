namespace Vrex.FARM;

/// <summary>A jump in time. Its gold appears on the plots and is collected there as usual.</summary>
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

/// <summary>All jumps in time of the farm.</summary>
public class DataTimeWarpsFarm : DataTimeWarps
{
    public override Data Create(IReference record) => new DataTimeWarpFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeWarpFarm(dictionary);
}
