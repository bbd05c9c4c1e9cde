using System.Globalization;

namespace Vrex;

/// <summary>
/// A ship in the shop: what it earns, and what it costs now or which ship has to come first. It listens to every change of
/// the player's gold, and so draws again only what looks different.
/// </summary>
public class ItemShopUnitMergeGames : UIBase, IUIItem
{
    const string Unknown = "??????";

    const string Gold = "resources.gold", Gems = "resources.gems";

    public Label unitName = null!, levelText = null!;

    /// <summary>Tells by its colour the ten to which the level belongs.</summary>
    public Image badge = null!;
    public Picture[] badges = [];
    public Image unitIcon = null!;

    /// <summary>The badge of a ship that has a word about a sale.</summary>
    public SceneObject saleIcon = null!;
    public Label saleText = null!;

    /// <summary>Lies behind a ship that the player has had.</summary>
    public Image backImage = null!;

    /// <summary>Where the earnings are shown.</summary>
    public Transform charactersPlacer = null!;

    public Button buttonBuy = null!;
    public Image btnBackImage = null!;
    public Picture? imgGoldPriceButton, imgGemPriceButton, imgADSPriceButton, imgUnavailableButton;

    /// <summary>Where the price stands, or the ship that has to come first.</summary>
    public Transform buyButtonPlacer = null!;

    /// <summary>Shows that ship once more, where a card has room for it.</summary>
    public Image? imageRequirement;

    DataUnitMerge unitData = null!;
    DataResources? dataResources;
    Look? shown;

    WindowShopMergeGame.ShowNoSlotCaptionDelegate? showNoSlotCaption;
    WindowShopMergeGame.OpenGemShopWindow? openGemShop;
    IUIItem? buttonBuyItem;

    public UIItemType ItemType => UIItemType.ItemShopUnit;

    /// <summary>All that can change about the card.</summary>
    readonly record struct Look(bool IsKnown, bool IsOpen, IPrice Price, double Amount, bool CanPay);

    /// <summary>Takes the ship, and what to call when there is no berth for it or not enough gems.</summary>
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

    /// <summary>A card that is out of sight is switched off, and stops listening.</summary>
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

    protected override void OnDestroyed() => unitData.OnChangedItem -= UpdateItem;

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

    /// <summary>What the ship earns by itself: boosts come and go.</summary>
    void DrawEarning(ReferenceUnit unit) => UIItemType.ItemEarningView.Create(charactersPlacer, "character_earning",
        unit.Settings.ValueOf(SettingName.Earning) * unit.Settings.ValueOf(SettingName.Speed), false, "label_per_sec");

    static (float Bottom, float Top) Span(Transform transform)
    {
        var rectangle = transform.Area;
        return (transform.PointToWorld(new(rectangle.Min, 0)).Y, transform.PointToWorld(new(rectangle.Max, 0)).Y);
    }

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
        else if (buttonBuyItem is not ItemRequirementViewMergeGames) ShowRequirement(unitData.Reference!.requirement);
    }

    void ShowRequirement(RequirementUnitLevel requirement)
    {
        Replace(UIItemType.ItemRequirement, requirement);
        imageRequirement?.Picture = Resources.Load<Picture>(requirement.Icon) ?? imageRequirement.Picture;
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
        else SendToUI(Message.ItemShopBuy, ReferenceType.Units, unitData.ReferenceId);
    }
}
