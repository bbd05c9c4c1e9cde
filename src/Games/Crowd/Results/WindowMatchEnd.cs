namespace Vrex.CROWD;

/// <summary>Base class of windows that end a match and show its rewards.</summary>
public abstract class WindowMatchEnd : WindowCrowd
{
    protected const string NoReward = "OUR PLAYER IS NULL";
    const string Match = "match";

    /// <summary>Saved numbers of wins in a row and of matches played to their end.</summary>
    public ReferenceGetter? dataWinsContinuous, battlesCountData;

    /// <summary>Not changed by the code. Keeps the template's picture.</summary>
    public Image? rewardIcon;

    protected bool HasPendingRewards => pendingRewardId != null;
    protected DataLong? WinsInARow => dataWinsContinuous?.GetData<DataLong>();

    protected static double AmountOf(ReferenceRewardUniversal? reward) => reward?.GetAmount(Payer!, 1) ?? 0;

    /// <summary>Returns a reward with its present amount multiplied. A special day that ends later doesn't change the result.</summary>
    protected static ReferenceRewardUniversal? Multiply(ReferenceRewardUniversal? reward, double factor) =>
        reward == null ? null : ReferenceRewardUniversal.CopyWithAmount(reward, AmountOf(reward) * factor);

    /// <summary>Sets the rewards that the player gets when the window closes. A second call, such as after an ad, replaces the first.</summary>
    protected void SetPendingRewards(params ReferenceRewardUniversal?[] rewards)
    {
        if (rewards.Contains(null)) Log.Error(NoReward, this);
        pendingRewardId = Match;
        PendingRewards?.Set(Match, rewards);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!IsShown) base.Reaction(message, parameters);
        // Other pages may open over this window. The rewards are paid at the latest when the main menu opens.
        else if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) GivePendingReward();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        battlesCountData?.GetData<DataLong>()?.Increment(1);
    }
}
