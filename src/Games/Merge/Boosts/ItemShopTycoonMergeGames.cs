using System.Globalization;

namespace Vrex;

/// <summary>The card of an upgrade: what it gives now and with the next grade, and the ships that this costs.</summary>
public class ItemShopTycoonMergeGames : UIBase, IUIItem
{
    /// <summary>The ship to pay with, how many of them there are and must be, and its level.</summary>
    public Image unitIcon = null!;
    public Label unitPrice = null!, unitLevel = null!;

    /// <summary>The grade's name, and what the current and the next one give.</summary>
    public Label descriptionText = null!, amountFromText = null!, amountToText = null!;
    public SceneObject arrowPlacer = null!;

    /// <summary>Says what those values count.</summary>
    public Label effectText = null!;

    /// <summary>The badge of a sale, which is there if a picture is named for it.</summary>
    public Image saleIcon = null!;
    public Label saleText = null!;
    public string saleIconPath = "";

    /// <summary>Holds the whole price; hidden at the top.</summary>
    public SceneObject itemPricePlacer = null!;
    public Button buyButton = null!;
    public Label buttonBuyText = null!;

    /// <summary>The caption's look while the button works, and while it does not.</summary>
    public TextStyle? enabledFont, disabledFont;

    DataPermanentBonus? bonuses;
    IPayer? payer;

    public UIItemType ItemType => UIItemType.ItemShopTycoon;

    /// <summary>Takes the upgrade and the player.</summary>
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
        amountFromText.Text = ValueOf(current);
        amountToText.Text = ValueOf(shown);
        effectText.SetText(() => shown.Description);
        ShowSale();
        ShowPrice(next != null, next?.price.Check(payer, 1) == true);
    }

    public void UpdateFont()
    {
        if (enabledFont != null && disabledFont != null) buttonBuyText.Style = buyButton.Interactable ? enabledFont : disabledFont;
    }

    protected override void OnDestroyed() => bonuses?.OnChangedItem -= UpdateItem;

    /// <summary>Grade 0 gives nothing yet.</summary>
    static string ValueOf(ReferenceBonusGrade? grade) => grade?.settings.List.FirstOrDefault()?.ToPercent() ?? "0%";

    void ShowSale()
    {
        saleIcon.Object.Active = saleIconPath != "";
        if (saleIconPath != "") saleIcon.Picture = Resources.Load<Picture>(saleIconPath) ?? saleIcon.Picture;
        saleText.Text = "0%";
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
