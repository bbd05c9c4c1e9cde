namespace Vrex.CROWD;

/// <summary>What a crowd has achieved in a match, and the rewards for that.</summary>
public class CrowdMatchStats(PlayerCrowd crowd)
{
    /// <summary>Number of crowds in a match. The reward counts those that finished behind this one.</summary>
    const int Places = 10;

    /// <summary>Place under which the rewards of a defeated crowd are configured.</summary>
    const int PlaceOfTheDead = -1;

    readonly Dictionary<string, double> stats = [];
    bool isBooked;

    public IReadOnlyDictionary<string, double> Stats => stats;

    /// <summary>The coins of this match. Calculated at the first call, from the crowd's place at that time.</summary>
    public ReferenceRewardStats? Reward => field ??= CreateReward();

    /// <summary>The experience of this match.</summary>
    public ReferenceRewardPlace? RewardPlace =>
        ExtensionsBase.GetRef<ReferenceRewardPlaceContainer>(ReferenceType.RewardsPlace, "rewards.place.session")?.rewards.GetByPlace(crowd.IsDead ? PlaceOfTheDead : crowd.Position);

    public void SetStat(string key, double value) => stats[key] = value;
    public void IncrementStat(string key, double value) => stats[key] = stats.GetValueOrDefault(key) + value;

    /// <summary>Adds the match of the player's crowd to the saved totals, once.</summary>
    /// <param name="timeout">Whether the crowd survived until time ran out.</param>
    public void SaveFinalResult(bool timeout)
    {
        if (!crowd.IsMine || isBooked) return;
        isBooked = true;
        if (PlayerCounters.PeoplesMax is { } record && record.Value < crowd.Count) record.Set(crowd.Count);
        var report = Report(timeout);
        PlayerCounters.KillsTournament?.Increment(PlayerCounters.KillsSession?.Value ?? 0);
        if (crowd.FinalPosition == 1) PlayerCounters.WinsTournament?.Increment(1);
        Book(Stat.Recruit, PlayerCounters.RecruitsTournament);
        Book(Stat.Statuette, PlayerCounters.Statuettes);
        Book(Stat.Bonus, PlayerCounters.Bonuses);
        Book(Stat.Car, PlayerCounters.Cars);
        MonoBehaviourBase.Analytics?.SendEvent("player_run_finish", report);
    }

    ReferenceRewardStats? CreateReward()
    {
        var reward = ExtensionsBase.GetRef<ReferenceRewardStats>(ReferenceType.Rewards, "rewards.result")?.Clone() as ReferenceRewardStats;
        SetStat(Stat.Place, Places - crowd.Position);
        SetStat(Stat.Mult, 1);
        reward?.SetDictionary(stats);
        return reward;
    }

    void Book(string stat, DataLong? total)
    {
        if (stats.TryGetValue(stat, out var value)) total?.Increment((long)value);
    }

    Dictionary<string, object?> Report(bool timeout)
    {
        Dictionary<string, object?> report = new()
        {
            ["finish_reason"] = timeout ? "timeout" : "death",
            ["player_result"] = crowd.Count,
            ["player_place"] = crowd.FinalPosition,
            ["kills"] = PlayerCounters.KillsSession?.Value ?? 0,
            ["big_start"] = crowd.BigStart,
            ["skin_name"] = MonoBehaviourGangs.DataUnits?.Current?.ReferenceId,
            ["experience"] = AmountOf(RewardPlace),
            ["reward"] = AmountOf(Reward),
        };
        foreach (var (key, value) in stats) report["stat_" + key] = value;
        return report;
    }

    static double AmountOf(ReferenceRewardUniversal? reward) => reward?.GetAmount(MonoBehaviourBase.Payer!, 1) ?? 0;
}

/// <summary>Names of the values that are counted for a crowd in a match. Reward records refer to them.</summary>
public static class Stat
{
    public const string
        Recruit = "recruit", Steal = "steal", Kills = "kills", Bonus = "bonus", Gift = "gift", Statuette = "statuette", Car = "car",
        Place = "place", Mult = "mult";
}
