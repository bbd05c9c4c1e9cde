namespace Vrex;

/// <summary>
/// One week of a leaderboard. Its other members are made up from the week's number and the score with which the player
/// went into it, so they are the same at every look, and nothing of them needs saving.
/// </summary>
readonly record struct Week(long Number)
{
    const double Seconds = 7 * 24 * 3600;

    /// <summary>1970 began on a Thursday, but weeks begin on Monday.</summary>
    const double FirstMonday = 4 * 24 * 3600;

    /// <summary>Who begins with less finds others who already have this much.</summary>
    const double LowestScore = 1000;

    /// <summary>By which power of their first score the members are apart at the start, and ahead of it at the end.</summary>
    const double Spread = 0.3, Growth = 0.4;

    internal double End => FirstMonday + (Number + 1) * Seconds;

    internal static Week At(double time) => new((long)Math.Floor((time - FirstMonday) / Seconds));

    /// <summary>What the others have at that time. The week's last scores stand for ever.</summary>
    internal IEnumerable<(int Id, double Score)> Rivals(int count, double startScore, double time)
    {
        var random = new Random((int)Number);
        var passed = Math.Clamp(1 - (End - time) / Seconds, 0, 1);
        var first = Math.Max(startScore, LowestScore);
        for (var i = 0; i < count; i++)
        {
            var id = random.Next(100_000, 1_000_000);
            var power = 1 + Spread * (random.NextDouble() - 0.5) + Growth * random.NextDouble() * passed;
            yield return (id, Math.Floor(Math.Pow(first, power)));
        }
    }
}
