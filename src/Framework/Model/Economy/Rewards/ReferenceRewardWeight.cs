namespace Vrex;

/// <summary>One of several rewards from which one is picked at random.</summary>
public class ReferenceRewardWeight : ReferenceRewardUniversal
{
    /// <summary>Relative probability of this reward.</summary>
    public long weight = 1;

    /// <summary>Text key shown instead of the amount; empty to show the amount.</summary>
    public string text = "";

    public ReferenceRewardWeight() { }

    public ReferenceRewardWeight(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string GetAmountString(IPayer payer) => text == "" ? base.GetAmountString(payer) : text.Translate();
}

/// <summary>Rewards from which one is picked at random.</summary>
public class ReferenceRewardsWeight : ReferenceList<ReferenceRewardWeight>
{
    /// <summary>Picks one reward at random by weight, without giving it.</summary>
    public ReferenceRewardWeight? GetOne() => items.PickByWeight(reward => reward.weight);
}
