namespace Vrex;

/// <summary>Rewards of which chance picks one.</summary>
public class ReferenceRewardsWeight : ReferenceList<ReferenceRewardWeight>
{
    /// <summary>Picks one, without giving it.</summary>
    public ReferenceRewardWeight? GetOne()
    {
        var left = Random.Shared.NextDouble() * items.Sum(reward => reward.weight);
        return items.Find(reward => (left -= reward.weight) < 0);
    }
}
