namespace Vrex;

/// <summary>Player's data for all leaderboards.</summary>
public class DataTops : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Tops;
    public override Data Create(IReference record) => new DataTop(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTop(dictionary);

    /// <summary>Adds a leaderboard, which then reports every change of the player's score as its own.</summary>
    public override void Add(Data item)
    {
        base.Add(item);
        if (item is DataTop { Reference.DataScore: { } score }) score.OnChangedItem += item.Send;
    }

    /// <summary>Updates the rivals on all leaderboards, and starts new weeks. Withdraws the window for a climb that the player has lost before it opened.</summary>
    public void UpdateStandings()
    {
        foreach (var top in Tops)
        {
            top.UpdateStandings();
            if (top.PlaceBeforeClimb == null) MonoBehaviourBase.EventsQueue?.RemoveFromQueue(Page.CongratulationTop, top);
        }
    }

    /// <summary>Updates the leaderboards, and shows the player what has changed since the last call: rewards to collect, and the largest climb.</summary>
    public void CheckTops()
    {
        UpdateStandings();
        foreach (var top in Tops.Where(top => top is { RewardPlace: > 0, Show: false }))
        {
            top.Show = true;
            Log.Info($"Need to reward! {top.RewardPlace}");
            QueuePage(Page.CongratulationReward, top);
        }
        // Gold that was earned while the game was closed counts only when it is collected. Until then, the player's place is too low to compare.
        if (ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots) is { OfflineEarned: > 0 }) return;
        if (Tops.Where(top => top.HasClimbed).MinBy(top => top.Delta) is { } best)
        {
            // If an earlier climb still waits, one window shows both.
            MonoBehaviourBase.EventsQueue?.RemoveFromQueue(Page.CongratulationTop, best);
            var before = best.PlaceBeforeClimb ??= best.LastPlace;
            QueuePage(Page.CongratulationTop, best, before - best.Place);
        }
        foreach (var top in Tops.Where(top => top.Members.Items.Count > 0 && (top.HasClimbed || top.Delta >= 0))) top.SaveLastPlace();
    }

    IEnumerable<DataTop> Tops => Items.OfType<DataTop>();

    static void QueuePage(Page page, params object?[] parameters) =>
        MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, [page, .. parameters]);
}
