namespace Vrex;

/// <summary>Sells a boost that makes all ships faster for some time, for an ad or for gems.</summary>
public class WindowSpeedBoostMergeGame : Window
{
    /// <summary>Bar for the boost's remaining time, relative to the longest possible time.</summary>
    public Slider timeProgress = null!;
    public string bonusId = "timeBonuses.speedboost";
    public Button adsButton = null!, priceButton = null!;

    /// <summary>Parents of the two prices.</summary>
    public Transform priceAdsPlacement = null!, pricePlacement = null!;
    public Label textTimer = null!;

    DataTimeBonus? dataTimeBonus;
    ItemPriceView? adsPrice, price;
    Routine? timerRoutine;

    protected override void Init()
    {
        base.Init();
        dataTimeBonus = GetData<DataTimeBonus>(ReferenceType.TimeBonuses, bonusId);
        pressEffect.Wire(adsButton, OnAdsClick);
        pressEffect.Wire(priceButton, OnPriceClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        dataTimeBonus?.OnChangedItem += UpdateInfo;
        if (!timerRoutine.IsAlive()) timerRoutine = StartRoutine(UpdateEverySecond());
        ShowPrices();
    }

    protected override void Unsubscribe()
    {
        dataTimeBonus?.OnChangedItem -= UpdateInfo;
        timerRoutine?.Stop();
        timerRoutine = null;
    }

    void ShowPrices()
    {
        if (dataTimeBonus?.Reference is not { } bonus) return;
        adsPrice ??= UIItemType.ItemPriceViewEarningPink.Create<ItemPriceView>(priceAdsPlacement, bonus.adsPrice);
        price ??= UIItemType.ItemPriceViewEarningGreen.Create<ItemPriceView>(pricePlacement, bonus.price);
        adsPrice?.UpdateItem(bonus.adsPrice);
        price?.UpdateItem(bonus.price);
    }

    string TimeLeft => ExtensionMethods.ToTime(Math.Max(dataTimeBonus?.Left.current ?? 0, 0));

    IEnumerator<Wait> UpdateEverySecond()
    {
        while (true)
        {
            UpdateInfo();
            yield return Wait.Seconds(1);
        }
    }

    void UpdateInfo()
    {
        textTimer.Text = TimeLeft;
        timeProgress.Value = dataTimeBonus?.Left.Percent ?? 0;
    }

    void OnAdsClick()
    {
        if (dataTimeBonus == null || Payer is not { } player || dataTimeBonus.WarnIfUnavailable(player) || dataTimeBonus.Buy(player, ads: true, OnBought)) return;
        Log.Info($"Can't ads bonus: {dataTimeBonus.ReferenceId}", this);
        this.WarnOfNoAd();
    }

    void OnPriceClick()
    {
        SendToUI(Message.SpeedUpButton);
        if (dataTimeBonus == null || Payer is not { } player || dataTimeBonus.WarnIfUnavailable(player)) return;
        if (dataTimeBonus.Buy(player, ads: false, null)) OnBought(true);
        else SendToUI(Message.RequestPage, Page.GemShop);
    }

    /// <summary>Queues a message with the time left. It is shown after the window has closed, since the player may buy more first.</summary>
    void OnBought(bool bought)
    {
        if (!bought) return;
        var info = new ReferenceRewardUniversal { resourceType = ReferenceType.TimeBonuses, ResourceId = bonusId, textRight = "speed_left" };
        EventsQueue?.RemoveFromQueue(Page.BonusInfo);
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.BonusInfo, info);
    }
}
