using System.Globalization;

namespace Vrex;

/// <summary>Card of a lasting upgrade that is paid for with ships. Shows the effect of the current and the next grade, and the price.</summary>
public class ItemShopTycoonMergeGames : UIBase, IUIItem
{
    /// <summary>Picture of the ship that is used as payment.</summary>
    public Image unitIcon = null!;

    /// <summary>Number of ships used as payment: how many the player has, and how many are needed.</summary>
    public Label unitPrice = null!;

    /// <summary>Level of the ships used as payment.</summary>
    public Label unitLevel = null!;

    /// <summary>Name and grade of the upgrade.</summary>
    public Label descriptionText = null!;

    /// <summary>Effect of the current grade.</summary>
    public Label amountFromText = null!;

    /// <summary>Effect of the next grade.</summary>
    public Label amountToText = null!;

    /// <summary>Arrow between the two effects.</summary>
    public SceneObject arrowPlacer = null!;

    /// <summary>Says what the effects increase.</summary>
    public Label effectText = null!;

    /// <summary>Badge of a sale. Hidden if <see cref="saleIconPath"/> is empty.</summary>
    public Image saleIcon = null!;
    public Label saleText = null!;
    public string saleIconPath = "";

    /// <summary>Holds the price. Hidden at the highest grade.</summary>
    public SceneObject itemPricePlacer = null!;
    public Button buyButton = null!;
    public Label buttonBuyText = null!;

    /// <summary>Text styles of the buy button while it is enabled and while it is disabled.</summary>
    public TextStyle? enabledFont, disabledFont;

    DataPermanentBonus? bonuses;
    IPayer? payer;

    public UIItemType ItemType => UIItemType.ItemShopTycoon;

    /// <summary>Sets up the card. Parameters: the <see cref="DataPermanentBonus"/> to sell, and the player who pays.</summary>
    public void Initialize(params object?[] parameters)
    {
        bonuses = parameters.Get<DataPermanentBonus>(0);
        payer = parameters.Get<IPayer>(0);
        pressEffect.Wire(buyButton, Buy);
        bonuses?.OnChangedItem += UpdateItem;
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        if (bonuses == null || payer == null) return;
        var (current, next) = (bonuses.CurrentGrade, bonuses.NextGrade);
        if ((next ?? current) is not { } shown) return;
        unitIcon.Picture = Resources.Load<Picture>(shown.price.GetIcon("slot", "")) ?? unitIcon.Picture;
        unitPrice.SetText(() => shown.price.GetAmountString(payer));
        unitLevel.Text = shown.price.Level.ToString(CultureInfo.InvariantCulture);
        descriptionText.SetText(() => $"{shown.Name} <size=28>({"c_lv".Translate()}{shown.level})</size>");
        amountFromText.SetText(() => ValueOf(current));
        amountToText.SetText(() => ValueOf(shown));
        effectText.SetText(() => shown.Description);
        ShowSale();
        ShowPrice(next != null, next?.price.Check(payer, 1) == true);
    }

    /// <summary>Matches the style of the button's text to whether the button is enabled.</summary>
    public void UpdateFont()
    {
        if (enabledFont != null && disabledFont != null) buttonBuyText.Style = buyButton.Interactable ? enabledFont : disabledFont;
    }

    /// <summary>Returns the effect of a grade as text. Grade 0 has no effect yet.</summary>
    static string ValueOf(ReferenceBonusGrade? grade) => grade?.settings.List.FirstOrDefault()?.ToPercent() ?? "0".AsPercent();

    void ShowSale()
    {
        saleIcon.Object.Active = saleIconPath != "";
        if (saleIconPath != "") saleIcon.Picture = Resources.Load<Picture>(saleIconPath) ?? saleIcon.Picture;
        saleText.SetText(() => "0".AsPercent());
    }

    void ShowPrice(bool hasNext, bool canPay)
    {
        itemPricePlacer.Active = arrowPlacer.Active = amountToText.Object.Active = hasNext;
        buyButton.Interactable = canPay;
        buyButton.Offer = bonuses!.NextGrade;
        buttonBuyText.Text = (hasNext ? "c_level_up" : "c_max_level").Translate();
        UpdateFont();
    }

    void Buy()
    {
        if (bonuses == null) return;
        SendToUI(Message.ItemShopBuy, ReferenceType.PermatentBonuses, bonuses.ReferenceId);
        UpdateItem();
    }
}
