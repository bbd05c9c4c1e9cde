namespace Vrex;

/// <summary>
/// Rewards that the player has earned and not been given yet. They are saved in the same step as the deed that earned
/// them, and given once: by the window that shows them, or else at the next start.
/// </summary>
public class DataPendingRewards : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.PendingRewards;
    public override ReferenceCollection? Reference { get => null; set { } }

    /// <summary>From now on the player has a right to these, at their present amounts, in place of what was owed for the same deed.</summary>
    public void Set(string deed, params IEnumerable<ReferencePrice?> rewards)
    {
        Cancel(deed);
        Add(new DataPendingReward(FreeId, deed, [.. rewards.OfType<ReferencePrice>().Select(reward => ReferenceRewardUniversal.CopyWithAmount(reward, reward.GetAmount(MonoBehaviourBase.Payer!, 1)))]));
        Announce();
    }

    /// <summary>Gives what is owed for the deed, or so many times that.</summary>
    /// <returns>False if nothing is owed for it, or no longer.</returns>
    public bool Give(string deed, int times = 1)
    {
        if (Cancel(deed) is not { } debt) return false;
        for (; times > 0; times--)
            foreach (var reward in debt.Rewards) reward.Get(MonoBehaviourBase.Payer!);
        Announce();
        return true;
    }

    /// <summary>Owes more or less of a resource that arrives piece by piece. It waits for the next save, which also holds the pieces that have arrived.</summary>
    public void Change(string deed, string resourceId, double by)
    {
        if (Dictionary.GetValueOrDefault(deed) is DataPendingReward { Rewards: [var rest] } debt)
        {
            rest.amount += by;
            if (rest.amount <= 0) Remove(debt);
        }
        else if (by > 0) Add(new DataPendingReward(FreeId, deed, [new() { ResourceId = resourceId, amount = by, category = deed }]));
        Send();
    }

    public void GiveAll()
    {
        foreach (var debt in Items.ToList()) Give(debt.ReferenceId);
    }

    public override Data? Create(IReference record) => null;
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPendingReward(dictionary);

    /// <summary>For what is given in another way.</summary>
    public DataPendingReward? Cancel(string deed)
    {
        if (Dictionary.GetValueOrDefault(deed) is not DataPendingReward debt) return null;
        Remove(debt);
        return debt;
    }

    void Announce()
    {
        Send();
        MonoBehaviourBase.Profile?.SaveSoon();
    }
}

/// <summary>The rewards for one deed.</summary>
public class DataPendingReward : Data
{
    public DataPendingReward(string id, string deed, List<ReferenceRewardUniversal> rewards) : base(id, deed, ReferenceType.PendingRewards) => Rewards = rewards;

    public DataPendingReward(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public List<ReferenceRewardUniversal> Rewards { get; private set; } = [];

    /// <summary>A deed has no record: its name is all that stands for it.</summary>
    public override IReference? Reference => null;
}
