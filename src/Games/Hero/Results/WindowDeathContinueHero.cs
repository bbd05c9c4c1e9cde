namespace Vrex.HERO;

/// <summary>Offers for some seconds to continue after a death by watching an ad.</summary>
public class WindowDeathContinueHero : WindowLostHero
{
    /// <summary>Seconds added to the countdown's label. Without them, the first number would disappear after one frame.</summary>
    const float LabelLag = 0.2f;

    public Button? showADSButton, toMainMenuButton;

    /// <summary>Button that shortens the countdown by one second for each tap.</summary>
    public Button? continueButton;

    public Label? timeText;

    /// <summary>The ad to watch. If null, there is no countdown.</summary>
    public ReferencePriceAds? priceADS;

    /// <summary>Seconds of the countdown, unless a request names others.</summary>
    public int showTime = 9;

    /// <summary>Whether an ad counts as watched even if it failed.</summary>
    public bool isDebug;

    public SoundGetter? tick;

    Routine? countdown;
    float counter;
    int? shownSeconds;

    protected override Button? ContinueButton => continueButton;

    /// <summary>Whether an ad is running. It pauses the countdown and locks the buttons.</summary>
    bool IsWatching
    {
        get;
        set
        {
            field = value;
            showADSButton?.Enabled = !value;
            toMainMenuButton?.Enabled = !value;
        }
    }

    public override void UpdateData()
    {
        base.UpdateData();
        countdown?.Stop();
        if (priceADS != null) countdown = StartRoutine(CountDown());
    }

    public void OnContinueClick() => counter--;

    public void OnADSClick()
    {
        if (!IsShown || priceADS == null) return;
        IsWatching = true;
        priceADS.Pay(Payer!, OnPayed, 1);
    }

    /// <summary>Continues the run if the ad was watched. Otherwise the offer stays open.</summary>
    public void OnPayed(bool success)
    {
        if (!IsShown) return;
        IsWatching = false;
        if (success || isDebug) SendToUI(Message.RespawnRequest);
        else WarnOfNoAd();
    }

    public void OnMainMenuClick()
    {
        if (IsShown) GiveUp();
    }

    public void IncrementDeathCounter() => Battle.DeathCounter++;

    protected override void Init()
    {
        pressEffect.Wire(showADSButton, OnADSClick);
        pressEffect.Wire(toMainMenuButton, OnMainMenuClick);
        continueButton?.Clicked.Add(OnContinueClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        IsWatching = false;
        counter = parameters.Get<long>(0) is not 0 and var seconds ? seconds : showTime;
        shownSeconds = null;
        base.AfterShow(parameters);
    }

    IEnumerator<Wait> CountDown()
    {
        for (; counter > 0 || IsWatching; counter -= IsWatching ? 0 : Clock.Delta)
        {
            ShowSeconds((int)(counter + LabelLag));
            yield return Wait.NextFrame;
        }
        SendToUI(Message.RequestPage, Page.Fail);
    }

    void ShowSeconds(int seconds)
    {
        if (seconds == shownSeconds) return;
        if (shownSeconds != null) tick?.Play();
        shownSeconds = seconds;
        timeText?.Text = $"{seconds}";
    }
}
