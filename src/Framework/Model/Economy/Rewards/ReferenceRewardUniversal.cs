namespace Vrex;

/// <summary>
/// Anything that the player can have. What giving it means is up to that: a resource grows, a bonus is raised, a feature
/// opens.
/// </summary>
public class ReferenceRewardUniversal : ReferencePrice
{
    [Saved] public RRUType rewardType;

    public ReferenceRewardUniversal() { }

    public ReferenceRewardUniversal(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.universal";

    /// <summary>A multiplication gives what is missing to that many times what is there.</summary>
    public override double GetAmount(IPayer payer, long count)
    {
        if (rewardType == RRUType.Addition) return base.GetAmount(payer, count);
        var value = Find(payer)?.AmountValue ?? 0;
        var result = value * (amount - 1);
        Log.Info($"AMOUNT {value} {amount} {result}");
        return result;
    }

    /// <summary>Whether the player's data has a place for it. The check of a reward does not ask: it never holds up the others.</summary>
    public bool CanBeGiven(IPayer payer) => Find(payer) is not null;

    public override void Do(IPayer payer, Action<bool>? callback, long count)
    {
        Log.Info($"{Id} Do {payer} ({count} times)");
        Find(payer)?.Reward(this, payer, count);
    }

    public bool Get(IPayer payer) => Pay(payer, null, 1);

    /// <summary>Gives it after an ad or another payment that takes time, if that succeeded.</summary>
    public void OnPayComplete(IPayer payer, bool result, long count)
    {
        if (!result) return;
        for (var time = 0; time < count; time++) Pay(payer, null, 1);
    }

    /// <summary>So much of the same thing, whatever works out the amount of the other one.</summary>
    public static ReferenceRewardUniversal CopyWithAmount(ReferencePrice reward, double amount) => new()
    {
        id = reward.Id,
        icon = reward.icon,
        resourceType = reward.resourceType,
        ResourceId = reward.ResourceId,
        amount = amount,
        category = reward.category,
    };

    public ReferenceRewardUniversal Clone() => (ReferenceRewardUniversal)Activator.CreateInstance(GetType(), Serialize())!;

    /// <summary>A copy that is worth so many of its parts, in whole numbers; halves go to the even one.</summary>
    public ReferenceRewardUniversal Share(int parts, double of)
    {
        var share = Clone();
        share.amount = Math.Round(amount * parts / of);
        return share;
    }
}

/// <summary>Rewards that are given together.</summary>
public class ReferenceRewardsUniversal : ReferenceList<ReferenceRewardUniversal>
{
    public ReferenceRewardsUniversal() { }

    public ReferenceRewardsUniversal(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public bool Pay(IPayer payer) => items.TrueForAll(reward => reward.Pay(payer, null, 1));
}
