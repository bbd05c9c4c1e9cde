namespace Vrex;

/// <summary>Reward of any type. The player's data decides what it does: a resource grows, a bonus gets a higher grade, a feature is unlocked.</summary>
public class ReferenceRewardUniversal : ReferencePrice
{
    /// <summary>Whether the amount is added to what the player has, as it is or rounded, or multiplies it.</summary>
    [Saved] public RRUType rewardType;

    public ReferenceRewardUniversal() { }

    public ReferenceRewardUniversal(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.universal";

    /// <summary>Returns the amount to add. For a multiplication, this is the difference between the present and the multiplied value.</summary>
    public override double GetAmount(IPayer payer, long count)
    {
        if (rewardType == RRUType.Exact) return amount;
        if (rewardType == RRUType.Addition) return base.GetAmount(payer, count);
        var value = Find(payer)?.AmountValue ?? 0;
        var result = value * (amount - 1);
        Log.Info($"AMOUNT {value} {amount} {result}");
        return result;
    }

    /// <summary>
    /// Returns whether the player's data has an entry that can receive the reward. <see cref="ReferencePrice.Check"/> does
    /// not test this, so that one faulty reward does not block the others.
    /// </summary>
    public bool CanBeGiven(IPayer payer) => Find(payer) is not null;

    public override void Do(IPayer payer, Action<bool>? callback, long count)
    {
        Log.Info($"{Id} Do {payer} ({count} times)");
        Find(payer)?.Reward(this, payer, count);
    }

    /// <summary>Gives the reward once.</summary>
    public bool Get(IPayer payer) => Pay(payer, null, 1);

    /// <summary>Gives the reward after an ad or another payment that takes time, if that succeeded.</summary>
    /// <param name="count">How many times the reward is given.</param>
    public void OnPayComplete(IPayer payer, bool result, long count)
    {
        if (!result) return;
        for (var time = 0; time < count; time++) Pay(payer, null, 1);
    }

    /// <summary>Returns a reward of the same resource with a fixed amount.</summary>
    public static ReferenceRewardUniversal CopyWithAmount(ReferencePrice reward, double amount) => new()
    {
        id = reward.Id,
        icon = reward.icon,
        resourceType = reward.resourceType,
        ResourceId = reward.ResourceId,
        amount = amount.Round(reward.round),
        rewardType = RRUType.Exact,
        category = reward.category,
    };

    /// <summary>Returns an independent copy of what is saved. The texts, the colour and the rounding have their defaults.</summary>
    public ReferenceRewardUniversal Clone() => (ReferenceRewardUniversal)Activator.CreateInstance(GetType(), Serialize())!;

    /// <summary>Returns a copy with a part of the amount, rounded to a whole number: the amount times parts, divided by of.</summary>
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

    /// <summary>Gives the rewards one after another. Stops and returns false if one can't be given.</summary>
    public bool Pay(IPayer payer) => items.TrueForAll(reward => reward.Pay(payer, null, 1));
}
