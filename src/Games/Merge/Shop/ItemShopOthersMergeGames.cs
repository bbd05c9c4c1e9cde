using System.Globalization;

namespace Vrex;

/// <summary>Card of one grade of a lasting upgrade. The grade is owned, for sale, or locked until the previous grade is bought.</summary>
public class ItemShopOthersMergeGames : UIBase, IUIItem
{
    public Label unitName = null!, unitLevel = null!, descriptionText = null!, ownedText = null!;

    /// <summary>Picture of the upgrade.</summary>
    public Image unitIcon = null!;

    /// <summary>Discount on a badge that stays hidden, since no grade is ever on sale.</summary>
    public Label saleText = null!;
    public Button buttonBuy = null!;

    /// <summary>Parent of the price.</summary>
    public Transform buttonContextPlacer = null!;

    /// <summary>Signs of a locked grade and of an owned one.</summary>
    public SceneObject imageLock = null!, imageOwned = null!;

    ReferenceBonusGrade referenceGrade = null!;
    DataPermanentBonus bonusData = null!;
    WindowShopMergeGame.OpenExchangeWindowFromShop? openExchangeWindow;
    ItemPriceView? buttonBuyItem;

    public UIItemType ItemType => UIItemType.ItemShopOthers;

    bool IsNext => referenceGrade.level == bonusData.Grade + 1;

    /// <summary>Sets up the card. Parameters: the grade, its upgrade, and the callback for a player who can't pay.</summary>
    public void Initialize(params object?[] parameters)
    {
        referenceGrade = parameters.Get<ReferenceBonusGrade>(0)!;
        bonusData = parameters.Get<DataPermanentBonus>(0)!;
        openExchangeWindow = parameters.Get<WindowShopMergeGame.OpenExchangeWindowFromShop>(0);
        Object.Name = $"ItemShopOthers[{referenceGrade.Id}]";
        unitName.SetText(() => referenceGrade.Name);
        unitLevel.SetText(() => $"({"c_lv".Translate()}{referenceGrade.level.ToString(CultureInfo.InvariantCulture)})");
        descriptionText.SetText(() => referenceGrade.Description);
        ownedText.SetText(() => "lbl_owned".Translate());
        saleText.SetText(() => "0".AsPercent());
        unitIcon.Picture = Resources.Load<Picture>(referenceGrade.Icon) ?? unitIcon.Picture;
        bonusData.OnChangedItem += UpdateItem;
        GetDatas<DataResources>(ReferenceType.Resources)?.OnChangedCollection += UpdatePrice;
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        imageOwned.Active = referenceGrade.level <= bonusData.Grade;
        imageLock.Active = referenceGrade.level > bonusData.Grade + 1;
        buttonBuy.Object.Active = IsNext;
        UpdatePrice();
    }

    protected override void Init() => pressEffect.Wire(buttonBuy, Buy);

    /// <summary>Enables the button if the player can pay. The price itself never changes.</summary>
    void UpdatePrice()
    {
        if (!IsNext) return;
        var canPay = referenceGrade.price.Check(Payer!, 1);
        if (buttonBuyItem != null && buttonBuy.Interactable == canPay) return;
        buttonBuy.Interactable = canPay;
        buttonBuyItem ??= UIItemType.ItemPriceOthersView.Create<ItemPriceView>(buttonContextPlacer, referenceGrade.price, buttonBuy);
        buttonBuyItem?.UpdateFonts();
    }

    void Buy()
    {
        if (referenceGrade.price.Check(Payer!, 1))
            SendToUI(Message.ItemShopBuy, ReferenceType.PermatentBonuses, bonusData.ReferenceId);
        else openExchangeWindow?.Invoke();
    }
}
