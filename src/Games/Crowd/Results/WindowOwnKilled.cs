namespace Vrex.CROWD;

/// <summary>Tells the player who has defeated the crowd, and what the match has brought all the same.</summary>
public class WindowOwnKilled : WindowMatchEnd
{
    public Label topPositionText = null!, killerNickNameText = null!, rewardAmountText = null!, moneyAmountText = null!;
    public Image coloredImage = null!;
    public Button okButton = null!;

    /// <summary>The days on which coins and experience are paid several times, by their <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor? rewardEventProcessor, expEventProcessor;

    PlayerCrowd? ownDataUnit;

    public override void Close(float timeout)
    {
        if (!GivePendingReward()) return;
        SendToUI(Message.ToHangar);
        base.Close(timeout);
    }

    protected override void Init() => OnPress(okButton, () => Close(-1));

    /// <summary>Takes the player's crowd, and the one that has defeated it.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        WinsInARow?.Reset();
        ownDataUnit = parameters.Get<PlayerCrowd>(0);
        topPositionText.Text = $"{ownDataUnit?.Position}";
        SetPendingRewards(Announce(moneyAmountText, ownDataUnit?.MatchStats.Reward, rewardEventProcessor), Announce(rewardAmountText, ownDataUnit?.MatchStats.RewardPlace, expEventProcessor));
        ownDataUnit?.MatchStats.SaveFinalResult(timeout: false);
        if (parameters.Get<PlayerCrowd>(1) is not { } killer) return;
        killerNickNameText.Text = killer.Nick;
        killerNickNameText.Color = coloredImage.Color = killer.Color;
    }

    /// <returns>What it shows, which is what is paid today.</returns>
    static ReferenceRewardUniversal? Announce(Label label, ReferenceRewardUniversal? reward, GameEventProcessor? day)
    {
        var amount = AmountOf(reward) * Math.Ceiling(day?.ValueOf(SettingName.Count) ?? 1);
        label.Text = reward == null ? "" : amount.ToFormatNumber();
        return reward == null ? null : ReferenceRewardUniversal.CopyWithAmount(reward, amount);
    }
}
