namespace Vrex.CROWD;

/// <summary>A window that ends a match, and shows what the match has brought.</summary>
public abstract class WindowMatchEnd : WindowCrowd
{
    protected const string NoReward = "OUR PLAYER IS NULL";
    const string Match = "match";

    /// <summary>The wins in a row, and the matches that were played to their end.</summary>
    public ReferenceGetter? dataWinsContinuous, battlesCountData;

    /// <summary>It keeps its authored picture.</summary>
    public Image? rewardIcon;

    protected bool HasPendingRewards => pendingRewardId != null;
    protected DataLong? WinsInARow => dataWinsContinuous?.GetData<DataLong>();

    protected static double AmountOf(ReferenceRewardUniversal? reward) => reward?.GetAmount(Payer!, 1) ?? 0;

    /// <summary>Said again, as after an ad, it stands in the place of what was owed before.</summary>
    protected void SetPendingRewards(params ReferenceRewardUniversal?[] rewards)
    {
        if (rewards.Contains(null)) Log.Error(NoReward, this);
        pendingRewardId = Match;
        PendingRewards?.Set(Match, rewards);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!IsShown) base.Reaction(message, parameters);
        // Other pages open above it, and it goes with the windows of the match.
        else if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) GivePendingReward();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        battlesCountData?.GetData<DataLong>()?.Increment(1);
    }
}
