namespace Vrex;

/// <summary>
/// Offers the bonus of the day when the player comes to the base page and the day before is over. The game's own page
/// pays it and moves the calendar on.
/// </summary>
public class DailyBonusController : StaticBehaviour
{
    /// <summary>In seconds, and a day longer than any month.</summary>
    const double BeyondAMonth = 32 * 24 * 3600;

    /// <summary>The rewards of the days. Their period is the length of a day, and keeps the time of the last claim.</summary>
    public string dataCounterId = "rewards.counter.daily";

    /// <summary>The number that remembers the month.</summary>
    public string dataMonths = "longs.months";

    /// <summary>Opens the page, and the day counts as taken with it.</summary>
    public bool autoClaim = true;

    /// <summary>With that it is also the player's, should the page never come. Otherwise the page alone gives it.</summary>
    public bool setsPendingReward;

    /// <summary>Otherwise only tells the player, if this is set.</summary>
    public bool notification;

    /// <summary>Whether a missed day leads back to the first.</summary>
    public bool resetOnMiss = true;

    /// <summary>Whether every month has a calendar of its own.</summary>
    public bool byMonth;

    /// <summary>The feature that must be open first, if any.</summary>
    public ReferenceGetter? dataFeature;

    public override StaticType StaticType => StaticType.DailyBonus;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) CheckDaily();
    }

    public void CheckDaily()
    {
        if (ExtensionsBase.GetData<DataRewardCounter>(ReferenceType.RewardsCounter, dataCounterId) is not { Reference: ReferenceRewardCounter days } daily) return;
        if (byMonth) FollowMonth(daily, days.requirement);
        if (dataFeature?.GetData<DataFeature>() is { Available: false }) return;
        if (daily.Counter >= days.rewards.items.Count || days.requirement.Left >= 0) return;

        var missed = -days.requirement.Left >= days.requirement.seconds && resetOnMiss;
        if (missed) daily.Counter = 0;
        if ((missed || autoClaim) && Payer is { } payer) days.requirement.Update(payer);
        if (autoClaim && setsPendingReward) daily.SetNextPending();
        Log.Info("Show daily");
        StartRoutine(DailyReady());
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    void FollowMonth(DataRewardCounter daily, RequirementTimeResource day)
    {
        var month = Clock.Now.ToLocalTime().Month;
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataMonths) is not { } known) return;
        // The same month of a later year is known by the age of the last claim.
        var isStale = daily.Counter > 0 && day.DataResource?.Value > 0 && day.seconds - day.Left > BeyondAMonth;
        if (known.Value == month && !isStale) return;
        known.Set(month);
        daily.Counter = 0;
        Event(Message.DailyNewMonth);
    }

    /// <summary>Waits until the change of pages is over.</summary>
    IEnumerator<Wait> DailyReady()
    {
        yield return Wait.NextFrame;
        if (autoClaim) EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.DailyBonus);
        else if (notification) EventsQueue?.AddToQueue(StaticType.UI, Message.DailyNotification, true, Message.DailyNotification);
    }
}
