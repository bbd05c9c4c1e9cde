namespace Vrex;

/// <summary>Shop offer that the player can buy with resources.</summary>
public class DataAction : Data, IAvailabilityCheck
{
    public DataAction(string id, IReference reference) : base(id, reference) { }

    public DataAction(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Saved number that the game does not use.</summary>
    [Saved("reward")] public long RewardSummary { get; set; }

    /// <summary>Pays the price and gives the reward.</summary>
    /// <returns>False, without a payment, if the reward can't be given or would bring nothing now.</returns>
    public bool Buy(IPayer payer)
    {
        if (Reference is not ReferenceAction { price: var price, reward: var reward }) return false;
        return reward.CanBeGiven(payer) && UnavailableReason(payer) is null && price.Pay(payer, null, 1) && reward.Pay(payer, null, (long)reward.amount);
    }

    public string? UnavailableReason(IPayer payer) => (Reference as ReferenceActionBase)?.reward.UnavailableReason(payer);
}

/// <summary>Player's data for all shop offers.</summary>
public class DataActions : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Actions;
    public override Data Create(IReference record) => new DataAction(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataAction(dictionary);
}
