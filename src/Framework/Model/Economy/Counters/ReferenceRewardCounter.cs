namespace Vrex;

/// <summary>Rewards that are handed out one after the other, such as those of the days of a week.</summary>
public class ReferenceRewardCounter : Reference
{
    /// <summary>Whether the first comes again after the last.</summary>
    public bool autoCycle = true;

    /// <summary>The wait for the next one.</summary>
    public RequirementTimeResource requirement = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>The number that keeps the position. Sequences can share it.</summary>
    [Saved("rewardId")] public string dataCounterId = "";
    [Saved] public ReferenceRewardsUniversal rewards = new();

    public ReferenceRewardCounter() => type = ReferenceType.RewardsCounter;

    public ReferenceRewardCounter(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}

/// <summary>All sequences of rewards.</summary>
public class ReferenceRewardsCounter : ReferenceList<ReferenceRewardCounter>;

/// <summary>Up to four ranks whose rewards are shown together.</summary>
public class RewardsInterval
{
    public IRank? startRank, firstStepRank, secondStepRank, thirdStepRank;

    /// <returns>Whether there is room for another one.</returns>
    public bool FillRank(IRank rank)
    {
        if (startRank is null) startRank = rank;
        else if (firstStepRank is null) firstStepRank = rank;
        else if (secondStepRank is null) secondStepRank = rank;
        else thirdStepRank ??= rank;
        return thirdStepRank is null;
    }

    /// <summary>The levels of the ranks, and 0 for each that is missing.</summary>
    public Vector4 GetLevels() => new(Level(startRank), Level(firstStepRank), Level(secondStepRank), Level(thirdStepRank));

    static float Level(IRank? rank) => rank?.Level ?? 0;
}
