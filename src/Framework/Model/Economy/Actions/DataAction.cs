namespace Vrex;

/// <summary>Buys what an offer offers.</summary>
public class DataAction : Data, IAvailabilityCheck
{
    public DataAction(string id, IReference reference) : base(id, reference) { }

    public DataAction(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved("reward")] public long RewardSummary { get; set; }

    /// <summary>What cannot be given is not paid for either.</summary>
    public bool Buy(IPayer payer)
    {
        if (Reference is not ReferenceAction { price: var price, reward: var reward }) return false;
        return reward.CanBeGiven(payer) && UnavailableReason(payer) is null && price.Pay(payer, null, 1) && reward.Pay(payer, null, (long)reward.amount);
    }

    public string? UnavailableReason(IPayer payer) => (Reference as ReferenceActionBase)?.reward.UnavailableReason(payer);
}

/// <summary>The offers as the player finds them.</summary>
public class DataActions : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Actions;
    public override Data Create(IReference record) => new DataAction(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataAction(dictionary);
}
