/*
 * Pays the listed rewards to one payer, in list order.
 */
namespace Vrex;

/// <summary>Rewards that are given together.</summary>
public class ReferenceRewardsUniversal : ReferenceList<ReferenceRewardUniversal>
{
    public ReferenceRewardsUniversal() { }

    public ReferenceRewardsUniversal(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>
    /// Stops at the first failure without undoing earlier rewards; an empty list returns true.
    /// </summary>
    public bool Pay(IPayer payer) => items.TrueForAll(reward => reward.Pay(payer, null, 1));
}
