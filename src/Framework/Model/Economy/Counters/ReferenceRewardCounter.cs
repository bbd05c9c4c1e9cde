namespace Vrex;

/// <summary>Sequence of rewards that are given one after another, such as daily bonuses.</summary>
public class ReferenceRewardCounter : Reference
{
    /// <summary>Whether the sequence starts again after the last reward.</summary>
    public bool autoCycle = true;

    /// <summary>Waiting time between two rewards.</summary>
    public RequirementTimeResource requirement = new();

    /// <summary>Ad to watch for the next reward, in sequences that ask for one.</summary>
    public ReferencePriceAds adsPrice = new();

    /// <summary>Id of the saved number with the player's position. Several sequences can share it.</summary>
    [Saved("rewardId")] public string dataCounterId = "";

    /// <summary>Rewards in the order in which they are given.</summary>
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

    /// <summary>Puts a rank into the next free place.</summary>
    /// <returns>Whether another rank still fits.</returns>
    public bool FillRank(IRank rank)
    {
        if (startRank is null) startRank = rank;
        else if (firstStepRank is null) firstStepRank = rank;
        else if (secondStepRank is null) secondStepRank = rank;
        else thirdStepRank ??= rank;
        return thirdStepRank is null;
    }

    /// <summary>Returns the levels of the four ranks; 0 for each missing rank.</summary>
    public Vector4 GetLevels() => new(Level(startRank), Level(firstStepRank), Level(secondStepRank), Level(thirdStepRank));

    static float Level(IRank? rank) => rank?.Level ?? 0;
}
