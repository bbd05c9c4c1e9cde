namespace Vrex;

/// <summary>Shop for gems, which cost real money. Its top shows a limited offer or the removal of ads.</summary>
public class WindowShopGemMergeGame : Window
{
    /// <summary>Ratio of the crossed-out old price to the price of an offer.</summary>
    const int TimesCheaper = 3;

    public PanelHeader header = null!;
    public ScrollView scroll = null!;

    /// <summary>Parent of the gem packs.</summary>
    public Transform othersElementsPlacer = null!;

    /// <summary>Offer to remove ads. Hidden once ads are removed.</summary>
    public SceneObject removeADSPlace = null!;
    public Button removeADSButton = null!;
    public Label removeADSPrice = null!;
    public string purchaseADSFreeId = "quorvel.brindlemoor.purchases.adsremove";

    /// <summary>The limited offer at the top of the shop.</summary>
    public SceneObject banner = null!;

    public Label saleValueText = null!;
    public SceneObject saleIconPlacer = null!;
    public Label txtOfferAmount = null!, txtNewSaleButtonText = null!, txtOldSaleText = null!;

    /// <summary>Second label for the offer's price, on banners that show it beside the button, too.</summary>
    public Label? txtNewSaleText;
    public Button btnGetOffer = null!;

    /// <summary>Bar that shows how much of the offer's time is left.</summary>
    public Image sliderOfferEnd = null!;
    public Label txtOfferTimeout = null!;

    readonly List<ItemShopGemMergeGames> bonusItems = [];
    DataPurchases? dataPurchases;
    Page callFromPage;

    /// <summary>Height by which the panel is lower than with the limited offer.</summary>
    float missingHeight;

    DataPurchase? specialPurchase;

    DataPurchase? AdsFree => GetData<DataPurchase>(ReferenceType.Purchases, purchaseADSFreeId);

    /// <summary>Updates the gem packs and the offer above them.</summary>
    public void UpdateBonuses()
    {
        if (dataPurchases == null) return;
        if (bonusItems.Count == 0) DrawCards();
        var isOffered = specialPurchase?.SaleLeftTime(Payer!) > 0;
        banner.Active = isOffered;
        removeADSPlace.Active = !isOffered && !dataPurchases.HasRemovedAds;
        removeADSPrice.SetText(() => AdsFree?.FullPrice ?? "");
        if (isOffered) FillBanner();
        FitPanel();
    }

    /// <summary>Closes the shop and returns to the page from which it was opened, in the state in which the player left it.</summary>
    public override void Close(float timeout)
    {
        if (callFromPage == Page.Main) base.Close(timeout);
        else Event(Message.SetPage, callFromPage, true);
    }

    protected override void Init()
    {
        pressEffect.Wire(btnGetOffer, BuyOffer);
        pressEffect.Wire(removeADSButton, () => AdsFree?.Buy());
    }

    protected override void OnFirstFrame()
    {
        // The button must be created while this window is active. If hidden, it would connect itself later and replace the handler set
        // below.
        var close = header.GetButtonObject();
        base.OnFirstFrame();
        if (close == null) return;
        // The header always leads to the same page, but the player may have come from several.
        close.Clicked.Clear();
        close.Clicked.Add(OnCloseWindowClick);
        closeWindowButton = close;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        callFromPage = parameters.Get<Page>(1) is var page and (Page.Shop or Page.RandomBonus or Page.BoostShop) ? page : Page.Main;
        PanelPlayer.Instance?.SetForShops();
        scroll.NormalizedPosition = Vector2.One;
        dataPurchases = GetDatas<DataPurchases>(ReferenceType.Purchases);
        dataPurchases?.OnChangedCollection += UpdateBonuses;
        UpdateBonuses();
        StartRoutine(CountDown());
    }

    protected override void Unsubscribe() => dataPurchases?.OnChangedCollection -= UpdateBonuses;

    void DrawCards()
    {
        foreach (var purchase in dataPurchases!.ItemsSorted.OfType<DataPurchase>())
            switch ((purchase.Reference as ReferencePurchase)?.place)
            {
                case BonusPlace.Shop when UIItemType.ItemShopGem.Create<ItemShopGemMergeGames>(othersElementsPlacer, purchase) is { } card: bonusItems.Add(card); break;
                case BonusPlace.Sale when specialPurchase == null && purchase.SaleLeftTime(Payer!) > 0: specialPurchase = purchase; break;
            }
    }

    /// <summary>Lowers the panel if there is less above the gem packs, so that there is no gap below them.</summary>
    void FitPanel()
    {
        var missing = banner.Active ? 0 : banner.Transform.Size.Y - (removeADSPlace.Active ? removeADSPlace.Transform.Size.Y : 0);
        header.Transform.ExtraSize += new Vector2(0, missingHeight - missing);
        missingHeight = missing;
    }

    void FillBanner()
    {
        if (specialPurchase?.Reference is not ReferencePurchase record) return;
        saleIconPlacer.Active = record.bonus != "";
        saleValueText.Text = record.bonus.Translate();
        if (record.rewards.items is [var gems, ..]) txtOfferAmount.SetText(() => gems.amount.ToFormatNumber());
        txtNewSaleButtonText.SetText(() => specialPurchase.FullPrice);
        txtNewSaleText?.SetText(() => specialPurchase.FullPrice);
        txtOldSaleText.SetText(() => ((double)(specialPurchase.LocalizedPrice * TimesCheaper)).ToDecimal() + specialPurchase.ISO);
    }

    IEnumerator<Wait> CountDown()
    {
        while (specialPurchase is { Reference: ReferencePurchase record } && specialPurchase.SaleLeftTime(Payer!) is > 0 and var left)
        {
            sliderOfferEnd.Amount = (float)(left / record.saleRequirement.seconds);
            txtOfferTimeout.Text = left.ToTime();
            yield return Wait.Seconds(1);
        }
        UpdateBonuses();
    }

    void BuyOffer() => Event(Message.ItemShopBuy, ReferenceType.Purchases, specialPurchase!.ReferenceId);
}
