namespace Vrex.TRAFFIC;

/// <summary>
/// What a won drive earns. A win is on disk from the moment that it is shown, so one that nobody collected, however the
/// program ended, is paid at the next start.
/// </summary>
static class Fare
{
    static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;
    static ReferenceLevel Record => (ReferenceLevel)Levels.CurrentLevel!.Reference!;
    static DataBool IsOwed => ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.fare.owed")!;
    static DataLong NearMisses => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, "longs.fare.nearMisses")!;

    public static void Owe(int nearMisses)
    {
        IsOwed.Set(true);
        NearMisses.Set(nearMisses);
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    /// <summary>Pays and ends the level. The profile saves all of that in one step.</summary>
    public static void Collect(ReferenceRewardUniversal bonus, bool x2)
    {
        var (record, payer) = (Record, MonoBehaviourBase.Payer!);
        MonoBehaviourBase.Analytics?.SendEvent("level_finish", new() { ["level"] = record.Id, ["x2"] = x2, ["reward"] = record.reward.amount, ["result"] = "complete" });
        for (var times = x2 ? 2 : 1; times > 0; times--)
        {
            record.reward.Get(payer);
            bonus.Get(payer);
        }
        IsOwed.Set(false);
        Levels.EndLevel(skip: false, moves: 0);
    }

    public static void CollectIfOwed()
    {
        if (IsOwed.Value) Collect(LevelTraffic.Bonus(Record.reward, (int)NearMisses.Value), x2: false);
    }
}
