namespace Vrex;

/// <summary>
/// Store for in-app purchases that takes no money. Saves its receipts next to the saved game. Like a real store, it delivers paid
/// products again at each start until the game confirms them with <see cref="Finish"/>.
/// </summary>
public class TestStore : StaticBehaviour
{
    const string Currency = "USD";
    public Template? dialogTemplate;

    /// <summary>Whether every payment is refused. For testing.</summary>
    public bool refuses;

    readonly Dictionary<string, ReferencePurchase> products = [];
    Receipts receipts = null!;
    Action<IInAppItem> handOver = null!;

    bool asking;

    public override StaticType StaticType => StaticType.InAppStore;

    /// <summary>Opens the store.</summary>
    /// <param name="offered">Products for sale.</param>
    /// <param name="whenPaid">Called with each paid product. Must call <see cref="Finish"/> once the player has received it.</param>
    public void Open(IEnumerable<ReferencePurchase> offered, Action<IInAppItem> whenPaid)
    {
        foreach (var product in offered) products[product.Id] = product;
        receipts = new();
        handOver = whenPaid;
    }

    /// <summary>Returns a product with its title and price, or null if it is not for sale.</summary>
    public InAppItem? Find(string productId) =>
        products.TryGetValue(productId, out var product) ? new(productId, product.Name.Translate(), (decimal)product.baseCost, Currency) : null;

    /// <summary>Buys a product after asking the player. A product that can be bought only once and was bought before is delivered again for free.</summary>
    public void Buy(IInAppItem item)
    {
        if (receipts.All.LastOrDefault(receipt => receipt.Product == item.ID && IsBoughtOnce(receipt)) is { } owned) HandOver(owned);
        else if (!asking && dialogTemplate?.Create(Transform).Get<StoreDialog>() is { } dialog) Ask(dialog, item);
    }

    /// <summary>Delivers products that were paid for but not received before the game ended.</summary>
    public void DeliverUnfinished() => HandOver(receipt => !receipt.Finished);

    /// <summary>Delivers all products again that can be bought only once.</summary>
    /// <returns>Whether there were any.</returns>
    public bool Restore()
    {
        HandOver(IsBoughtOnce);
        return receipts.All.Any(IsBoughtOnce);
    }

    /// <summary>Confirms that the player has received a paid product.</summary>
    public void Finish(string transaction) => SaveNotice.TrySave(() => receipts.Finish(transaction));

    void Ask(StoreDialog dialog, IInAppItem item)
    {
        asking = true;
        dialog.Show(item);
        dialog.Ask(agreed =>
        {
            asking = false;
            if (!agreed) Fail(item, "UserCancelled");
            else if (refuses) Fail(item, "PaymentDeclined");
            else Pay(item);
        });
    }

    void Pay(IInAppItem item)
    {
        Receipt? receipt = null;
        if (SaveNotice.TrySave(() => receipt = receipts.Add(item.ID))) HandOver(receipt!);
        else Fail(item, "Unknown");
    }

    void HandOver(Func<Receipt, bool> wanted)
    {
        foreach (var receipt in receipts.All.Where(wanted).ToArray()) HandOver(receipt);
    }

    void HandOver(Receipt receipt)
    {
        if (Find(receipt.Product) is { } item) handOver(item with { TransactionID = receipt.Transaction });
    }

    bool IsBoughtOnce(Receipt receipt) =>
        products.TryGetValue(receipt.Product, out var product) && product.productType != ProductType.Consumable;

    static void Fail(IInAppItem item, string reason) =>
        Log.Info($"OnPurchaseFailed: FAIL. Product: '{item.ID}', PurchaseFailureReason: {reason}");
}
