namespace Vrex;

/// <summary>Reports scores to the platform's leaderboard. Does nothing on desktop computers, which have none.</summary>
public class LeaderboardManager : MonoBehaviourBase
{
    public static void ShowLeaderboard() { }
    public static void TrackScore(int score) { }
}
