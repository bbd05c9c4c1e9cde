namespace Vrex;

/// <summary>The rewards of a competition, by place.</summary>
public class ReferenceRewardsPlace : ReferenceList<ReferenceRewardPlace>
{
    /// <summary>An entry for this very place counts more than a range that holds it.</summary>
    public ReferenceRewardPlace? GetByPlace(long place) =>
        items.FindLast(reward => reward.place == place) ?? items.Find(reward => reward.place <= place && place <= reward.maxPlace);
}
