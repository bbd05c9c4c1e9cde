namespace Vrex;

/// <summary>Player's position in a sequence of rewards, such as daily bonuses. Callers give the reward and check the waiting time.</summary>
public class DataRewardCounter : Data
{
    DataLong? counter;

    public DataRewardCounter(string id, IReference reference) : base(id, reference) { }

    public DataRewardCounter(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Index of the next reward, from 0. Equal to the number of rewards when the sequence is over.</summary>
    public int Counter
    {
        get => (int)(Number?.Value ?? 0);
        set => Number?.Set(value);
    }

    /// <summary>Returns the next reward and moves on to the one after it. Does not give the reward. Null if the sequence is over.</summary>
    public ReferenceRewardUniversal? Get()
    {
        if (Next is not { } reward) return null;
        Counter = Following;
        return reward;
    }

    /// <summary>Adds the next reward to the pending rewards, together with the step to the reward after it.</summary>
    public void SetNextPending()
    {
        if (Next is not { } reward) return;
        var step = new ReferenceRewardUniversal { resourceType = ReferenceType.Longs, ResourceId = Record!.dataCounterId, amount = Following - Counter };
        MonoBehaviourBase.PendingRewards?.Set(ReferenceId, reward, step);
    }

    /// <summary>Returns the amount of the next reward; 0 if the sequence is over.</summary>
    public double GetAmount(IPayer payer) => Next?.GetAmount(payer, 1) ?? 0;

    public override void Reset()
    {
        Counter = 0;
        Send();
    }

    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Send();
        return true;
    }

    ReferenceRewardCounter? Record => Reference as ReferenceRewardCounter;
    DataLong? Number => counter ??= Record is { } record ? ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, record.dataCounterId) : null;
    int Following => Record is { autoCycle: true, rewards.items.Count: var count } ? (Position + 1) % count : Position + 1;

    /// <summary>The next reward, or null if the sequence is over.</summary>
    public ReferenceRewardUniversal? Next => Record?.rewards.items.ElementAtOrDefault(Position);

    /// <summary>Index of the next reward, starting again at 0 if the saved index belongs to a longer sequence.</summary>
    int Position => Record is { autoCycle: true, rewards.items.Count: var count } && Counter >= count ? 0 : Counter;
}

/// <summary>Player's positions in all sequences of rewards.</summary>
public class DataRewardsCounter : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.RewardsCounter;
    public override Data Create(IReference record) => new DataRewardCounter(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRewardCounter(dictionary);
}
