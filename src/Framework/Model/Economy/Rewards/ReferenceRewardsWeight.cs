namespace Vrex;

/// <summary>Rewards of which chance picks one.</summary>
public class ReferenceRewardsWeight : ReferenceList<ReferenceRewardWeight>
{
    /// <summary>Picks one, without giving it.</summary>
    public ReferenceRewardWeight? GetOne() => items.PickByWeight(reward => reward.weight);
}
