namespace Vrex;

/// <summary>All sequences of rewards.</summary>
public class ReferenceRewardsCounter : ReferenceList<ReferenceRewardCounter>;
