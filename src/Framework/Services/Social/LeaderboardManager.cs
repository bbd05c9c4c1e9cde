namespace Vrex;

/// <summary>Reports scores to the platform's leaderboard. Does nothing on desktop computers, which have none.</summary>
public class LeaderboardManager : MonoBehaviourBase
{
    /// <summary>Does nothing on desktop computers.</summary>
    public static void ShowLeaderboard() { }

    /// <summary>Does nothing on desktop computers.</summary>
    public static void TrackScore(int score) { }
}
