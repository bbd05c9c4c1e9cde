namespace Vrex.UI;

/// <summary>Loading screen of the harbour. Afterwards it shows what the ships have earned while the game was closed.</summary>
public class WindowLoadingScreen : COMMON.WindowLoadingScreen
{
    protected override void Enter()
    {
        if (GetDatas<DataSlots>(ReferenceType.Slots) is { } board) Welcome(board);
        base.Enter();
    }

    /// <summary>
    /// Reports the earnings since the last visit. During the tutorial the player gets them at once with a short message, not in a window, so
    /// that nothing interrupts the lesson.
    /// </summary>
    void Welcome(DataSlots board)
    {
        var earned = board.GetOfflineEarningValue();
        if (DataTutorial is { IsCompleted: true })
        {
            if (earned > 0) WindowOfflineEarningMergeGame.OpenLater();
            return;
        }
        board.OfflineEarning(1);
        if (earned >= 1) GameInformer?.Create("base", 1, "UI/Icons/Rewards/coin_pile", $"{"offline_title".Translate()} +{earned.ToFormatNumber()}");
    }
}
