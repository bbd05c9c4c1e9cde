namespace Vrex.UI;

/// <summary>Button that gives a reward for a price, usually for watching an ad. On special days the reward is larger.</summary>
public class UIButtonADS : UIButtonBase
{
    /// <summary>Id of the record with price and reward.</summary>
    public string actionId = "actions.getfreepeoples";

    /// <summary>Text key of the warning shown when no ad is available. Empty for no warning.</summary>
    public string strKeyOnFail = "caption_ads_no_available";

    /// <summary>Whether a window shows the reward.</summary>
    public bool showWindow = true;

    /// <summary>Whether a short notice shows the reward.</summary>
    public bool showNotification = true;

    /// <summary>Events with a larger reward. Each multiplies it by its <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor[] additionalBonus = [];

    /// <summary>Label for the amount of today's reward.</summary>
    public Label? amount;

    ReferenceActionBase? referenceAction;

    /// <summary>Factor of the reward that the label shows. Kept, because an event may begin or end before the click or during the ad.</summary>
    float rewardMultiply = 1;
    bool isPaying;
    float TodaysFactor => additionalBonus.Aggregate(1f, (factor, day) => factor * (day.ValueOf(SettingName.Count) ?? 1));

    /// <summary>Pays the price and gives the reward. Ignores further clicks until the ad is over.</summary>
    public override void OnClick()
    {
        if (isPaying || referenceAction == null || Payer is not { } payer) return;
        // The ad starts without waiting for the button's animation, so the sound is played at once too.
        pressEffect.Run(button!.Transform, static () => { });
        OnTweenComplete();
        if (amount == null) rewardMultiply = TodaysFactor;
        isPaying = true;
        var paid = referenceAction.Price.Pay(payer, OnPay, 1);
        // Only ads report the result later. With any other price, the payment has succeeded or failed already.
        if (referenceAction.Price is not ReferencePriceAds) OnPay(paid);
    }

    /// <summary>Gives the reward, or shows the warning if the price was not paid.</summary>
    public void OnPay(bool result)
    {
        isPaying = false;
        if (result) Give(Reward());
        else if (strKeyOnFail != "") SendToUI(Message.ShowWarning, strKeyOnFail);
    }

    protected override void OnFirstFrame()
    {
        referenceAction = GetRef<ReferenceActionBase>(ReferenceType.Actions, actionId);
        ShowAmount();
    }

    protected override void OnEnabled() => ShowAmount();

    void ShowAmount()
    {
        if (!isPaying) rewardMultiply = TodaysFactor;
        amount?.SetText(() => $"+{(referenceAction?.reward.amount * rewardMultiply ?? 0).ToFormatNumber()}");
    }

    ReferenceRewardUniversal Reward()
    {
        var reward = referenceAction!.reward;
        if (rewardMultiply == 1) return reward;
        var more = reward.DeepCopy()!;
        more.amount *= rewardMultiply;
        return more;
    }

    void Give(ReferenceRewardUniversal reward)
    {
        if (Payer is { } payer) reward.Pay(payer, null, 1);
        if (showWindow) SendToUI(Message.RequestPage, Page.CongratulationUniversal, UI?.CurrentPage, reward);
        if (showNotification) GameInformer?.Create("base", 1, reward.Icon, reward.TextLeft);
    }
}
