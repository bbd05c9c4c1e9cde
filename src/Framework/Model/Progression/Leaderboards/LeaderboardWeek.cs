namespace Vrex;

/// <summary>
/// One week of a leaderboard, with rivals for the player. They are generated from the number of the week and the player's
/// start score, so they are always the same and need not be saved. Progress is counted in powers of ten: 1 stands for a tenfold score.
/// </summary>
/// <param name="Number">Number of the week. Week 0 started on Monday, 5 January 1970.</param>
/// <param name="HighScore">Score of the best players. The closer the rivals are to it, in powers of ten, the slower they progress.</param>
/// <param name="LowestScore">Lowest start score that is estimated for a player.</param>
/// <param name="MostProgress">Highest progress of the fastest rival in the week, in powers of ten.</param>
readonly record struct LeaderboardWeek(long Number, double HighScore, double LowestScore, double MostProgress)
{
    const double Seconds = 7 * 24 * 3600;

    /// <summary>Seconds from the start of 1970, a Thursday, to the first Monday.</summary>
    const double FirstMonday = 4 * 24 * 3600;

    /// <summary>Usual progress in a week as a part of the remaining way to the high score, and the least progress. Both in powers of ten.</summary>
    const double Pace = 0.4, LeastWay = 0.3;

    /// <summary>Largest difference between the rivals' start scores, and progress of the fastest rival. Both as multiples of a week's usual progress.</summary>
    const double Spread = 0.8, Fastest = 1.3;

    /// <summary>Highest usual progress of the rivals in the week, in powers of ten.</summary>
    double MostWay => MostProgress / Fastest;

    /// <summary>End of the week in seconds since 1970.</summary>
    internal double End => FirstMonday + (Number + 1) * Seconds;

    /// <summary>Returns the week that contains a time in seconds since 1970.</summary>
    internal LeaderboardWeek At(double time) => this with { Number = (long)Math.Floor((time - FirstMonday) / Seconds) };

    /// <summary>Returns ids and scores of the rivals at a time in seconds since 1970. After the end of the week they no longer change.</summary>
    internal IEnumerable<(int Id, double Score)> Rivals(int count, double startScore, double time)
    {
        var random = new Random((int)Number);
        var passed = Passed(time);
        var start = Math.Log10(startScore);
        var way = Math.Min(Math.Max(Pace * (Math.Log10(HighScore) - start), LeastWay), MostWay);
        for (var i = 0; i < count; i++)
        {
            var id = random.Next(100_000, 1_000_000);
            var ahead = Spread * (random.NextDouble() - 0.5) + Fastest * random.NextDouble() * passed;
            yield return (id, Math.Floor(Math.Pow(10, start + way * ahead)));
        }
    }

    /// <summary>
    /// Estimates which score a player with the given score had at the start of the week. Players who enter late thus meet
    /// rivals of their own strength.
    /// </summary>
    internal double EstimateStartScore(double score, double time)
    {
        var now = Math.Log10(Math.Max(score, LowestScore));
        var passed = Fastest / 2 * Passed(time);
        var start = (now - Pace * passed * Math.Log10(HighScore)) / (1 - Pace * passed);
        return Math.Pow(10, Math.Max(Math.Min(start, now - LeastWay * passed), now - MostWay * passed));
    }

    /// <summary>Returns how much of the week has passed, from 0 to 1.</summary>
    double Passed(double time) => Math.Clamp(1 - (End - time) / Seconds, 0, 1);
}
