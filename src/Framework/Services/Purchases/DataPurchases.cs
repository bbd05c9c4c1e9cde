namespace Vrex;

/// <summary>What the player has bought for real money. A change of it is saved at once.</summary>
public class DataPurchases : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Purchases;
    public override Data Create(IReference record) => new DataPurchase(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPurchase(dictionary);
}
