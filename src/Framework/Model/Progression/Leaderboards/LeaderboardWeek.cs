namespace Vrex;

/// <summary>
/// One week of a leaderboard. Its other members are made up from the week's number and the score with which the player
/// went into it, so they are the same at every look, and nothing of them needs saving.
/// </summary>
/// <param name="HighScore">What the best players have. All get slower on their way there, which is counted in powers of ten.</param>
/// <param name="LowestScore">Who begins with less finds others who already have this much.</param>
readonly record struct LeaderboardWeek(long Number, double HighScore, double LowestScore)
{
    const double Seconds = 7 * 24 * 3600;

    /// <summary>1970 began on a Thursday, but weeks begin on Monday.</summary>
    const double FirstMonday = 4 * 24 * 3600;

    /// <summary>The part of the way to the high score that is usual for a week, and the least that a week brings.</summary>
    const double Pace = 0.4, LeastWay = 0.3;

    /// <summary>How far the members are apart at the start, and how far the fastest gets, in usual ways of a week.</summary>
    const double Spread = 0.8, Fastest = 1.3;

    internal double End => FirstMonday + (Number + 1) * Seconds;

    internal LeaderboardWeek At(double time) => this with { Number = (long)Math.Floor((time - FirstMonday) / Seconds) };

    /// <summary>What the others have at that time. The week's last scores stand for ever.</summary>
    internal IEnumerable<(int Id, double Score)> Rivals(int count, double startScore, double time)
    {
        var random = new Random((int)Number);
        var passed = Passed(time);
        var start = Math.Log10(Math.Max(startScore, LowestScore));
        var way = Math.Max(Pace * (Math.Log10(HighScore) - start), LeastWay);
        for (var i = 0; i < count; i++)
        {
            var id = random.Next(100_000, 1_000_000);
            var ahead = Spread * (random.NextDouble() - 0.5) + Fastest * random.NextDouble() * passed;
            yield return (id, Math.Floor(Math.Pow(10, start + way * ahead)));
        }
    }

    /// <summary>The score at the week's start of somebody who has this much now. So who comes late still meets equals.</summary>
    internal double EstimateStartScore(double score, double time)
    {
        var now = Math.Log10(Math.Max(score, LowestScore));
        var passed = Fastest / 2 * Passed(time);
        var start = (now - Pace * passed * Math.Log10(HighScore)) / (1 - Pace * passed);
        return Math.Pow(10, Math.Min(start, now - LeastWay * passed));
    }

    double Passed(double time) => Math.Clamp(1 - (End - time) / Seconds, 0, 1);
}
