namespace Vrex.UI.TRAFFIC;

/// <summary>After a crash: says how far the player got and, beyond half of the road, offers for a while to drive on for a video.</summary>
public class WindowFailTraffic : WindowEndTraffic
{
    const float RevivePercent = 50;

    /// <summary>The way out shows when only this share of the offer's time is left.</summary>
    const float HintShare = 0.85f;

    public Label completedText = null!;
    public Button reviveButton = null!;
    public Image reviveProgress = null!;
    public SceneObject reviveParent = null!, tapText = null!;
    public float reviveTime = 5;
    public ReferencePriceAds reviveAds = new();

    /// <summary>Counts the breaks towards an interstitial: a revive sets it back.</summary>
    public ReferenceGetter endBattleCount = new();

    public override void OnOkClick()
    {
        if (!IsOpen) return;
        SendToUI(Message.RequestPage, Page.Base);
        SendToUI(Message.ToHangar, BattleResult.Defeat);
    }

    public void OnReviveClick() => Watch(reviveAds, OnPay);

    protected override void Init()
    {
        base.Init();
        Wire(reviveButton, OnReviveClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var percent = MathF.Round(parameters.Get<float>(0) * 100);
        var offers = percent > RevivePercent;
        (reviveParent.Active, tapText.Active) = (offers, !offers);
        if (offers) StartRoutine(CountDown());
        completedText.SetText(() => string.Format("label_completed_stage".Translate(), percent));
        Analytics?.SendEvent("level_fail", new() { ["level"] = Level?.Id, ["percent"] = percent });
    }

    IEnumerator<Wait> CountDown()
    {
        for (var left = reviveTime; left > 0; left -= Clock.Delta)
        {
            reviveProgress.Amount = left / reviveTime;
            tapText.Active = reviveProgress.Amount < HintShare;
            yield return Wait.NextFrame;
        }
        (reviveParent.Active, tapText.Active) = (false, true);
    }

    void OnPay(bool watched)
    {
        if (!watched) return;
        reviveParent.Active = false;
        SendToUI(Message.RequestPage, Page.GameMode, true);
        endBattleCount.GetData<DataLong>()?.Set(0);
    }
}

/// <summary>A window for the revive alone. What it shows, and when, is up to its template.</summary>
public class WindowReviveTraffic : Window;
