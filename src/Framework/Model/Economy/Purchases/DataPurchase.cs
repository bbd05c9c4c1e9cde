namespace Vrex;

/// <summary>Player's purchases of one product for real money, and its latest price in the store.</summary>
public class DataPurchase : Data
{
    /// <summary>Longest pause before a sale starts again, as a multiple of the sale's duration.</summary>
    const int LongestPause = 7;

    /// <summary>The product as the store lists it; null until the store answers.</summary>
    IInAppItem? listed;

    public DataPurchase(string id, IReference reference) : base(id, reference) { }

    public DataPurchase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Number of purchases. The player owns the product while this is above 0.</summary>
    [Saved] public long Count { get; set; }

    /// <summary>Currency code of the price, such as "USD".</summary>
    [Saved("iso")] public string ISO { get; set; } = "";

    /// <summary>Price text shown to the player. It is saved, so that there is a price before the store answers.</summary>
    [Saved]
    public string FullPrice
    {
        get => listed == null ? field : Reference is ReferencePurchase { costLabel: not "" and var label } ? label.Translate(Price) : Price;
        set;
    } = "";

    /// <summary>Current price in the store as text with its currency; empty until the store answers.</summary>
    public string Price => listed?.Price ?? "";

    /// <summary>Current price in the store as a number, in the currency <see cref="ISO"/>.</summary>
    public decimal LocalizedPrice => listed?.LocalizedPrice ?? 0;

    /// <summary>Ids that the store gave to all payments, oldest first.</summary>
    public List<string> Transactions { get; private set; } = [];

    /// <summary>Saved form of <see cref="Transactions"/>: null if there are none.</summary>
    [Saved("transactions")]
    List<object?>? SavedTransactions
    {
        get => Transactions.Count > 0 ? [.. Transactions] : null;
        set => Transactions = value?.ConvertAll(id => $"{id}") ?? [];
    }

    public override float GetBonus(SettingName settingName) =>
        Count > 0 && Reference is ReferencePurchase record ? record.settings.ValueOf(settingName) : 0;

    /// <summary>Starts the purchase in the store. If the player buys, <see cref="Count"/> changes later.</summary>
    public void Buy() => (ExtensionsBase.Instance(StaticType.InAppListener) as IInAppListener)?.BuyPurchase(ReferenceId);

    /// <summary>
    /// Returns whether the player has already received the goods for a payment. Always true for an owned product that can
    /// be bought only once.
    /// </summary>
    public bool HasTransaction(string transactionId) =>
        Transactions.Contains(transactionId) || Count > 0 && Reference is ReferencePurchase { productType: not ProductType.Consumable };

    /// <summary>Completes a purchase: gives the rewards and records the payment. Both are saved in one step.</summary>
    public void Final(IPayer payer, string transactionId)
    {
        if (Reference is not ReferencePurchase record) return;
        Count++;
        record.Final(payer);
        record.periodicRequirement.Update(payer);
        AddTransaction(transactionId);
        Log.Info($"Purchase: {ReferenceId} final!");
        Send();
    }

    /// <summary>Stores the current price from the store. Null changes nothing.</summary>
    public void SetInfo(IInAppItem? item)
    {
        if (item is null || Reference is not ReferencePurchase) return;
        listed = item;
        ISO = item.ISO;
        Send();
    }

    /// <summary>Returns the seconds until the sale ends; negative after its end. A sale that ended long ago starts again.</summary>
    public double SaleLeftTime(IPayer payer)
    {
        if (Reference is not ReferencePurchase { saleRequirement: var sale }) return -1;
        if (sale.DataResource is not null && Math.Abs(sale.Left) > LongestPause * sale.seconds) sale.Update(payer);
        return sale.Left;
    }

    /// <summary>Records the id of a payment. An empty id is ignored.</summary>
    public void AddTransaction(string transactionId)
    {
        if (transactionId != "") Transactions.Add(transactionId);
    }
}

/// <summary>Player's purchases for real money. Every change is saved at once.</summary>
public class DataPurchases : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Purchases;

    /// <summary>Whether the player owns a product that removes ads.</summary>
    public bool HasRemovedAds => Items.Any(item => item is DataPurchase { Count: > 0, Reference: ReferencePurchase { endsAds: true } });
    public override Data Create(IReference record) => new DataPurchase(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPurchase(dictionary);
}
