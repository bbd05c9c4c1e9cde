namespace Vrex;

/// <summary>Hands out the next reward of a sequence. Whoever asks pays it, and sees to the wait.</summary>
public class DataRewardCounter : Data
{
    DataLong? counter;

    public DataRewardCounter(string id, IReference reference) : base(id, reference) { }

    public DataRewardCounter(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The position of the next reward; that after the last one when the sequence is over.</summary>
    public int Counter
    {
        get => (int)(Number?.Value ?? 0);
        set => Number?.Set(value);
    }

    /// <summary>None when the sequence is over.</summary>
    public ReferenceRewardUniversal? Get()
    {
        if (Next is not { } reward) return null;
        Counter = Following;
        return reward;
    }

    /// <summary>Owes the player the next reward, and with it the step to the one after that.</summary>
    public void SetNextPending()
    {
        if (Next is not { } reward) return;
        var step = new ReferenceRewardUniversal { resourceType = ReferenceType.Longs, ResourceId = Record!.dataCounterId, amount = Following - Counter };
        MonoBehaviourBase.PendingRewards?.Set(ReferenceId, reward, step);
    }

    /// <summary>What the next reward will bring.</summary>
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
    public ReferenceRewardUniversal? Next => Record?.rewards.items.ElementAtOrDefault(Position);

    /// <summary>The saved position may come from a longer sequence.</summary>
    int Position => Record is { autoCycle: true, rewards.items.Count: var count } && Counter >= count ? 0 : Counter;
}

/// <summary>How far the player is with all sequences of rewards.</summary>
public class DataRewardsCounter : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.RewardsCounter;
    public override Data Create(IReference record) => new DataRewardCounter(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRewardCounter(dictionary);
}
