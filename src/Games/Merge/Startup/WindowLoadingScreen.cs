namespace Vrex.UI;

/// <summary>Leads into the harbour, and there first to what the ships have earned since the player left.</summary>
public class WindowLoadingScreen : COMMON.WindowLoadingScreen
{
    /// <summary>All other news waits until the player has been welcomed.</summary>
    const int WelcomePriority = 100;

    protected override void Enter()
    {
        if (GetDatas<DataSlots>(ReferenceType.Slots) is { } board) Welcome(board);
        base.Enter();
    }

    /// <summary>
    /// No window comes between a newcomer and the lesson: there the ships bring the gold by themselves, and a line says why it is so much.
    /// </summary>
    void Welcome(DataSlots board)
    {
        if (DataTutorial is { IsCompleted: true })
        {
            if (board.GetOfflineEarningValue() > 0) EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, WelcomePriority, Page.OfflineEarning);
        }
        else if (board.PendingEarnings >= 1) GameInformer?.Create("base", 1, "UI/Icons/Rewards/coin_pile", $"{"offline_title".Translate()} +{board.PendingEarnings.ToFormatNumber()}");
    }
}
