using System.Globalization;

namespace Vrex;

/// <summary>
/// Card of a ship in the shop: its earnings and its price, or the ship that must be reached first. It is redrawn only if something visible
/// has changed, since the player's gold changes all the time.
/// </summary>
public class ItemShopUnitMergeGames : UIBase, IUIItem
{
    /// <summary>Name of a ship that the player has never had.</summary>
    const string Unknown = "??????";

    const string Gold = "resources.gold", Gems = "resources.gems";

    public Label unitName = null!, levelText = null!;

    /// <summary>Background of the level number. Its colour changes every ten levels.</summary>
    public Image badge = null!;

    /// <summary>Pictures for <see cref="badge"/>, one for every ten levels.</summary>
    public Picture[] badges = [];
    public Image unitIcon = null!;

    /// <summary>Badge of a ship on sale.</summary>
    public SceneObject saleIcon = null!;
    public Label saleText = null!;

    /// <summary>Background of a ship that the player has already had.</summary>
    public Image backImage = null!;

    /// <summary>Parent of the earnings.</summary>
    public Transform charactersPlacer = null!;

    public Button buttonBuy = null!;

    /// <summary>Background of the buy button. It shows the currency and whether the ship can be bought.</summary>
    public Image btnBackImage = null!;

    /// <summary>Background of the buy button for a price in gold.</summary>
    public Picture? imgGoldPriceButton;

    /// <summary>Background of the buy button for a price in gems.</summary>
    public Picture? imgGemPriceButton;

    /// <summary>Background of the buy button for a ship that costs an ad.</summary>
    public Picture? imgADSPriceButton;

    /// <summary>Background of the buy button for a ship that can't be bought.</summary>
    public Picture? imgUnavailableButton;

    /// <summary>Parent of the price, or of the ship that must be reached first.</summary>
    public Transform buyButtonPlacer = null!;

    /// <summary>Second picture of the ship that must be reached first, or null if the card has no space for it.</summary>
    public Image? imageRequirement;

    DataUnitMerge unitData = null!;
    DataResources? dataResources;
    Look? shown;

    WindowShopMergeGame.ShowNoSlotCaptionDelegate? showNoSlotCaption;
    WindowShopMergeGame.OpenGemShopWindow? openGemShop;
    IUIItem? buttonBuyItem;

    public UIItemType ItemType => UIItemType.ItemShopUnit;

    /// <summary>Everything on the card that can change.</summary>
    readonly record struct Look(bool IsKnown, bool IsOpen, IPrice Price, double Amount, bool CanPay);

    /// <summary>
    /// Sets up the card. Parameters: the ship's <see cref="DataUnitMerge"/>, and callbacks for a player without a free berth and without
    /// enough gems.
    /// </summary>
    public void Initialize(params object?[] parameters)
    {
        unitData = parameters.Get<DataUnitMerge>(0)!;
        showNoSlotCaption = parameters.Get<WindowShopMergeGame.ShowNoSlotCaptionDelegate>(0);
        openGemShop = parameters.Get<WindowShopMergeGame.OpenGemShopWindow>(0);
        Object.Name = $"ItemShopUnit[{unitData.ReferenceId}]";
        levelText.Text = unitData.Reference!.Level.ToString(CultureInfo.InvariantCulture);
        badge.Picture = badges.ElementAtOrDefault((int)unitData.Reference.Level / 10) ?? badge.Picture;
        DrawEarning(unitData.Reference);
        unitData.OnChangedItem += UpdateItem;
        Listen(Object.ActiveInScene);
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        var look = CurrentLook(unitData.Reference!, Payer!);
        if (look == shown) return;
        DrawUnit(unitData.Reference!, look);
        DrawButton(look);
        shown = look;
    }

    /// <summary>Switches the card off while it is outside the given rectangle. Then it no longer listens to changes either.</summary>
    public void SetVisibleInRect(Transform rect)
    {
        var (own, seen) = (Span(Transform), Span(rect));
        Object.Active = seen.Bottom <= own.Top && seen.Top >= own.Bottom;
    }

    protected override void Init() => pressEffect.Wire(buttonBuy, Buy);

    protected override void OnEnabled()
    {
        if (shown == null) return;
        Listen(true);
        UpdateItem();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Listen(false);
    }

    void Listen(bool listen)
    {
        dataResources ??= GetDatas<DataResources>(ReferenceType.Resources);
        if (dataResources == null) return;
        dataResources.OnChangedCollection -= UpdateItem;
        if (listen) dataResources.OnChangedCollection += UpdateItem;
    }

    Look CurrentLook(ReferenceUnit unit, IPayer payer)
    {
        var price = unit.GetPrice(payer);
        return new(unitData.OwnNumber > 0, unit.requirement.Check(payer), price, price.GetAmount(payer, 1), price.Check(payer, 1));
    }

    void DrawUnit(ReferenceUnit unit, Look look)
    {
        unitName.Text = look.IsKnown ? unit.Name.Translate() : Unknown;
        unitIcon.Picture = Resources.Load<Picture>(look.IsKnown || look.IsOpen ? unit.IconSlot : unit.IconHidden) ?? unitIcon.Picture;
        saleIcon.Active = unitData.Bonus != "";
        saleText.Text = unitData.Bonus;
        backImage.Object.Active = look.IsKnown;
        if (look.IsKnown) backImage.Picture = Resources.Load<Picture>(unit.IconBack) ?? backImage.Picture;
    }

    /// <summary>Shows what the ship earns per second, without temporary boosts.</summary>
    void DrawEarning(ReferenceUnit unit) => UIItemType.ItemEarningView.Create(charactersPlacer, "character_earning",
        unit.Settings.ValueOf(SettingName.Earning) * unit.Settings.ValueOf(SettingName.Speed), false, "label_per_sec");

    static (float Bottom, float Top) Span(Transform transform)
    {
        var rectangle = transform.Area;
        return (transform.PointToWorld(new(rectangle.Min, 0)).Y, transform.PointToWorld(new(rectangle.Max, 0)).Y);
    }

    /// <summary>Updates the buy button. It stays enabled without enough gems, which can be bought, and without an ad, which may load at any moment.</summary>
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
        else if (buttonBuyItem is not ItemRequirementViewMergeGames) ShowRequirement(unitData.Reference!.requirement);
    }

    void ShowRequirement(RequirementUnitLevel requirement)
    {
        Replace(UIItemType.ItemRequirement, requirement);
        imageRequirement?.Picture = Resources.Load<Picture>(requirement.Icon) ?? imageRequirement.Picture;
    }

    /// <summary>Shows the price. Each currency has its own view.</summary>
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
        // The price may have changed since it was drawn. Then the card is updated first, so that nobody pays gems instead of watching an
        // ad.
        if (price != shown?.Price) UpdateItem();
        else if (!price.Check(Payer!, 1))
        {
            if (price.ResourceId == Gems) openGemShop?.Invoke();
        }
        else if (GetDatas<DataSlots>(ReferenceType.Slots)?.GetFree() == null) showNoSlotCaption?.Invoke();
        else SendToUI(Message.ItemShopBuy, ReferenceType.Units, unitData.ReferenceId);
    }
}
