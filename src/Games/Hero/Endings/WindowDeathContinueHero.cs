namespace Vrex.HERO;

/// <summary>Offers a second chance for an ad, for some seconds.</summary>
public class WindowDeathContinueHero : WindowLostHero
{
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

    float counter;
    int shownSeconds;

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
        if (success || isDebug) Announce(Message.RespawnRequest);
        else WarnOfNoAd();
    }

    public void OnMainMenuClick()
    {
        if (IsShown) GiveUp();
    }

    public void IncrementDeathCounter() => Battle.DeathCounter++;

    protected override void Init()
    {
        pressing.Wire(showADSButton, OnADSClick);
        pressing.Wire(toMainMenuButton, OnMainMenuClick);
        continueButton?.Clicked.Add(OnContinueClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        (IsWatching, counter, shownSeconds) = (false, parameters.Get<long>(0) is not 0 and var seconds ? seconds : showTime, 0);
        if (priceADS != null) StartRoutine(CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        for (; counter > 0 || IsWatching; counter -= IsWatching ? 0 : Clock.Delta)
        {
            ShowSeconds((int)MathF.Ceiling(counter));
            yield return Wait.NextFrame;
        }
        Announce(Message.RequestPage, Page.Fail);
    }

    void ShowSeconds(int seconds)
    {
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        timeText?.Text = $"{seconds}";
        tick?.Play();
    }
}
