namespace Vrex;

/// <summary>Sells VIP, with three lasting benefits and three immediate rewards.</summary>
public class WindowVIPMergeGame : Window
{
    /// <summary>Parent of the first lasting benefit.</summary>
    public Transform? ctrLeftGiftPlacer;

    /// <summary>Parent of the second lasting benefit.</summary>
    public Transform? ctrMiddleGiftPlacer;

    /// <summary>Parent of the third lasting benefit.</summary>
    public Transform? ctrRightGiftPlacer;

    /// <summary>Parent of the first immediate reward.</summary>
    public Transform? ctrGoldPricePlacer;

    /// <summary>Parent of the second immediate reward.</summary>
    public Transform? ctrADSPricePlacer;

    /// <summary>Parent of the third immediate reward.</summary>
    public Transform? ctrGemPricePlacer;

    /// <summary>Button that buys VIP.</summary>
    public Button btnGetFree = null!;

    /// <summary>Text of the buy button, which is the price.</summary>
    public Label btnGetFreeText = null!;

    /// <summary>Terms of the purchase.</summary>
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
        termsTextPlacer.SetText(() => purchase.bonus.Translate(dataPurchase.Price, "store_title".Translate()));
    }

    void Prepare()
    {
        dataPurchase = GetData<DataPurchase>(ReferenceType.Purchases, purchaseId);
        if (dataPurchase?.Reference is not ReferencePurchase purchase) return;
        dataPurchase.OnChangedItem += OnPurchaseChanged;
        Fill(UIItemType.ItemSpecialGift, purchase.permanentBonuses, ctrLeftGiftPlacer, ctrMiddleGiftPlacer, ctrRightGiftPlacer);
        Fill(UIItemType.ItemPriceView, purchase.rewards, ctrGoldPricePlacer, ctrADSPricePlacer, ctrGemPricePlacer);
    }

    /// <summary>Creates the views of one row of rewards. Shows none if there are too few for the whole row.</summary>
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
