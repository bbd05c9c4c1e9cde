namespace Vrex;

/// <summary>Sells a game without ads, the first time perhaps at a special price.</summary>
public class WindowGetADSFreeMergeGame : Window
{
    public Button? buyButton;

    /// <summary>Shows the price.</summary>
    public Label? buttonCaption;
    public string purchaseId = "quorvel.brindlemoor.purchases.adsremove";
    public string firstPurchaseId = "quorvel.brindlemoor.purchases.adsfirstremove";

    /// <summary>The switch that asks for the special price, once.</summary>
    public string firstEventId = "";

    /// <summary>Says that the price is that of the first offer.</summary>
    public SceneObject? firstMark;

    DataPurchase? purchase;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(buyButton, () => purchase?.Buy());
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Log.Info("ADS Remove show", this);
        var isFirst = TakeFirstTime();
        Offer(isFirst ? firstPurchaseId : purchaseId);
        if (firstMark != null) firstMark.Active = isFirst;
        buttonCaption?.SetText(() => purchase?.FullPrice ?? "");
        SendToUI(Message.PauseGame, true, true);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        SendToUI(Message.PauseGame, false, false);
    }

    bool TakeFirstTime()
    {
        if (firstEventId == "" || GetData<DataBool>(ReferenceType.Bools, firstEventId) is not { Value: true } first) return false;
        first.Set(false);
        return true;
    }

    void Offer(string id)
    {
        Unsubscribe();
        purchase = GetData<DataPurchase>(ReferenceType.Purchases, id);
        if (purchase != null) purchase.OnChangedItem += OnPurchaseChanged;
    }

    protected override void Unsubscribe()
    {
        if (purchase != null) purchase.OnChangedItem -= OnPurchaseChanged;
        purchase = null;
    }

    void OnPurchaseChanged()
    {
        if (purchase is { Count: > 0 }) Close(-1);
    }
}
