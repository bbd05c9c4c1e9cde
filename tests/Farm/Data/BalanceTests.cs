namespace Farm.Tests;

/// <summary>Tests how fast simulated players progress. The explicit test also prints the progress over ninety days.</summary>
public class BalanceTests(ITestOutputHelper output)
{
    /// <summary>Length of the first visit in minutes.</summary>
    const double FirstEvening = 180;

    /// <summary>Price in seeds of the first bonus that is sold for seeds.</summary>
    const double FirstBonusForSeeds = 10;

    [Theory]
    [InlineData("attentive", 25, 60), InlineData("casual", 30, 60), InlineData("idle", 45, 75)]
    public void SeasonsGetFasterAndTheNinthPlotIsReachedInTheFirstThreeHours(string style, double sixthPlot, double firstSeason)
    {
        using var game = new FarmGame();
        var player = new SimulatedPlayer(game, PlayStyle.Named(style));
        player.PlayFor(FirstEvening);
        var seasons = player.Seasons[..^1];

        Assert.InRange(seasons[0].Plots[5], 5, sixthPlot);
        Assert.InRange(seasons[0].Length, 20, firstSeason);
        Assert.InRange(seasons[0].Seeds, FirstBonusForSeeds, 50);
        Assert.InRange(player.NinthPlot ?? 0, 60, FirstEvening);
        // Later seasons reach the sixth plot in less than a minute. Then the number of taps decides, not the gold.
        Assert.All(seasons.Zip(seasons.Skip(1)), pair => Assert.True(pair.Second.Plots[5] < Math.Max(pair.First.Plots[5], 1), $"{pair}"));
        Assert.All(seasons.Zip(seasons.Skip(1)), pair => Assert.InRange(pair.Second.Seeds / pair.First.Seeds, 1.5, 10));
        Assert.InRange(game.Farm.OpenedPlants, 9, 14);
        Assert.True(game.Farm.Silos.SiloReceived);
    }

    [Fact]
    public void ThePlayerHasEarnedASeedWhenTheSixthPlotIsPlanted()
    {
        using var game = new FarmGame();
        new SimulatedPlayer(game, PlayStyle.Named("attentive")).PlayUntil(() => game.Farm.OpenedSlots == 6);
        Assert.InRange(game.Farm.CalculateSeeds(), 1, double.MaxValue);
    }

    [Theory(Explicit = true)]
    [InlineData("attentive"), InlineData("casual"), InlineData("idle"), InlineData("attentive with ads")]
    public void TheCollectionTakesWeeksAndSeasonsContinueForNinetyDays(string style)
    {
        using var game = new FarmGame();
        var player = new SimulatedPlayer(game, PlayStyle.Named(style));
        player.PlayFor(FirstEvening);
        foreach (var season in player.Seasons) output.WriteLine($"{season}");
        for (var day = 1; day <= 90; day++)
        {
            if (day is 1 or 2 or 3 or 5 || day % 7 == 0) output.WriteLine(DescribeProgress(game, day));
            foreach (var hours in (double[])[11, 12.3])
            {
                player.StayAway(hours);
                player.PlayFor(20);
            }
            if (day == 14) Assert.InRange(game.Farm.OpenedPlants, 18, 35);
        }
        Assert.InRange(game.Farm.OpenedPlants, 30, 36);
        Assert.InRange(game.Farm.MarketCount, 41, int.MaxValue);
    }

    static string DescribeProgress(FarmGame game, int day) =>
        $"day {day,2}: seasons {game.Farm.MarketCount,3}  seeds {game.Farm.SeedsTotal.Value:0.0e0}  gold {game.Farm.GoldTotal.Value:0.0e0}  rank {game.Farm.Rank.Current!.Level,2}"
        + $"  plants {game.Farm.OpenedPlants}  at the last level {game.Farm.Plants.Cards.Count(card => card.MaxLevel)}  boxes {game.Farm.LootBoxes.RBoxes.Value}  endless {game.Bonus("seeds.profits").Grade}";
}
