namespace Vrex;

/// <summary>
/// Rewards that the player has earned but not received yet. They are saved together with the progress that earned them, and
/// given once: by the window that shows them, or else at the next start.
/// </summary>
public class DataPendingRewards : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.PendingRewards;
    public override ReferenceCollection? Reference { get => null; set { } }

    /// <summary>Replaces the pending rewards for one reason. Their amounts are fixed now.</summary>
    /// <param name="reason">Name of what earned the rewards, such as a finished match.</param>
    public void Set(string reason, params IEnumerable<ReferencePrice?> rewards)
    {
        Cancel(reason);
        Add(new DataPendingReward(FreeId, reason, [.. rewards.OfType<ReferencePrice>().Select(reward => reward.WithPresentAmount(MonoBehaviourBase.Payer!))]));
        Announce();
    }

    /// <summary>Gives the pending rewards for one reason, once or several times.</summary>
    /// <returns>Whether any rewards were pending for this reason.</returns>
    public bool Give(string reason, int times = 1)
    {
        if (Cancel(reason) is not { } pending) return false;
        for (; times > 0; times--)
            foreach (var reward in pending.Rewards) reward.Get(MonoBehaviourBase.Payer!);
        Announce();
        return true;
    }

    /// <summary>
    /// Changes the pending amount of a resource that reaches the player piece by piece. Does not save at once: the next
    /// save also contains the pieces that have arrived.
    /// </summary>
    public void Change(string reason, string resourceId, double by)
    {
        if (Dictionary.GetValueOrDefault(reason) is DataPendingReward { Rewards: [var rest] } pending)
        {
            rest.amount += by;
            if (rest.amount <= 0) Remove(pending);
        }
        else if (by > 0) Add(new DataPendingReward(FreeId, reason, [new() { ResourceId = resourceId, amount = by, rewardType = RRUType.Exact, category = reason }]));
        Send();
    }

    public void GiveAll()
    {
        foreach (var pending in Items.ToList()) Give(pending.ReferenceId);
    }

    public override Data? Create(IReference record) => null;
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPendingReward(dictionary);

    /// <summary>Removes the pending rewards for one reason without giving them. Use it when the player receives them in another way.</summary>
    /// <returns>The removed rewards, or null if none were pending.</returns>
    public DataPendingReward? Cancel(string reason)
    {
        if (Dictionary.GetValueOrDefault(reason) is not DataPendingReward pending) return null;
        Remove(pending);
        return pending;
    }

    void Announce()
    {
        Send();
        MonoBehaviourBase.Profile?.SaveSoon();
    }
}

/// <summary>Pending rewards for one reason, such as a finished match.</summary>
public class DataPendingReward : Data
{
    public DataPendingReward(string id, string reason, List<ReferenceRewardUniversal> rewards) : base(id, reason, ReferenceType.PendingRewards) => Rewards = rewards;

    public DataPendingReward(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public List<ReferenceRewardUniversal> Rewards { get; private set; } = [];

    /// <summary>Always null: the reason for a reward has no configuration record.</summary>
    public override IReference? Reference => null;
}
