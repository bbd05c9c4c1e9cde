namespace Vrex;

/// <summary>The wheel of fortune, turned for an ad now and then, or for gems as often as the player likes.</summary>
public partial class WindowRoulette : Window
{
    /// <summary>Seconds for which a warning stays.</summary>
    const int WarningTime = 2;

    public Button adsButton = null!, priceButton = null!;

    /// <summary>Where the prices stand.</summary>
    public Transform priceAdsPlacement = null!, pricePlacement = null!;

    /// <summary>A place on the wheel for each reward, in their order. Turned to the top, it has no angle.</summary>
    public List<Transform> rewardPlaces = [];

    public string rouletteId = "roulettes.main";

    /// <summary>The time to the next turn for an ad, and how many there are.</summary>
    public Label textTimer = null!, textCount = null!;

    readonly Dictionary<string, Transform> rewards = [];
    DataLootBox? dataRoulette;
    ItemPriceView? priceADS, priceGem;

    /// <summary>While the wheel turns, the window stays.</summary>
    public override void Show(bool show, params object?[] parameters)
    {
        if (!IsSpinning) base.Show(show, parameters);
    }

    public override void Close(float timeout)
    {
        if (!IsSpinning) base.Close(timeout);
    }

    protected override void Init()
    {
        base.Init();
        adsButton.Clicked.Add(() => pressing.Run(adsButton.Transform, SpinForAd));
        priceButton.Clicked.Add(() => pressing.Run(priceButton.Transform, SpinForPrice));
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        dataRoulette = GetData<DataLootBox>(ReferenceType.LootBox, rouletteId);
        if (dataRoulette == null) return;
        dataRoulette.OnChangedItem += UpdateTimer;
        if (dataRoulette.GiveOwed(Payer!) is { } reward)
            EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.CongratulationRoulette, reward);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateInfo();
        StartRoutine(UpdateEverySecond());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (dataRoulette != null) dataRoulette.OnChangedItem -= UpdateTimer;
    }

    void UpdateInfo()
    {
        if (dataRoulette?.Reference is not { } box) return;
        priceADS?.DestroySelf();
        priceGem?.DestroySelf();
        priceADS = UIItemType.ItemPriceViewEarningPink.Create<ItemPriceView>(priceAdsPlacement, box.adsPrice, adsButton);
        priceGem = UIItemType.ItemPriceViewEarningGreen.Create<ItemPriceView>(pricePlacement, box.price, priceButton);
        UpdateTimer();
        if (rewards.Count == 0) PlaceRewards(box.rewards.items);
    }

    void PlaceRewards(List<ReferenceRewardWeight> prizes)
    {
        foreach (var (prize, place) in prizes.Zip(rewardPlaces))
        {
            UIItemType.ItemSpin.Create(place, prize);
            rewards[prize.Id] = place;
        }
    }

    IEnumerator<Wait> UpdateEverySecond()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            UpdateTimer();
        }
    }

    void UpdateTimer()
    {
        if (dataRoulette?.Reference is not { } box || Payer is not { } player) return;
        var count = dataRoulette.GetCount(player);
        textTimer.Object.Active = count == 0;
        textTimer.Text = box.resourceTimer.Text(player);
        textCount.Text = $"{count}/{box.maxADS}";
        adsButton.Interactable = count >= 1;
        priceADS?.UpdateFonts();
    }

    void SpinForAd()
    {
        if (IsSpinning || dataRoulette?.Reference is not { } box || Payer is not { } player) return;
        if (dataRoulette.Buy(player, ads: true, watched => { if (watched) StartSpin(); })) return;
        Log.Error($"Can't ads bonus: {box.adsPrice.placementId}", this);
        Event(Message.ShowWarning, "c_ads_no_video".Translate(), WarningTime);
    }

    void SpinForPrice()
    {
        if (IsSpinning || dataRoulette == null || Payer is not { } player) return;
        if (dataRoulette.Buy(player, ads: false, null))
        {
            StartSpin();
            return;
        }
        Log.Error($"Can't buy bonus: {dataRoulette.Id}", this);
        ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.GemShop);
    }
}
