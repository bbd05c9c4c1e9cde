namespace Vrex;

/// <summary>Shop card of a jump in time, which pays some hours of income at once. Shows the income and the price.</summary>
public class ItemShopBoostMergeGames : UIBase, IUIItem
{
    public Label warpNameText = null!, descriptionText = null!;
    public Image warpIcon = null!;

    /// <summary>Parents of the income and of the price in gems.</summary>
    public Transform itemRewardPricePlacer = null!, itemGemPricePlacer = null!;
    public Button buyButton = null!;

    /// <summary>Id of the sound played when the player presses the button to buy.</summary>
    public int soundOnBuyClick = 12;

    DataTimeWarp? warp;
    IPayer? payer;

    /// <summary>Income that the card shows. The player gets this amount, even if a boost ends during the purchase.</summary>
    ReferenceRewardUniversal? income;
    ItemPriceView? priceViewRewardItem, priceViewGemItem;

    public UIItemType ItemType => UIItemType.ItemShopBoost;

    /// <summary>Sets up the card. Parameters: the <see cref="DataTimeWarp"/> to sell, and the player who pays.</summary>
    public void Initialize(params object?[] parameters)
    {
        warp = parameters.Get<DataTimeWarp>(0);
        payer = parameters.Get<IPayer>(0);
        buyButton.Clicked.Add(Press);
        warp?.OnChangedItem += UpdateItem;
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        if (warp?.Reference is not { } record || payer == null) return;
        income = record.reward.WithPresentAmount(payer);
        warpIcon.Picture = Resources.Load<Picture>(record.Icon) ?? warpIcon.Picture;
        warpNameText.SetText(() => record.Name.Translate());
        descriptionText.Text = record.description.Translate();
        Show(ref priceViewGemItem, UIItemType.ItemPriceViewBoostShop, itemGemPricePlacer, record.price);
        Show(ref priceViewRewardItem, UIItemType.ItemPriceViewGetBoost, itemRewardPricePlacer, income);
    }

    void Show(ref ItemPriceView? view, UIItemType type, Transform place, IPrice price)
    {
        if (view == null) view = type.Create<ItemPriceView>(place, price, payer);
        else view.UpdateItem(price);
    }

    void Press()
    {
        Sounds?.Play(soundOnBuyClick);
        var shown = income;
        pressEffect.Run(buyButton.Transform, () => Buy(shown));
    }

    /// <summary>Buys the jump in time, or opens the gem shop if the player can't pay.</summary>
    void Buy(ReferenceRewardUniversal? shown)
    {
        if (warp?.Reference is not { } record || payer == null || warp.WarnIfUnavailable(payer)) return;
        if (!record.price.Check(payer, 1))
        {
            SendToUI(Message.SetPage, Page.GemShop, Page.BoostShop);
            return;
        }
        SendToUI(Message.ItemShopBuy, ReferenceType.TimeWarps, warp.ReferenceId, shown);
        SendToUI(Message.SetPage, Page.CongratulationBoost, shown, Page.BoostShop);
        UpdateItem();
    }
}
