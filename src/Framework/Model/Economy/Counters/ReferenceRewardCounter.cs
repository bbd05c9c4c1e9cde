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
