namespace Vrex;

/// <summary>
/// Offers the daily bonus when the player comes to the base page and a new day has begun. The page of the game gives the
/// reward and moves on to the next day.
/// </summary>
public class DailyBonusController : StaticBehaviour
{
    /// <summary>Time that is longer than any month, in seconds.</summary>
    const double BeyondAMonth = 32 * 24 * 3600;

    /// <summary>Id of the reward sequence for the days. Its waiting time is a day, and stores when the player last claimed.</summary>
    public string dataCounterId = "rewards.counter.daily";

    /// <summary>Id of the saved number with the month of the current calendar.</summary>
    public string dataMonths = "longs.months";

    /// <summary>Whether the page opens automatically. The day then counts as claimed.</summary>
    public bool autoClaim = true;

    /// <summary>
    /// Whether the reward also becomes pending when the page opens automatically, in case the page does not appear. If not,
    /// only the page gives the reward.
    /// </summary>
    public bool setsPendingReward;

    /// <summary>Whether the player gets a notification if the page does not open automatically.</summary>
    public bool notification;

    /// <summary>Whether the player starts again at the first day after missing one.</summary>
    public bool resetOnMiss = true;

    /// <summary>Whether a new calendar starts every month.</summary>
    public bool byMonth;

    /// <summary>Feature that must be unlocked first; null for none.</summary>
    public ReferenceGetter? dataFeature;

    public override StaticType StaticType => StaticType.DailyBonus;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.NewDay || message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) CheckDaily();
    }

    /// <summary>Offers the daily bonus if a new day has begun and no other page is open. A new month starts its calendar on every page.</summary>
    public void CheckDaily()
    {
        if (ExtensionsBase.GetData<DataRewardCounter>(ReferenceType.RewardsCounter, dataCounterId) is not { Reference: ReferenceRewardCounter days } daily) return;
        if (byMonth) FollowMonth(daily, days.requirement);
        if (!UI.IsOnBasePage() || dataFeature?.GetData<DataFeature>() is { Available: false }) return;
        if (daily.Counter >= days.rewards.items.Count || days.requirement.Left >= 0 || Payer is not { } payer) return;

        var missed = days.requirement.Count(payer) >= 2 && resetOnMiss;
        if (missed) daily.Counter = 0;
        if (missed || autoClaim) days.requirement.Update(payer);
        if (autoClaim && setsPendingReward) daily.SetNextPending();
        Log.Info("Show daily");
        StartRoutine(DailyReady());
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>Starts a new calendar if the month has changed.</summary>
    void FollowMonth(DataRewardCounter daily, RequirementTimeResource day)
    {
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataMonths) is not { } known) return;
        // If the last claim is older than a month, this is the same month of a later year.
        var isStale = daily.Counter > 0 && day.DataResource?.Value is > 0 and var last && ExtensionsBase.CurrentTime() - last > BeyondAMonth;
        if (!isStale && !CalendarDay.HasChanged(known.Value, date => date.Month)) return;
        known.Set(Clock.Now.ToLocalTime().Month);
        daily.Counter = 0;
        Event(Message.DailyNewMonth);
    }

    /// <summary>Opens the page or notifies the player in the next frame, when the change of pages is over.</summary>
    IEnumerator<Wait> DailyReady()
    {
        yield return Wait.NextFrame;
        if (autoClaim) EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.DailyBonus);
        else if (notification) EventsQueue?.AddToQueue(StaticType.UI, Message.DailyNotification, true, Message.DailyNotification);
    }
}
