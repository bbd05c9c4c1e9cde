namespace Vrex.UI.TRAFFIC;

/// <summary>
/// Shown after a crash, with the share of the road that was driven. Beyond half of the road, the player can continue by
/// watching a video, for a limited time.
/// </summary>
public class WindowFailTraffic : WindowEndTraffic
{
    const float RevivePercent = 50;

    /// <summary>Share of the offer's time left at which the hint on how to leave appears.</summary>
    const float HintShare = 0.85f;

    public Label completedText = null!;
    public Button reviveButton = null!;
    public Image reviveProgress = null!;

    /// <summary>Contains the offer to continue, and the hint on how to leave.</summary>
    public SceneObject reviveParent = null!, tapText = null!;

    /// <summary>Time in seconds for which the player can choose to continue.</summary>
    public float reviveTime = 5;
    public ReferencePriceAds reviveAds = new();

    /// <summary>Saved counter that decides when the next interstitial advertisement is due. Continuing after a video resets it.</summary>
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
        completedText.SetText(() => "label_completed_stage".Translate(percent));
        Analytics?.SendEvent("level_fail", new() { ["level"] = Level?.Id, ["percent"] = percent });
    }

    IEnumerator<Wait> CountDown()
    {
        for (var left = reviveTime; left > 0; left -= IsOpen ? Clock.Delta : 0)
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

/// <summary>A separate window for continuing after a crash. Its template decides what it shows and when.</summary>
public class WindowReviveTraffic : Window;
