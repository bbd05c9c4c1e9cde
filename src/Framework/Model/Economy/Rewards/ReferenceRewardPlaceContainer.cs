namespace Vrex;

/// <summary>The rewards of one competition.</summary>
public class ReferenceRewardPlaceContainer : ReferenceBase
{
    public ReferenceRewardsPlace rewards = new();

    public ReferenceRewardPlaceContainer() => type = ReferenceType.RewardsPlace;
}
