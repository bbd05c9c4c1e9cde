namespace Merge.Tests.Economy;

/// <summary>How fast the game goes for somebody who plays it sensibly.</summary>
public class BalanceTests(ITestOutputHelper output)
{
    const double Minute = 60, Hour = 60 * Minute;

    /// <param name="secondsOfATap">A quick player and a slow one.</param>
    /// <param name="five">The latest time for the first ship of level 5, and so on.</param>
    [Theory]
    [InlineData(1.5, 3 * Minute, 35 * Minute, 14 * Hour, 50 * Hour)]
    [InlineData(4, 7 * Minute, 12 * Hour, 70 * Hour, 150 * Hour)]
    public void ThereIsAlwaysANextShipToLookForwardTo(double secondsOfATap, double five, double ten, double fifteen, double twenty)
    {
        using var captain = new Captain(secondsOfATap);
        captain.Sail(days: 7);

        Assert.InRange(captain.Reached[5], five / 4, five);
        Assert.InRange(captain.Reached[10], ten / 4, ten);
        Assert.InRange(captain.Reached[15], fifteen / 4, fifteen);
        Assert.InRange(captain.Reached[20], twenty / 4, twenty);
        Assert.InRange(captain.LongestWait, 0, 17);
        Assert.Empty(captain.Errors);
    }

    /// <summary>Whoever comes seldom, or hardly at all, has a better fleet after each week.</summary>
    [Theory]
    [InlineData(2, 1, 5, 0)]
    [InlineData(4, 1, 2, 2)]
    public void WhoComesSeldomGetsOn(double secondsOfATap, int visitsADay, double minutes, int restDays)
    {
        using var captain = new Captain(secondsOfATap);
        captain.Sail(days: 30, visitsADay, minutes, restDays);
        Show(captain);

        double[] weeks = [.. captain.Fleets.Chunk(captain.Fleets.Count / 4).Select(fleets => fleets[^1])];
        Assert.Equal(weeks.Order().Distinct(), weeks);
        Assert.Empty(captain.Errors);
    }

    /// <summary>Shows the whole curve: -explicit only -method "*ThreeMonths" -showliveoutput</summary>
    [Fact(Explicit = true)]
    public void ThreeMonths()
    {
        using var captain = new Captain();
        captain.Sail(days: 100);
        Show(captain);
        output.WriteLine($"longest wait {captain.LongestWait} s, thrown away {captain.ThrownAway}");
    }

    void Show(Captain captain)
    {
        foreach (var (level, seconds) in captain.Reached.OrderBy(entry => entry.Key)) output.WriteLine($"{level,3} {TimeSpan.FromSeconds(seconds):d\\.hh\\:mm\\:ss}");
    }
}
