namespace Vrex;

/// <summary>What the player earns in a while.</summary>
public class ReferenceRewardEarning : ReferenceRewardResource
{
    [Saved] public long seconds = 4 * 60 * 60;

    /// <summary>What earns it.</summary>
    public ReferenceType referenceType = ReferenceType.Slots;

    public ReferenceRewardEarning() => unavailableReason = "obstacle_earning";

    public ReferenceRewardEarning(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override double GetAmount(IPayer payer, long count) =>
        (payer.GetDatas<DataCollection>(referenceType)?.EarningPerSecond ?? 0) * seconds;
}
