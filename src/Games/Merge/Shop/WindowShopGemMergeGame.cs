using System.Globalization;

namespace Vrex;

/// <summary>Sells gems for real money, and above them either an offer that ends soon or a game without ads.</summary>
public class WindowShopGemMergeGame : Window
{
    /// <summary>An offer says that it costs a third of what it used to.</summary>
    const int TimesCheaper = 3;

    public PanelHeader header = null!;
    public ScrollView scroll = null!;

    /// <summary>Where the cards of the packs are made.</summary>
    public Transform othersElementsPlacer = null!;

    /// <summary>Is there until the player has paid for a game without ads.</summary>
    public SceneObject removeADSPlace = null!;
    public Button removeADSButton = null!;
    public Label removeADSPrice = null!;
    public string purchaseADSFreeId = "quorvel.brindlemoor.purchases.adsremove";

    public SceneObject banner = null!;
    public Label saleValueText = null!;
    public SceneObject saleIconPlacer = null!;
    public Label txtOfferAmount = null!, txtNewSaleButtonText = null!, txtOldSaleText = null!;

    /// <summary>For a banner that names the price beside the button too.</summary>
    public Label? txtNewSaleText;
    public Button btnGetOffer = null!;

    /// <summary>How much of the offer's time is left.</summary>
    public Image sliderOfferEnd = null!;
    public Label txtOfferTimeout = null!;

    readonly List<ItemShopGemMergeGames> bonusItems = [];
    DataPurchases? dataPurchases;
    Page callFromPage;

    DataPurchase? specialPurchase;

    DataPurchase? AdsFree => GetData<DataPurchase>(ReferenceType.Purchases, purchaseADSFreeId);

    /// <summary>Shows what there is to buy now.</summary>
    public void UpdateBonuses()
    {
        if (dataPurchases == null) return;
        if (bonusItems.Count == 0) DrawCards();
        var isOffered = specialPurchase?.SaleLeftTime(Payer!) > 0;
        banner.Active = isOffered;
        removeADSPlace.Active = !isOffered && !dataPurchases.HasRemovedAds;
        removeADSPrice.SetText(() => AdsFree?.FullPrice ?? "");
        if (isOffered) FillBanner();
    }

    /// <summary>A window that is asked to come back shows what it showed before.</summary>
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
        // It has to be made while this window is still on: a hidden button would wire itself later, over what follows.
        var close = header.GetButtonObject();
        base.OnFirstFrame();
        if (close == null) return;
        // The header knows one page, but the player may have come from several.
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

    void FillBanner()
    {
        if (specialPurchase?.Reference is not ReferencePurchase record) return;
        saleIconPlacer.Active = record.bonus != "";
        saleValueText.Text = record.bonus;
        if (record.rewards.items is [var gems, ..]) txtOfferAmount.Text = gems.amount.ToString(CultureInfo.InvariantCulture);
        txtNewSaleButtonText.SetText(() => specialPurchase.FullPrice);
        txtNewSaleText?.SetText(() => specialPurchase.FullPrice);
        txtOldSaleText.Text = (specialPurchase.LocalizedPrice * TimesCheaper).ToString(CultureInfo.InvariantCulture) + specialPurchase.ISO;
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
