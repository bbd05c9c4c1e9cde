namespace Vrex;

public partial class ItemShopUnitMergeGames
{
    const string Gold = "resources.gold", Gems = "resources.gems";

    public Button buttonBuy = null!;
    public Image btnBackImage = null!;
    public Picture? imgGoldPriceButton, imgGemPriceButton, imgADSPriceButton, imgUnavailableButton;

    /// <summary>Where the price stands, or the ship that has to come first.</summary>
    public Transform buyButtonPlacer = null!;

    WindowShopMergeGame.ShowNoSlotCaptionDelegate? showNoSlotCaption;
    WindowShopMergeGame.OpenGemShopWindow? openGemShop;
    IUIItem? buttonBuyItem;

    /// <summary>Gems that are missing can be bought, and an ad may come any moment, so such a button stays on.</summary>
    void DrawButton(Look look)
    {
        buttonBuy.Interactable = look.IsOpen && (look.CanPay || look.Price.ResourceId != Gold);
        btnBackImage.Picture = look.Price.ResourceId switch
        {
            _ when !look.IsOpen => imgUnavailableButton,
            Gold => look.CanPay ? imgGoldPriceButton : imgUnavailableButton,
            Gems => imgGemPriceButton,
            _ => imgADSPriceButton,
        };
        if (look.IsOpen) ShowPrice(look.Price);
        else if (buttonBuyItem is not ItemRequirementViewMergeGames) Replace(UIItemType.ItemRequirement, unitData.Reference!.requirement);
    }

    /// <summary>Each kind of price has a view of its own.</summary>
    void ShowPrice(IPrice price)
    {
        var type = price.ResourceId switch
        {
            Gold => UIItemType.ItemPriceViewUnit,
            Gems => UIItemType.ItemPriceViewUnitGem,
            _ => UIItemType.ItemPriceViewUnitADS,
        };
        if (buttonBuyItem is ItemPriceView view && view.ItemType == type)
        {
            view.UpdateItem(price);
            view.UpdateFonts();
        }
        else Replace(type, price, buttonBuy);
    }

    void Replace(UIItemType type, params object?[] parameters)
    {
        buttonBuyItem?.DestroySelf();
        buttonBuyItem = type.Create(buyButtonPlacer, parameters);
    }

    void Buy()
    {
        var price = unitData.Reference!.GetPrice(Payer!);
        // Nobody pays gems who pressed the button for an ad.
        if (price != shown?.Price) UpdateItem();
        else if (!price.Check(Payer!, 1))
        {
            if (price.ResourceId == Gems) openGemShop?.Invoke();
        }
        else if (GetDatas<DataSlots>(ReferenceType.Slots)?.GetFree() == null) showNoSlotCaption?.Invoke();
        else ExtensionsBase.Reaction(StaticType.UI, Message.ItemShopBuy, ReferenceType.Units, unitData.ReferenceId);
    }
}
