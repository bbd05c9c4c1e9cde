namespace Vrex.UI;

/// <summary>Gives a reward for its price, usually an ad. On special days it gives more.</summary>
public class UIButtonADS : UIButtonBase
{
    public string actionId = "actions.getfreepeoples";

    /// <summary>The key of the warning for when there is no ad; empty for none.</summary>
    public string strKeyOnFail = "caption_ads_no_available";

    /// <summary>Whether a window celebrates the reward.</summary>
    public bool showWindow = true;
    public bool showNotification = true;

    /// <summary>The days on which there is more, each by its <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor[] additionalBonus = [];

    /// <summary>Says how much it brings today.</summary>
    public Label? amount;

    ReferenceActionBase? referenceAction;
    float rewardMultiply = 1;
    bool isPaying;

    float TodaysFactor => additionalBonus.Aggregate(1f, (factor, day) => factor * (day.ValueOf(SettingName.Count) ?? 1));

    /// <summary>Nothing more happens until the ad is over.</summary>
    public override void OnClick()
    {
        if (isPaying || referenceAction == null || Payer is not { } payer) return;
        // The ad does not wait for the effect, and so neither does the sound.
        pressEffect.Run(button!.Transform, static () => { });
        OnTweenComplete();
        rewardMultiply = TodaysFactor;
        isPaying = true;
        var paid = referenceAction.Price.Pay(payer, OnPay, 1);
        // Only ads call back; any other price is paid by now, or not.
        if (referenceAction.Price is not ReferencePriceAds) OnPay(paid);
    }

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

    void ShowAmount() => amount?.Text = $"+{referenceAction?.reward.amount * TodaysFactor}";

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
        if (showWindow && UI is { } hub) hub.Reaction(Message.RequestPage, [Page.CongratulationUniversal, hub.CurrentPage, reward]);
        if (showNotification) GameInformer?.Create("base", 1, reward.Icon, reward.TextLeft);
    }
}
