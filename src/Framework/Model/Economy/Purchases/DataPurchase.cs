namespace Vrex;

/// <summary>How often the player bought a product, and what the store last said about its price.</summary>
public class DataPurchase : Data
{
    /// <summary>How many times its length a sale pauses, at the most, before it begins again.</summary>
    const int LongestPause = 7;

    public DataPurchase(string id, IReference reference) : base(id, reference) { }

    public DataPurchase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The product is owned while this is above 0.</summary>
    [Saved] public long Count { get; set; }

    /// <summary>The code of the currency.</summary>
    [Saved("iso")] public string ISO { get; set; } = "";

    /// <summary>The price as it is shown: in today's words, or as it was saved until the store has spoken.</summary>
    [Saved]
    public string FullPrice
    {
        get => Price != "" && Reference is ReferencePurchase { costLabel: not "" and var label } ? string.Format(label.Translate(), Price) : field;
        set;
    } = "";

    /// <summary>The store's price of today as text, and as a number in <see cref="ISO"/>.</summary>
    public string Price { get; private set; } = "";
    public decimal LocalizedPrice { get; private set; }

    /// <summary>The store's numbers of all payments, oldest first.</summary>
    public List<string> Transactions { get; private set; } = [];

    /// <summary>In the file, what was never paid for has no list.</summary>
    [Saved("transactions")]
    List<object?>? SavedTransactions
    {
        get => Transactions.Count > 0 ? [.. Transactions] : null;
        set => Transactions = value?.ConvertAll(id => $"{id}") ?? [];
    }

    public override float GetBonus(SettingName settingName) =>
        Count > 0 && Reference is ReferencePurchase record ? record.settings.ValueOf(settingName) : 0;

    /// <summary>Asks the store. Whether the player buys shows in a change of <see cref="Count"/>.</summary>
    public void Buy() => (ExtensionsBase.Instance(StaticType.InAppListener) as IInAppListener)?.BuyPurchase(ReferenceId);

    /// <summary>Whether the player has got what this payment was for. What can be bought only once is not given twice.</summary>
    public bool HasTransaction(string transactionId) =>
        Transactions.Contains(transactionId) || Count > 0 && Reference is ReferencePurchase { productType: not ProductType.Consumable };

    /// <summary>Gives what was paid for. Payment and goods are saved together, in one step.</summary>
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

    /// <summary>Takes over what the store says today.</summary>
    public void SetInfo(IInAppItem? item)
    {
        if (item is null || Reference is not ReferencePurchase) return;
        Price = item.Price;
        FullPrice = item.Price;
        LocalizedPrice = item.LocalizedPrice;
        ISO = item.ISO;
        Send();
    }

    /// <summary>Seconds until the sale ends. One that ended long ago begins again.</summary>
    public double SaleLeftTime(IPayer payer)
    {
        if (Reference is not ReferencePurchase { saleRequirement: var sale }) return -1;
        if (sale.DataResource is not null && Math.Abs(sale.Left) > LongestPause * sale.seconds) sale.Update(payer);
        return sale.Left;
    }

    public void AddTransaction(string transactionId)
    {
        if (transactionId != "") Transactions.Add(transactionId);
    }
}

/// <summary>What the player has bought for real money. A change of it is saved at once.</summary>
public class DataPurchases : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Purchases;

    /// <summary>Whether any of the products that end the ads is owned.</summary>
    public bool HasRemovedAds => Items.Any(item => item is DataPurchase { Count: > 0, Reference: ReferencePurchase { endsAds: true } });
    public override Data Create(IReference record) => new DataPurchase(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPurchase(dictionary);
}
