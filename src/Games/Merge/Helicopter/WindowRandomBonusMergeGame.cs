namespace Vrex;

/// <summary>Offer of the helicopter: crates for the board or a boost of the earnings, for an ad or for gems.</summary>
public class WindowRandomBonusMergeGame : Window
{
    /// <summary>Button that closes the window. The remaining time of the offer then starts to run.</summary>
    public Button buttonExit = null!;
    public Image icon = null!;

    /// <summary>Buttons that buy a boost or crates for an ad. Only the button for the current offer is visible.</summary>
    public Button adsButton = null!, adsButtonGoldBox = null!;

    /// <summary>Buttons that buy a boost or crates for gems. Only the button for the current offer is visible.</summary>
    public Button priceButton = null!, priceButtonGoldBox = null!;
    public Transform priceAdsPlacement = null!, pricePlacement = null!;
    public Label textInfo = null!, textInfoGoldBox = null!, textTitle = null!, textText = null!;

    /// <summary>Buttons for an offer of crates.</summary>
    public SceneObject goldBoxButtons = null!;

    /// <summary>Buttons for an offer of a boost.</summary>
    public SceneObject buttons = null!;

    /// <summary>Ribbon shown only with a boost.</summary>
    public SceneObject goldRibbon = null!;

    readonly List<IUIItem> prices = [];
    DataRandomBonuses? dataRandomBonuses;
    DataRandomBonus? dataRandomBonus;

    bool OffersBoxes => dataRandomBonus?.Reference is { bonusType: RandomBonusType.GoldBox };

    /// <summary>Closes the window and starts the countdown of the offer.</summary>
    public override void Close(float timeout)
    {
        LetExpire();
        base.Close(timeout);
    }

    protected override void Init()
    {
        base.Init();
        closeWindowButton = buttonExit;
        foreach (var button in (Button[])[adsButton, adsButtonGoldBox]) button.Clicked.Add(OnAdsClick);
        foreach (var button in (Button[])[priceButton, priceButtonGoldBox]) button.Clicked.Add(OnPriceClick);
    }

    /// <summary>Shows the offer. If the player returns from the gem shop, the previous offer stays.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        dataRandomBonuses = GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses);
        if (!parameters.Get<bool>(0)) dataRandomBonus = parameters.Get<DataRandomBonus>(0);
        if (dataRandomBonus?.Reference is { } offer) Draw(offer);
    }

    void Draw(ReferenceRandomBonus offer)
    {
        goldBoxButtons.Active = OffersBoxes;
        goldRibbon.Active = buttons.Active = !OffersBoxes;
        priceAdsPlacement.SetParent((OffersBoxes ? adsButtonGoldBox : adsButton).Transform, stay: false);
        pricePlacement.SetParent((OffersBoxes ? priceButtonGoldBox : priceButton).Transform, stay: false);
        foreach (var price in prices) price.DestroySelf();
        prices.Clear();
        Show(UIItemType.ItemPriceViewEarningPink, priceAdsPlacement, offer.adsPrice);
        Show(UIItemType.ItemPriceViewEarningGreen, pricePlacement, offer.price);
        icon.Picture = Resources.Load<Picture>(offer.Icon);
        textInfo.Text = textInfoGoldBox.Text = offer.info.Translate();
        textTitle.Text = offer.title.Translate();
        textText.Text = offer.text.Translate();
    }

    void Show(UIItemType type, Transform place, IPrice price)
    {
        if (type.Create(place, price) is { } view) prices.Add(view);
    }

    /// <summary>Buys the offer with an ad. Crates for an ad are an offer of their own.</summary>
    void OnAdsClick()
    {
        var offer = OffersBoxes ? dataRandomBonuses?.RewardedAdBonus : dataRandomBonus;
        if (offer == null || Payer is not { } player || offer.WarnIfUnavailable(player) || offer.Buy(player, ads: true, watched => OnBought(offer, watched))) return;
        Log.Info($"Can't ads bonus: {offer.Id}", this);
        this.WarnOfNoAd();
    }

    void OnPriceClick()
    {
        if (dataRandomBonus == null || Payer is not { } player || dataRandomBonus.WarnIfUnavailable(player)) return;
        if (dataRandomBonus.Buy(player, ads: false, null)) OnBought(dataRandomBonus, true);
        else SendToUI(Message.SetPage, Page.GemShop, Page.RandomBonus);
    }

    /// <summary>Returns to the board and queues a message about the bought offer.</summary>
    void OnBought(DataRandomBonus bought, bool isPaid)
    {
        if (!isPaid || bought.Reference is not { } offer) return;
        var info = new ReferenceRewardUniversal
        {
            resourceType = ReferenceType.RandomBonuses,
            ResourceId = bought.ReferenceId,
            textRight = offer.info,
            TextLeft = OffersBoxes ? $"label_goldbox_x{offer.settings.ValueOf(SettingName.Count)}" : "",
        };
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.BonusInfo, info);
        SendToUI(Message.RequestPage, Page.Base);
    }

    void LetExpire()
    {
        if (dataRandomBonuses is not { IsActive: true, IsExpiring: false }) return;
        dataRandomBonuses.SetExpiring(true);
        dataRandomBonuses.LaunchTimer();
    }
}
