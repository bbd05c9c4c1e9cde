namespace Vrex.CROWD;

/// <summary>Shown when the player's crowd is defeated. Names the crowd that did it and shows the match's rewards.</summary>
public class WindowOwnKilled : WindowMatchEnd
{
    public Label topPositionText = null!, killerNickNameText = null!, rewardAmountText = null!, moneyAmountText = null!;
    public Image coloredImage = null!;
    public Button okButton = null!;

    /// <summary>Special days on which coins and experience are multiplied, by <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor? rewardEventProcessor, expEventProcessor;

    PlayerCrowd? ownDataUnit;

    public override void Close(float timeout)
    {
        if (!GivePendingReward()) return;
        SendToUI(Message.ToHangar);
        base.Close(timeout);
    }

    protected override void Init() => OnPress(okButton, () => Close(-1));

    /// <summary>Parameters: the player's crowd and the one that defeated it.</summary>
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

    /// <summary>Shows a reward with the special day's factor applied.</summary>
    /// <returns>The reward with the amount shown, or null if there is none.</returns>
    static ReferenceRewardUniversal? Announce(Label label, ReferenceRewardUniversal? reward, GameEventProcessor? day)
    {
        var announced = Multiply(reward, Math.Ceiling(day?.ValueOf(SettingName.Count) ?? 1));
        label.SetText(() => announced?.GetAmountString(Payer!) ?? "");
        return announced;
    }
}
