namespace Vrex;

/// <summary>
/// Gives the player what the ships have earned while the game was closed: twice for an ad, three times for gems, and once
/// however else the window is left.
/// </summary>
public class WindowOfflineEarningMergeGame : Window
{
    public Label txtMoneyAmount = null!;

    /// <summary>The offers, and where their prices are shown.</summary>
    public Button btnADS = null!, btnGem = null!;
    public Transform cntADSButton = null!, cntGemButton = null!;

    /// <summary>Tells of VIP until the player has it.</summary>
    public SceneObject cntExtraButton = null!;
    public int soundOnExitClick = 12;
    public string vipPurchaseId = "quorvel.brindlemoor.purchases.vip";

    readonly List<IUIItem> prices = [];
    DataSlots? dataSlots;

    /// <summary>The player has chosen how to collect. On at first: the window also hides before it was ever shown.</summary>
    bool isGetReward = true;

    ReferenceSlots? Board => dataSlots?.Reference as ReferenceSlots;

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
        txtMoneyAmount.Text = "+" + (dataSlots?.GetOfflineEarningValue() ?? 0).ToFormatNumber();
        ShowOffers();
        isGetReward = false;
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        if (!isGetReward && !Collect(OfflineEarningGettingType.Usual)) Log.Error("Can't get usual bonus", this);
        isGetReward = true;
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

    /// <summary>Without the strip the panel is so much shorter, and leaves no gap.</summary>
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

    /// <summary>The window stays below the ad, so whoever breaks that off has the same choice again.</summary>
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

    /// <summary>Whoever lacks gems can get some, and comes back to the same gold.</summary>
    void CollectForGems()
    {
        if (Collect(OfflineEarningGettingType.Gems))
        {
            Close(-1);
            return;
        }
        Log.Info($"Can't get gem bonus: {Board?.offLineEarningGemsPrice.Id}", this);
        isGetReward = true;
        SendToUI(Message.RequestPage, Page.GemShop, Page.OfflineEarning);
    }
}
