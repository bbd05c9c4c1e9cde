namespace Vrex;

/// <summary>The rewards of all competitions.</summary>
public class ReferenceRewardsPlaceContainer : ReferenceList<ReferenceRewardPlaceContainer>;
