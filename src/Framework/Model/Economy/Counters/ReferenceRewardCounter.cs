using System.Numerics;

namespace Vrex;

/// <summary>Rewards that are handed out one after the other, such as those of the days of a week.</summary>
public class ReferenceRewardCounter : Reference
{
    /// <summary>Whether the first comes again after the last.</summary>
    public bool autoCycle = true;
    public ReferenceRewardsUniversal rewards = new();

    /// <summary>The wait for the next one.</summary>
    public RequirementTimeResource requirement = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>The number that keeps the position. Sequences can share it.</summary>
    public string dataCounterId = "";

    public ReferenceRewardCounter() => type = ReferenceType.RewardsCounter;

    public ReferenceRewardCounter(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["rewardId"] = dataCounterId, ["rewards"] = rewards.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        dataCounterId = dictionary.Extract<string>("rewardId") ?? "";
        rewards = new(dictionary.Extract<Dictionary<string, object?>>("rewards"));
    }
}

/// <summary>All sequences of rewards.</summary>
public class ReferenceRewardsCounter : ReferenceList<ReferenceRewardCounter>;

/// <summary>Up to four ranks whose rewards are shown together.</summary>
public class RewardsInterval
{
    const int Size = 4;

    readonly List<IRank> ranks = new(Size);

    /// <returns>Whether there is room for another one.</returns>
    public bool FillRank(IRank rank)
    {
        if (ranks.Count < Size) ranks.Add(rank);
        return ranks.Count < Size;
    }

    /// <summary>The levels of the ranks, and 0 for each that is missing.</summary>
    public Vector4 GetLevels() => new(Level(0), Level(1), Level(2), Level(3));

    float Level(int index) => index < ranks.Count ? ranks[index].Level : 0;
}
