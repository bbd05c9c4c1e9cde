namespace Vrex;

/// <summary>The rewards of a finished round.</summary>
public class ReferenceRewardsStats : ReferenceList<ReferenceRewardStats>;
