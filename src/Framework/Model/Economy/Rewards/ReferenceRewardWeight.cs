namespace Vrex;

/// <summary>One of several rewards, of which chance picks one.</summary>
public class ReferenceRewardWeight : ReferenceRewardUniversal
{
    /// <summary>How often it is picked, compared with the others.</summary>
    public long weight = 1;

    /// <summary>The key of a text in place of the amount.</summary>
    public string text = "";

    public ReferenceRewardWeight() { }

    public ReferenceRewardWeight(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string GetAmountString(IPayer payer) => text == "" ? base.GetAmountString(payer) : text.Translate();
}

/// <summary>Rewards of which chance picks one.</summary>
public class ReferenceRewardsWeight : ReferenceList<ReferenceRewardWeight>
{
    /// <summary>Picks one, without giving it.</summary>
    public ReferenceRewardWeight? GetOne() => items.PickByWeight(reward => reward.weight);
}
