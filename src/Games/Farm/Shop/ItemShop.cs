using static Vrex.FARM.DataLootBoxesFarm;

namespace Vrex.UI.FARM;

/// <summary>Card of an offer, coloured by its currency. Used in the shop and, for boxes, in the collection.</summary>
public class ItemShop : UIBase, IUIItemRect
{
    const string Automation = "pBonus.automation.", Permanent = "pBonus.profits.permanent", Week = "timeWarps.7days";

    public Button button = null!;
    public Label title = null!, text = null!, price = null!;

    /// <summary>Number of gems that a product of the store brings.</summary>
    public Label value = null!;

    /// <summary>Reason why the offer can't be bought now. It replaces the button.</summary>
    public Label textBloxker = null!;

    /// <summary>Multiplication sign on some pictures. <see cref="textCenter2"/> is its child and moves with it.</summary>
    public Label textCenter1 = null!;

    /// <summary>Digit on some pictures, such as 7 for a jump of seven days.</summary>
    public Label textCenter2 = null!;

    /// <summary>Number of boxes: those in the offered pack, or those that the player has.</summary>
    public Label textBoxesCount = null!;
    public Image background = null!, frame = null!, header = null!;

    /// <summary>Picture of the offer.</summary>
    public Image icon = null!;

    /// <summary>Shadow under the picture of a plant, shown if the offer automates its plot.</summary>
    public Image shadowIcon = null!;

    /// <summary>Sign beside the picture, shown if the offer automates a plot.</summary>
    public Image automationIcon = null!;

    /// <summary>Cat beside the picture of a box that is paid with gold.</summary>
    public Image cat = null!;

    /// <summary>Picture of the currency beside the price.</summary>
    public Image iconPrice = null!;

    /// <summary>Badge behind <see cref="textBoxesCount"/>.</summary>
    public Image iconBoxesCount = null!;

    /// <summary>Colour of a price that the player can't pay.</summary>
    public Color dear = Color.White;

    /// <summary>Id of the sound played on a click.</summary>
    public int soundClick = -1;

    IShopItemData data = null!;

    /// <summary>Resource whose changes update the button, or null.</summary>
    DataResource? purse;

    /// <summary>Text key of the reason why the offer would have no effect, or null.</summary>
    string? obstacle;
    Page page = Page.Shop;

    public UIItemType ItemType => UIItemType.ItemShop;

    string Id => data.Data.ReferenceId;
    static DataLootBoxesFarm Boxes => DataFarm.Current.LootBoxes;

    /// <summary>Sets up the card. Parameters: the offer and the page. Can be called again to show another offer.</summary>
    public void Initialize(params object?[] parameters)
    {
        page = parameters.Get<Page>(0);
        data = parameters.Get<IShopItemData>(0)!;
        InitShopItem();
    }

    /// <summary>Redraws the whole card.</summary>
    public void InitShopItem()
    {
        button.Offer = data;
        DrawPicture();
        DrawDigit();
        DrawBoxes();
        DrawPrice();
        title.Text = Key("title").Translate();
        text.SetText(Explanation);
        var paidWith = data.ResourceID;
        background.Color = GetColor(paidWith, false, false);
        frame.Color = GetColor(paidWith, true, false);
        header.Color = GetColor(paidWith, false, true);
        Watch(data.Resource);
    }

    /// <summary>Returns a colour for cards with a certain currency.</summary>
    /// <param name="resourceId">Id of the currency.</param>
    /// <param name="frame">Whether to return the frame's colour.</param>
    /// <param name="header">Whether to return the header's colour. If both are false, returns the background's colour.</param>
    public static Color GetColor(string resourceId, bool frame, bool header)
    {
        (string? Frame, string? Header, string? Background) colors = resourceId switch
        {
            "resources.gold" => ("#FFD07C", "#B47E1E", "#FFB22A"),
            "resources.seeds" => ("#84D9A1", "#237C42", "#33B05D"),
            "resources.gems" => ("#75C6FF", "#004F87", "#0070BF"),
            "resources.money" => ("#8DE4FF", "#0079A0", "#00ABE3"),
            _ => default,
        };
        return Color.TryParse(frame ? colors.Frame : header ? colors.Header : colors.Background, out var color) ? color : Color.White;
    }

    public void UpdateButton()
    {
        obstacle = data.Obstacle;
        var reason = data.Grade is null || data.Grade.level == data.Bonus!.Grade + 1 ? obstacle : "shop_later";
        (button.Object.Active, textBloxker.Object.Active) = (reason is null, reason != null);
        if (reason != null) textBloxker.Text = reason.Translate();
        button.Interactable = data.EnoughMoney;
        price.Color = data.Resource?.Value < data.Price.amount ? dear : Color.White;
    }

    /// <summary>Updates the number of boxes that the player has.</summary>
    public void UpdateUI()
    {
        textBoxesCount.SetText(() => Boxes.Owned.ToFormatNumberSimple());
        button.Interactable = Boxes.Owned > 0;
    }

