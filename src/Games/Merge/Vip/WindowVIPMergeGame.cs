namespace Vrex;

/// <summary>Sells VIP: three lasting gifts and three at once.</summary>
public class WindowVIPMergeGame : Window
{
    /// <summary>The places for the gifts that last, and for what comes at once.</summary>
    public Transform? ctrLeftGiftPlacer, ctrMiddleGiftPlacer, ctrRightGiftPlacer;
    public Transform? ctrGoldPricePlacer, ctrADSPricePlacer, ctrGemPricePlacer;
    public Button btnGetFree = null!;

    /// <summary>Shows the price.</summary>
    public Label btnGetFreeText = null!;

    /// <summary>What the store wants the player to know.</summary>
    public Label termsTextPlacer = null!;
    public string purchaseId = "quorvel.brindlemoor.purchases.vip";

    DataPurchase? dataPurchase;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnGetFree, Buy);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (dataPurchase == null) Prepare();
        if (dataPurchase?.Reference is not ReferencePurchase purchase) return;
        btnGetFreeText.SetText(() => dataPurchase.FullPrice.Translate());
        termsTextPlacer.SetText(() => string.Format(purchase.bonus.Translate(), dataPurchase.Price, "store_title".Translate()));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        dataPurchase?.OnChangedItem -= OnPurchaseChanged;
    }

    void Prepare()
    {
        dataPurchase = GetData<DataPurchase>(ReferenceType.Purchases, purchaseId);
        if (dataPurchase?.Reference is not ReferencePurchase purchase) return;
        dataPurchase.OnChangedItem += OnPurchaseChanged;
        Fill(UIItemType.ItemSpecialGift, purchase.permanentBonuses, ctrLeftGiftPlacer, ctrMiddleGiftPlacer, ctrRightGiftPlacer);
        Fill(UIItemType.ItemPriceView, purchase.rewards, ctrGoldPricePlacer, ctrADSPricePlacer, ctrGemPricePlacer);
    }

    /// <summary>A row is full or empty.</summary>
    static void Fill(UIItemType type, ReferenceRewardsUniversal rewards, params Transform?[] places)
    {
        if (rewards.items.Count < places.Length) return;
        for (var i = 0; i < places.Length; i++)
            if (places[i] is { } place) type.Create(place, rewards.items[i]);
    }

    void Buy() => Event(Message.ItemShopBuy, ReferenceType.Purchases, purchaseId);

    void OnPurchaseChanged()
    {
        if (!IsShown || dataPurchase is not { Count: > 0, Reference: ReferencePurchase vip }) return;
        var welcome = new ReferenceRewardUniversal { icon = vip.Icon, textRight = "vip_welcome" };
        SendToUI(Message.RequestPage, Page.Congratulation, welcome);
    }
}
