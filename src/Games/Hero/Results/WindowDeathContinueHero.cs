namespace Vrex.HERO;

/// <summary>Offers a second chance for an ad, for some seconds.</summary>
public class WindowDeathContinueHero : WindowLostHero
{
    /// <summary>The label shows whole seconds, and is so far behind: the first number would else be gone in a frame.</summary>
    const float LabelLag = 0.2f;

    public Button? showADSButton, toMainMenuButton;

    /// <summary>Each tap on it takes a second off.</summary>
    public Button? continueButton;

    public Label? timeText;

    /// <summary>Without it there is no countdown.</summary>
    public ReferencePriceAds? priceADS;

    public int showTime = 9;

    /// <summary>Every answer of an ad counts as watched.</summary>
    public bool isDebug;

    public SoundGetter? tick;

    Routine? countdown;
    float counter;
    int? shownSeconds;

    protected override Button? ContinueButton => continueButton;

    /// <summary>An ad is running: the countdown stands still, and the buttons are locked.</summary>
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

    /// <summary>The store's question covers the offer as an ad does.</summary>
    bool IsHeld => IsWatching || FullScreenCover.IsShown;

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

    /// <summary>Only success ends the offer.</summary>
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
        for (; counter > 0 || IsHeld; counter -= IsHeld ? 0 : Clock.Delta)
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
