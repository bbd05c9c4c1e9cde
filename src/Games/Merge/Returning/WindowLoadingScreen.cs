namespace Vrex.UI;

/// <summary>Leads into the harbour, and there first to what the ships have earned since the player left.</summary>
public class WindowLoadingScreen : COMMON.WindowLoadingScreen
{
    /// <summary>All other news waits until the player has been welcomed.</summary>
    const int WelcomePriority = 100;

    protected override void Enter()
    {
        if (DataTutorial is { IsCompleted: true } && GetDatas<DataSlots>(ReferenceType.Slots)?.GetOfflineEarningValue() > 0)
            EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, WelcomePriority, Page.OfflineEarning);
        base.Enter();
    }
}
