namespace Vrex;

/// <summary>Where the games report scores, for platforms that compare players. A desktop doesn't.</summary>
public class LeaderboardManager : MonoBehaviourBase
{
    public static void ShowLeaderboard() { }
    public static void TrackScore(int score) { }
}
