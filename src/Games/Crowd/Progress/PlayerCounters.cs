namespace Vrex.CROWD;

/// <summary>The player's saved counters that matches read and increase. Null if a counter is not configured.</summary>
public static class PlayerCounters
{
    public static DataLong? Sessions => Find("longs.sessions");

    /// <summary>Number of matches played to their end.</summary>
    public static DataLong? Battles => Find("longs.battles");

    /// <summary>Number of followers at the start of every match.</summary>
    public static DataLong? Peoples => Find("longs.peoples");

    /// <summary>Number of extra followers at the start of a match, from an ad or the starter offer.</summary>
    public static DataLong? PeoplesBonus => Find("longs.peoples.bonus");

    /// <summary>Size of the player's largest crowd so far.</summary>
    public static DataLong? PeoplesMax => Find("longs.peoples.max");

    public static DataLong? Recruits => Find("longs.recruits");
    public static DataLong? RecruitsSession => Find("longs.recruits.session");
    public static DataLong? RecruitsTournament => Find("longs.recruits.tournament");
    public static DataLong? Steals => Find("longs.steals");
    public static DataLong? StealsSession => Find("longs.steals.session");
    public static DataLong? Kills => Find("longs.kills");
    public static DataLong? KillsSession => Find("longs.kills.session");
    public static DataLong? KillsTournament => Find("longs.kills.tournament");
    public static DataLong? WinsTournament => Find("longs.wins.tournament");
    public static DataLong? WinsToday => Find("longs.wins.daily");

    /// <summary>Number of timed effects in all matches, including the shield at the start of each.</summary>
    public static DataLong? Bonuses => Find("longs.bonuses.all");

    /// <summary>Number of statuettes taken in all matches.</summary>
    public static DataLong? Statuettes => Find("longs.statuette.all");

    public static DataLong? Cars => Find("longs.crash.cars");

    public static DataLong? Find(string id) => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, id);
}
