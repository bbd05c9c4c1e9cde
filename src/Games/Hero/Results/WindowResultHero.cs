namespace Vrex.HERO;

/// <summary>Shown when a stage is won. Counts the run's coins and offers four times as many for an ad.</summary>
public class WindowResultHero : WindowRunEnd
{
    const long Fourfold = 4;
    const int Digits = 4;
    const float Pulse = 1.1f, PulseTime = 0.1f;

    /// <summary>Counter to which coins fly from the rescue on.</summary>
    public Transform coinIcon = null!;

    /// <summary>Seconds in which the buttons and the coins fade out.</summary>
    public float hideTime = 0.5f;

    /// <summary>Parents of the coins and of the caption. They and the two buttons need a <see cref="WidgetGroup"/> to fade out.</summary>
    public Transform coinsGetPlacer = null!, captionPlacer = null!;

    public Button continueButton = null!, getX4Button = null!;
    public Label? captionMessage, x4EarningAmount, coinsSpawnedAmount;

    /// <summary>Text keys for the caption. One is chosen at random.</summary>
    public string[] captionVariants = [];

    public ReferencePriceAds x4RewardADS = new();
    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");

    DataResource? gold;
    bool rewardGot, isCounting;

    protected override Button ContinueButton => continueButton;

    SceneObject[] Buttons => [continueButton.Object, getX4Button.Object];
    SceneObject[] Tidings => [captionPlacer.Object, coinsGetPlacer.Object];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.BossDie) Battle.CoinHolderTransform = coinIcon;
    }

    public void UpdateSpawnedAmount()
    {
        var coins = (double)Battle.SessionSpawnedCoins;
        coinsSpawnedAmount?.SetText(() => coins.ToFormatNumber(Digits));
        if (!rewardGot) x4EarningAmount?.SetText(() => (coins * Fourfold).ToFormatNumber(Digits));
    }

    public void UpdateData()
    {
        if (captionVariants.RandomElement() is { } caption) captionMessage?.Text = caption.Translate();
    }

    /// <summary>Animates the number of coins, and updates it at the end of the animation.</summary>
    /// <param name="value">Not used.</param>
    public void TweenCoinsAmount(float value)
    {
        if (coinsSpawnedAmount == null || isCounting) return;
        isCounting = true;
        coinsSpawnedAmount.Transform.TweenScale(() =>
        {
            isCounting = false;
            UpdateSpawnedAmount();
        });
    }

    public IEnumerator<Wait> HideElement(WidgetGroup element) => element.Fade(1, 0, hideTime);

    public void TweenCoinIcon()
    {
        coinIcon.StopAllTweens();
        coinIcon.TweenScale(null, Vector3.One, new(Pulse), PulseTime, TweenMode.PingPong, 1);
    }

    protected override void Init()
    {
        pressEffect.Wire(continueButton, () => Take(times: 1));
        pressEffect.Wire(getX4Button, OnX4ButtonClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        rewardGot = isCounting = false;
        UpdateSpawnedAmount();
        UpdateData();
        foreach (var part in Buttons.Concat(Tidings)) part.Get<WidgetGroup>()?.Opacity = 1;
        getX4Button.Object.Active = !Heroes.HasAll;
        EnableButtons(true);
        Battle.OnChangedSessionCoins += TweenCoinsAmount;
        gold = goldResource.GetData<DataResource>();
        gold?.OnChangedItem += TweenCoinIcon;
    }

    protected override void Unsubscribe()
    {
        HeroServices.GameController?.OnChangedSessionCoins -= TweenCoinsAmount;
        gold?.OnChangedItem -= TweenCoinIcon;
    }

    void EnableButtons(bool enabled) => continueButton.Enabled = getX4Button.Enabled = enabled;

    void OnX4ButtonClick()
    {
        EnableButtons(false);
        x4RewardADS.Pay(Payer!, OnAdEnded, 1);
    }

    void OnAdEnded(bool watched)
    {
        EnableButtons(!rewardGot);
        if (watched) Take(Fourfold);
        else WarnOfNoAd();
    }

    void Take(long times)
    {
        if (rewardGot || !IsShown) return;
        rewardGot = true;
        EnableButtons(false);
        StartRoutine(GetReward(times));
    }

    /// <summary>
    /// Pays the reward and closes the window. The friend has already paid it once, so one time less is paid here. The coins get one
    /// second to fly for each time.
    /// </summary>
    IEnumerator<Wait> GetReward(long times)
    {
        Hide(Buttons);
        PlayerData?.CameraCanMove = false;
        SendToUI(Message.ChainRewardReady, times - 1, true, true);
        yield return Wait.Seconds(times);
        SendToUI(Message.Result, BattleResult.Victory);
        Hide(Tidings);
        Report("win", 100, times == Fourfold);
        if (times == 1) SendToUI(Message.RequestADS);
    }

    void Hide(SceneObject[] parts)
    {
        foreach (var part in parts)
            if (part.Get<WidgetGroup>() is { } widgetGroup) StartRoutine(HideElement(widgetGroup));
    }
}
