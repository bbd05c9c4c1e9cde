namespace Merge.Tests.Economy;

/// <summary>Tests how fast a sensible player progresses.</summary>
public class BalanceTests(ITestOutputHelper output)
{
    const double Minute = 60, Hour = 60 * Minute;

    /// <param name="secondsOfATap">Seconds that the player takes for one tap.</param>
    /// <param name="five">Latest time for the first ship of level 5, in seconds. The other parameters are the same for levels 10, 15 and 20.</param>
    [Theory]
    [InlineData(1.5, 3 * Minute, 35 * Minute, 14 * Hour, 50 * Hour)]
    [InlineData(4, 7 * Minute, 12 * Hour, 70 * Hour, 150 * Hour)]
    public void NewShipLevelsAreReachedInTheExpectedTime(double secondsOfATap, double five, double ten, double fifteen, double twenty)
    {
        using var player = new SimulatedPlayer(secondsOfATap);
        player.Sail(days: 7);

        Assert.InRange(player.Reached[5], five / 4, five);
        Assert.InRange(player.Reached[10], ten / 4, ten);
        Assert.InRange(player.Reached[15], fifteen / 4, fifteen);
        Assert.InRange(player.Reached[20], twenty / 4, twenty);
        Assert.InRange(player.LongestWait, 0, 17);
        Assert.Empty(player.Errors);
    }

    /// <summary>One player visits the game once a day, the other once every three days.</summary>
    [Theory]
    [InlineData(2, 1, 5, 0)]
    [InlineData(4, 1, 2, 2)]
    public void APlayerWhoRarelyVisitsHasABetterFleetEachWeek(double secondsOfATap, int visitsADay, double minutes, int restDays)
    {
        using var player = new SimulatedPlayer(secondsOfATap);
        player.Sail(days: 30, visitsADay, minutes, restDays);
        Show(player);

        double[] weeks = [.. player.Fleets.Chunk(player.Fleets.Count / 4).Select(fleets => fleets[^1])];
        Assert.Equal(weeks.Order().Distinct(), weeks);
        Assert.Empty(player.Errors);
    }

    /// <summary>Prints when each ship level is reached. Run with: -explicit only -method "*ThreeMonths" -showliveoutput</summary>
    [Fact(Explicit = true)]
    public void PrintTheProgressOfThreeMonths()
    {
        using var player = new SimulatedPlayer();
        player.Sail(days: 100);
        Show(player);
        output.WriteLine($"longest wait {player.LongestWait} s, thrown away {player.ThrownAway}");
    }

    void Show(SimulatedPlayer player)
    {
        foreach (var (level, seconds) in player.Reached.OrderBy(entry => entry.Key)) output.WriteLine($"{level,3} {TimeSpan.FromSeconds(seconds):d\\.hh\\:mm\\:ss}");
    }
}
