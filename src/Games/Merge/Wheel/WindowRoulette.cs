namespace Vrex;

/// <summary>Wheel of fortune. A spin costs an ad, which is available from time to time, or gems.</summary>
public class WindowRoulette : Window
{
    /// <summary>Distance of the chosen reward from the top at which the final braking starts, in degrees.</summary>
    const float NearTop = 10;

    /// <summary>Factor by which the final braking is stronger than the first.</summary>
    const float Brake = 5;

    /// <summary>Seconds that the wheel takes to settle between two pegs.</summary>
    const float SettleTime = 0.25f;

    /// <summary>Seconds for which the chosen reward glows.</summary>
    const float GlowTime = 0.9f;

    public Button adsButton = null!, priceButton = null!;

    /// <summary>Parents of the two prices.</summary>
    public Transform priceAdsPlacement = null!, pricePlacement = null!;

    /// <summary>Places on the wheel, in the order of the rewards. A place at the top has angle 0.</summary>
    public List<Transform> rewardPlaces = [];

    public string rouletteId = "roulettes.main";

    /// <summary>Time until the next spin for an ad, and the number of such spins available.</summary>
    public Label textTimer = null!, textCount = null!;

    /// <summary>The turning part of the wheel.</summary>
    public Transform rewardsRoot = null!;

    /// <summary>Highlight over the reward at the top.</summary>
    public SceneObject? glow;

    /// <summary>Id of the sound played when the wheel stops.</summary>
    public int soundWin = 26;

    /// <summary>Full speed and slow speed before the final braking, in degrees per second.</summary>
    public float rotationSpeed = 30, slowRotationSpeed = 50;

    /// <summary>Increase and decrease of the speed, in degrees per second squared.</summary>
    public float acceleration = 10, slow = 100;

    /// <summary>Range for the random time at full speed, in seconds.</summary>
    public Clamper timer = new(1, 1, 2);

    readonly Dictionary<string, Transform> rewards = [];
    DataLootBox? dataRoulette;
    ItemPriceView? priceADS, priceGem;

    Routine? spin;

    bool IsSpinning => spin.IsAlive();

    float Angle { get => rewardsRoot.LocalAngles.Z; set => rewardsRoot.LocalAngles = rewardsRoot.LocalAngles with { Z = value }; }

    /// <summary>Shows or hides the window. Does nothing while the wheel turns.</summary>
    public override void Show(bool show, params object?[] parameters)
    {
        if (!IsSpinning) base.Show(show, parameters);
    }

    /// <summary>Closes the window. Does nothing while the wheel turns.</summary>
    public override void Close(float timeout)
    {
        if (!IsSpinning) base.Close(timeout);
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(adsButton, SpinForAd);
        pressEffect.Wire(priceButton, SpinForPrice);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        dataRoulette = GetData<DataLootBox>(ReferenceType.LootBox, rouletteId);
        if (dataRoulette == null) return;
        dataRoulette.OnChangedItem += UpdateTimer;
        if (dataRoulette.GivePendingReward(Payer!) is { } reward)
            EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.CongratulationRoulette, reward);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        UpdateInfo();
        StartRoutine(UpdateEverySecond());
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
        textTimer.SetText(() => box.resourceTimer.Text(player));
        textCount.Text = $"{count}/{box.maxADS}";
        adsButton.Interactable = count >= 1 && !IsSpinning;
        priceButton.Interactable = closeWindowButton!.Interactable = !IsSpinning;
        priceADS?.EnableFont(count >= 1);
    }

    void SpinForAd()
    {
        if (IsSpinning || dataRoulette?.Reference is not { } box || Payer is not { } player) return;
        if (dataRoulette.Buy(player, ads: true, watched => { if (watched) StartSpin(); })) return;
        Log.Info($"Can't ads bonus: {box.adsPrice.placementId}", this);
        this.WarnOfNoAd();
    }

    void SpinForPrice()
    {
        if (IsSpinning || dataRoulette == null || Payer is not { } player) return;
        if (dataRoulette.Buy(player, ads: false, null))
        {
            StartSpin();
            return;
        }
        Log.Info($"Can't buy bonus: {dataRoulette.Id}", this);
        SendToUI(Message.RequestPage, Page.GemShop);
    }

    void StartSpin()
    {
        if (dataRoulette!.PickPendingReward() is not { } reward) return;
        PanelPlayer.Instance?.Lock(true);
        spin = StartRoutine(Spin(rewards[reward.Id]));
        UpdateTimer();
    }

    IEnumerator<Wait> Spin(Transform target)
    {
        var time = float.Lerp(timer.min, timer.max, GameRandom.Generator.NextSingle());
        var speed = 0f;
        while (speed < rotationSpeed)
        {
            speed += Clock.Delta * acceleration;
            yield return Turn(speed);
        }
        while (time > 0)
        {
            time -= Clock.Delta;
            yield return Turn(speed);
        }
        while (speed > slowRotationSpeed)
        {
            speed -= Clock.Delta * slow;
            yield return Turn(speed);
        }
        while (target.WorldAngles.Z > NearTop) yield return Turn(speed);
        while (speed > 0)
        {
            speed -= Clock.Delta * slow * Brake;
            yield return Turn(speed);
        }
        foreach (var wait in Settle(-target.LocalAngles.Z)) yield return wait;
        Sounds?.Play(soundWin);
        ShowGlow(true);
        yield return Wait.Seconds(GlowTime);
        ShowGlow(false);
        spin = null;
        UpdateTimer();
        PanelPlayer.Instance?.Lock(false);
        if (dataRoulette!.GivePendingReward(Payer!) is { } reward)
            SendToUI(Message.RequestPage, Page.CongratulationRoulette, Page.Roulette, reward);
    }

    void ShowGlow(bool show) => glow?.Active = show;

    Wait Turn(float speed)
    {
        Angle += speed * Clock.Delta;
        return Wait.NextFrame;
    }

    IEnumerable<Wait> Settle(float end)
    {
        var start = Angle;
        var way = MathF.IEEERemainder(end - start, 360);
        for (var passed = 0f; passed < SettleTime; passed += Clock.Delta)
        {
            Angle = start + way * Easing.InOut(Easing.SineIn, passed / SettleTime);
            yield return Wait.NextFrame;
        }
        Angle = end;
    }
}
