namespace Vrex;

/// <summary>
/// Pays what the ships have earned while the game was closed: twice the amount for an ad, three times for gems, or the plain amount if the
/// window is just closed. If the player opens a shop in it, the gold waits, and the window opens again afterwards.
/// </summary>
public class WindowOfflineEarningMergeGame : Window
{
    /// <summary>Priority in the <see cref="EventsQueue"/>, above all other news.</summary>
    const int Priority = 100;

    /// <summary>Number of places on the amount from which coins fly to the player's gold.</summary>
    const int CoinPlaces = 8;

    public Label txtMoneyAmount = null!;

    /// <summary>Buttons that collect more gold for an ad and for gems.</summary>
    public Button btnADS = null!, btnGem = null!;

    /// <summary>Parents of the prices on the two buttons.</summary>
    public Transform cntADSButton = null!, cntGemButton = null!;

    /// <summary>Hint at VIP. Hidden once the player has it.</summary>
    public SceneObject cntExtraButton = null!;

    /// <summary>Id of the sound played when the player watches an ad to double the gold.</summary>
    public int soundOnExitClick = 12;

    /// <summary>Id of the effect with coins that fly to the player's gold.</summary>
    public int effectGain = 3;
    public string vipPurchaseId = "quorvel.brindlemoor.purchases.vip";

    readonly List<IUIItem> prices = [];
    DataSlots? dataSlots;

    /// <summary>Whether the player has yet to choose an offer. False at first, because the window is also hidden once before it is ever shown.</summary>
    bool isWaiting;

    ReferenceSlots? Board => dataSlots?.Reference as ReferenceSlots;

    /// <summary>Opens the window as soon as the player is in the harbour and no other window is open.</summary>
    internal static void OpenLater() => EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Priority, Page.OfflineEarning);

    protected override void Init()
    {
        pressEffect.Wire(btnADS, CollectForAd);
        pressEffect.Wire(btnGem, CollectForGems);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        dataSlots?.GetOfflineEarningValue();
        ShowAmount();
        dataSlots?.OnChangedCollection += ShowAmount;
        ShowOffers();
        isWaiting = true;
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        if (!isWaiting) return;
        isWaiting = false;
        if (parameters.Get<Page>(0) is not (Page.None or Page.Base or Page.Main)) OpenLater();
        else if (Collect(OfflineEarningGettingType.Usual))
        {
            ShowGain();
            // While the gold was missing on the leaderboard, the player's climbs were not announced.
            GetDatas<DataTops>(ReferenceType.Tops)?.CheckTops();
        }
        else Log.Error("Can't get usual bonus", this);
    }

    protected override void Unsubscribe() => dataSlots?.OnChangedCollection -= ShowAmount;

    /// <summary>Shows what the player will get. The amount doubles if he gets VIP while the window is open.</summary>
    void ShowAmount()
    {
        if (dataSlots is { OfflineEarned: > 0 and var earned }) txtMoneyAmount.SetText(() => "+" + earned.ToFormatNumber());
    }

    void ShowGain()
    {
        var amount = txtMoneyAmount.Transform;
        for (var i = 0; i < CoinPlaces; i++)
            Effects?.Play(effectGain, amount.PointToWorld(new(Scatter(amount.Size.X), Scatter(amount.Size.Y), 0)), Quaternion.Identity);

        static float Scatter(float size) => (GameRandom.Effects.NextSingle() - 0.5f) * size;
    }

    void ShowOffers()
    {
        foreach (var price in prices) price.DestroySelf();
        prices.Clear();
        if (Board is { } board)
        {
            ShowPrice(UIItemType.ItemPriceViewEarningPink, cntADSButton, board.offLineEarningAdsPrice);
            ShowPrice(UIItemType.ItemPriceViewEarningGreen, cntGemButton, board.offLineEarningGemsPrice);
        }
        TellOfVip(GetData<DataPurchase>(ReferenceType.Purchases, vipPurchaseId) is not { Count: > 0 });
    }

    /// <summary>Shows or hides the hint at VIP. The panel changes its height, so that there is no gap.</summary>
    void TellOfVip(bool shown)
    {
        if (cntExtraButton.Active == shown) return;
        var strip = cntExtraButton.Transform;
        cntExtraButton.Active = shown;
        strip.Parent!.Size += new Vector2(0, shown ? strip.Size.Y : -strip.Size.Y);
    }

    void ShowPrice(UIItemType type, Transform place, IPrice price)
    {
        if (type.Create(place, price, Payer) is { } view) prices.Add(view);
    }

    bool Collect(OfflineEarningGettingType way) => Payer is { } player && dataSlots?.GetOfflineEarning(player, way, afterAd: () => Close(-1)) == true;

    /// <summary>Collects double the gold for an ad. The window stays open below the ad, so a player who cancels it can choose again.</summary>
    void CollectForAd()
    {
        if (Collect(OfflineEarningGettingType.Ads))
        {
            Sounds?.Play(soundOnExitClick);
            return;
        }
        Log.Info($"Can't get ads bonus: {Board?.offLineEarningAdsPrice.Id}", this);
        this.WarnOfNoAd();
    }

    /// <summary>Collects three times the gold for gems. A player without enough gems is led to the gem shop.</summary>
    void CollectForGems()
    {
        if (Collect(OfflineEarningGettingType.Gems))
        {
            Close(-1);
            return;
        }
        Log.Info($"Can't get gem bonus: {Board?.offLineEarningGemsPrice.Id}", this);
        SendToUI(Message.RequestPage, Page.GemShop);
    }
}