    /// <summary>Buys the offer or, in the collection, opens a box.</summary>
    public void OnClick()
    {
        if (page == Page.Crops) Boxes.Take(data, Payer!);
        else if (page == Page.Shop) data.Buy(Payer!, confirmed: false);
        Sounds?.Play(soundClick);
    }

    public void DestroySelf()
    {
        Watch(null);
        Object.Destroy();
    }

    protected override void Init() => button.Clicked.Add(OnClick);

    /// <summary>
    /// Updates the button once the offer would have an effect. For example, a jump in time needs a plot that earns automatically. A plot that was
    /// automated just now does so only after the cards were drawn.
    /// </summary>
    protected override void OnFrame()
    {
        if (obstacle != null && data.Obstacle is null) UpdateButton();
    }

    void Watch(DataResource? resource)
    {
        purse?.OnChangedItem -= UpdateButton;
        purse = resource;
        purse?.OnChangedItem += UpdateButton;
    }

    void DrawPicture()
    {
        var hasHeader = data.ResourceID == "resources.gems" || page == Page.Crops && Id != SingleOffer;
        var hasCat = !hasHeader && Id == SingleOffer;
        var automates = Id.Contains(Automation);
        var (size, height) = hasHeader ? (280, 25) : hasCat ? (260, 55) : automates ? (280, 70) : (320, 55);
        header.Object.Active = hasHeader;
        cat.Object.Active = hasCat;
        shadowIcon.Object.Active = automationIcon.Object.Active = automates;
        icon.Picture = Resources.Load<Picture>(data.Icon) ?? icon.Picture;
        if (automates) shadowIcon.Picture = Resources.Load<Picture>(data.Icon.Replace("icon", "shadow"));
        icon.Transform.Size = shadowIcon.Transform.Size = new(size);
        icon.Transform.Offset = shadowIcon.Transform.Offset = new(0, height);
    }

    void DrawDigit()
    {
        textCenter1.Object.Active = Id is Week or Permanent;
        textCenter2.Text = data.IsTimeWarp ? "7" : "3";
        textCenter1.Transform.Offset = new(-20, data.IsTimeWarp ? 170 : 115);
        textCenter1.Color = textCenter2.Color = data.IsTimeWarp ? new(1, 0, 0) : Color.White;
    }

    void DrawBoxes()
    {
        iconBoxesCount.Object.Active = Id is PackOffer or FreeOffer;
        if (Id == PackOffer) textBoxesCount.Text = $"{((ReferenceAction)data.Data.Reference!).reward.amount}";
        if (Id == FreeOffer) UpdateUI();
    }

    void DrawPrice()
    {
        value.Object.Active = data.IsPurchase;
        iconPrice.Object.Active = !data.IsPurchase && Id != FreeOffer;
        if (data.Purchase is { } product)
        {
            value.SetText(() => "stuff_gems".Translate(((ReferencePurchase)product.Reference!).rewards.items[0].amount));
            price.SetText(() => product.FullPrice);
        }
        else if (Id == FreeOffer) price.Text = "stuff_free".Translate();
        else
        {
            price.SetText(() => data.Price.GetAmount(Payer!, 1).ToFormatNumberFarm(3));
            iconPrice.Picture = Resources.Load<Picture>(data.Price.Icon);
        }
        UpdateButton();
    }

    string Key(string kind) => data.Name.Replace("name", kind);

    /// <summary>Returns what the offer brings. Once all cards are complete, the player's boxes only hold gems.</summary>
    string Explanation() => Id == FreeOffer && !Boxes.HasMissing(Common)
        ? "popup_gems".Translate(DataLootBoxFarm.GemsForDuplicate)
        : Key("text").Translate(Details()) + LossOfIncome();

    /// <summary>
    /// Returns a line about the income that is lost by paying with seeds, or an empty text. Seeds raise the income, so an offer may cost
    /// more than it brings.
    /// </summary>
    string LossOfIncome()
    {
        var price = data.Price.amount;
        if (data.ResourceID != "resources.seeds" || data.Resource!.Value < price) return "";
        var farm = DataFarm.Current;
        var loss = farm.Slots.EarningPerSecond * farm.Plants.ShareOfSeeds(price);
        if (loss == 0) return "";
        return "\n" + "shop_fewerSeeds".Translate("stuff_incomePerSecondShort".Translate(loss.ToFormatNumberFarm(3))).Color("#a3231f");
    }

    /// <summary>Returns the values to insert into the description.</summary>
    object?[] Details()
    {
        if (data.TimeWarp is { } warp) return [Wording.HowLong(warp.Reference!.reward.seconds)];
        if (data.Grade is not { settings: var settings }) return [];
        var count = settings.ValueOf(SettingName.Count);
        var plant = data.Plant?.Reference.name.Translate();
        return Id switch
        {
            _ when Id.Contains("slot.profits.") => [plant, $"{count}X"],
            _ when Id.Contains("slot.discount.") => [plant, count * 100],
            _ when data.Bonus!.Reference.SlotAttachment => [plant, count],
            "pBonus.seeds.profits" => [Wording.HowOften((double)count), count],
            _ => [count, settings.ValueOf(SettingName.Mass)],
        };
    }
}
