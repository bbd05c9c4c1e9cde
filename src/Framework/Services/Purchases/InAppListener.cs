namespace Vrex.Purchasing;

/// <summary>Buys products from the store and gives them to the player. Each payment is delivered exactly once, even after a crash.</summary>
public class InAppListener : StaticBehaviour, IInAppListener
{
    DataPurchases? dataPurchases;
    TestStore? store;

    public override StaticType StaticType => StaticType.InAppListener;
    public bool IsInited => IsInitialized();

    public bool IsInitialized() => store != null;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded when !IsInited: Init(); break;
            case Message.RestoreTransactions: RestorePurchases(); break;
        }
    }

    /// <summary>
    /// Connects to the store. Subscribers of <see cref="Message.InAppInitialized"/> still see the prices saved last time; current
    /// prices follow.
    /// </summary>
    public void Init()
    {
        dataPurchases = ExtensionsBase.GetDatas<DataPurchases>(ReferenceType.Purchases);
        store = ExtensionsBase.Instance(StaticType.InAppStore) as TestStore;
        if (store == null || dataPurchases == null) return;
        // One save per product at most: each change of a purchase is saved at once, and a damaged file may contain thousands.
        DataPurchase[] purchases = [.. dataPurchases.Dictionary.Values.OfType<DataPurchase>()];
        store.Open(purchases.Select(purchase => purchase.Reference).OfType<ReferencePurchase>(), ProcessPurchase);
        Log.Info($"!!!OnInitialized: PASS! Products: '{purchases.Length}'");
        Event(Message.InAppInitialized);
        foreach (var purchase in purchases) purchase.SetInfo(GetProductById(purchase.ReferenceId));
        store.DeliverUnfinished();
    }

    public IInAppItem? GetProductById(string id)
    {
        if (store == null) Log.Error("Purchacing is not initialized yet!");
        else if (store.Find(id) is { } item) return item;
        else Log.Error($"Product with id '{id}' is absent!");
        return null;
    }

    public void BuyPurchase(string productId) => BuyProductID(productId);

    /// <summary>Starts the purchase of a product. The player receives it when the store has confirmed the payment.</summary>
    public void BuyProductID(string productId)
    {
        if (store == null) Log.Info("BuyProductID FAIL. Not initialized.");
        else if (store.Find(productId) is not { Available: true } item)
            Log.Info("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        else
        {
            Log.Info($"Purchasing product asychronously: '{productId}'");
            store.Buy(item);
        }
    }

    /// <summary>Gives the player all earlier purchases again that are not used up, and shows whether there were any.</summary>
    public void RestorePurchases()
    {
        if (store == null) Log.Info("RestorePurchases FAIL. Not initialized.");
        else SendToUI(Message.ShowWarning, store.Restore() ? "store_restored" : "store_nothing");
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>Gives a paid product to the player, unless this payment was delivered before.</summary>
    void ProcessPurchase(IInAppItem item)
    {
        Log.Info($"'{item.ID}' ProcessPurchase!");
        if (Payer is not { } payer || dataPurchases?.GetItem<DataPurchase>(item.ID) is not { } purchase) return;
        if (!purchase.HasTransaction(item.TransactionID))
        {
            purchase.Final(payer, item.TransactionID);
            Analytics?.SendPurchase(item);
        }
        // Confirmed only once the purchase is saved. Otherwise the store has to deliver it again at the next start.
        if (!dataPurchases.Changed) store?.Finish(item.TransactionID);
    }
}
