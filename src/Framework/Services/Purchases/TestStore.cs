namespace Vrex;

/// <summary>
/// A store that takes no money. It keeps its receipts beside the saved game, and like any store it hands over what was
/// paid for again and again, until it is told that the player has it.
/// </summary>
public class TestStore : StaticBehaviour
{
    const string Currency = "USD";

    public Template? dialogTemplate;

    /// <summary>Refuses every payment, to see what a game makes of it.</summary>
    public bool refuses;

    readonly Dictionary<string, ReferencePurchase> products = [];
    Receipts receipts = null!;
    Action<IInAppItem> handOver = null!;
    bool asking;

    public override StaticType StaticType => StaticType.InAppStore;

    /// <param name="whenPaid">Gets each product that was paid for, and calls <see cref="Finish"/> once the player has it.</param>
    public void Open(IEnumerable<ReferencePurchase> offered, Action<IInAppItem> whenPaid)
    {
        foreach (var product in offered) products[product.Id] = product;
        receipts = new();
        handOver = whenPaid;
    }

    public InAppItem? Find(string productId) =>
        products.TryGetValue(productId, out var product) ? new(productId, product.Name.Translate(), (decimal)product.baseCost, Currency) : null;

    /// <summary>What can be bought only once, and was, comes again without being paid for.</summary>
    public void Buy(IInAppItem item)
    {
        if (receipts.All.LastOrDefault(receipt => receipt.Product == item.ID && IsBoughtOnce(receipt)) is { } owned) HandOver(owned);
        else if (!asking && dialogTemplate?.Create(Transform).Get<StoreDialog>() is { } dialog) Ask(dialog, item);
    }

    /// <summary>Hands over what the player had paid for when the game ended.</summary>
    public void DeliverUnfinished() => HandOver(receipt => !receipt.Finished);

    /// <summary>Hands over again whatever can be bought only once.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool Restore()
    {
        HandOver(IsBoughtOnce);
        return receipts.All.Any(IsBoughtOnce);
    }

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
