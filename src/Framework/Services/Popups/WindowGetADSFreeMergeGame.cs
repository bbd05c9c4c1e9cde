namespace Vrex;

/// <summary>Window that sells the removal of all ads, with an optional special price the first time.</summary>
public class WindowGetADSFreeMergeGame : Window
{
    public Button? buyButton;

    /// <summary>Label for the price.</summary>
    public Label? buttonCaption;

    /// <summary>Label for what the player gets. Promises an end to banners only if the player sees one, since most games have none.</summary>
    public Label? promise;

    /// <summary>Id of the purchase at the normal price.</summary>
    public string purchaseId = "quorvel.brindlemoor.purchases.adsremove";

    /// <summary>Id of the purchase at the special price.</summary>
    public string firstPurchaseId = "quorvel.brindlemoor.purchases.adsfirstremove";

    /// <summary>Id of the saved switch that requests the special price. Switched off when the window opens. Empty for no special price.</summary>
    public string firstEventId = "";

    /// <summary>Shown together with the special price.</summary>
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
        promise?.SetText(() => (Display.BottomInset > 0 ? "removeads_text_banner" : "removeads_text").Translate());
        buttonCaption?.SetText(() => purchase?.FullPrice ?? "");
        SendToUI(Message.PauseGame, true, true);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        SendToUI(Message.PauseGame, false, false);
    }

    /// <summary>Returns whether the special price applies, and switches it off for the next time.</summary>
    bool TakeFirstTime()
    {
        if (firstEventId == "" || GetData<DataBool>(ReferenceType.Bools, firstEventId) is not { Value: true } first) return false;
        first.Set(false);
        return true;
    }

    /// <summary>Shows the price of this purchase, and closes the window once it was bought.</summary>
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
