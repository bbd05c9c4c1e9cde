namespace Vrex;

/// <summary>Reward worth what the player earns in a given time.</summary>
public class ReferenceRewardEarning : ReferenceRewardResource
{
    /// <summary>Time whose earnings the player gets, in seconds.</summary>
    [Saved] public long seconds = 4 * 60 * 60;

    /// <summary>Type of the collection whose earnings count, such as the units on the merge board.</summary>
    public ReferenceType referenceType = ReferenceType.Slots;

    public ReferenceRewardEarning() => unavailableReason = "obstacle_earning";

    public ReferenceRewardEarning(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override double GetAmount(IPayer payer, long count) =>
        (payer.GetDatas<DataCollection>(referenceType)?.EarningPerSecond ?? 0) * seconds;
}
