namespace Farm.Tests;

/// <summary>How fast the farm grows under simulated players. The explicit test prints the whole curve.</summary>
public class BalanceTests(ITestOutputHelper output)
{
    const double Evening = 180, FirstBonusForSeeds = 10;

    [Theory]
    [InlineData("well", 25, 60), InlineData("seldom", 30, 60), InlineData("hardly", 45, 75)]
    public void TheFirstEveningLeadsThroughEverFasterSeasonsToTheNinthPlot(string habit, double sixthPlot, double firstSeason)
    {
        using var game = new FarmGame();
        var farmer = new Farmer(game, Habit.Named(habit));
        farmer.PlayFor(Evening);
        var seasons = farmer.Seasons[..^1];

        Assert.InRange(seasons[0].Plots[5], 5, sixthPlot);
        Assert.InRange(seasons[0].Length, 20, firstSeason);
        Assert.InRange(seasons[0].Seeds, FirstBonusForSeeds, 50);
        Assert.InRange(farmer.NinthPlot ?? 0, 60, Evening);
        // Once a season takes a minute to get there, it is the taps that count and no longer the gold.
        Assert.All(seasons.Zip(seasons.Skip(1)), pair => Assert.True(pair.Second.Plots[5] < Math.Max(pair.First.Plots[5], 1), $"{pair}"));
        Assert.All(seasons.Zip(seasons.Skip(1)), pair => Assert.InRange(pair.Second.Seeds / pair.First.Seeds, 1.5, 10));
        Assert.InRange(game.Farm.OpenedPlants, 9, 14);
        Assert.True(game.Farm.Silos.SiloReceived);
    }

    [Fact]
    public void WhoeverGoesToTheMarketWithTheSixthPlotGetsASeed()
    {
        using var game = new FarmGame();
        new Farmer(game, Habit.Named("well")).PlayUntil(() => game.Farm.OpenedSlots == 6);
        Assert.InRange(game.Farm.CalculateSeeds(), 1, double.MaxValue);
    }

    [Theory(Explicit = true)]
    [InlineData("well"), InlineData("seldom"), InlineData("hardly"), InlineData("keen")]
    public void TheCollectionTakesWeeksAndNobodyIsStuck(string habit)
    {
        using var game = new FarmGame();
        var farmer = new Farmer(game, Habit.Named(habit));
        farmer.PlayFor(Evening);
        foreach (var season in farmer.Seasons) output.WriteLine($"{season}");
        for (var day = 1; day <= 90; day++)
        {
            if (day is 1 or 2 or 3 or 5 || day % 7 == 0) output.WriteLine(Standing(game, day));
            foreach (var hours in (double[])[11, 12.3])
            {
                farmer.StayAway(hours);
                farmer.PlayFor(20);
            }
            if (day == 14) Assert.InRange(game.Farm.OpenedPlants, 18, 35);
        }
        Assert.InRange(game.Farm.OpenedPlants, 30, 36);
        Assert.InRange(game.Farm.MarketCount, 41, int.MaxValue);
    }

    static string Standing(FarmGame game, int day) =>
        $"day {day,2}: seasons {game.Farm.MarketCount,3}  seeds {game.Farm.SeedsTotal.Value:0.0e0}  gold {game.Farm.GoldTotal.Value:0.0e0}  rank {game.Farm.Rank.Current!.Level,2}"
        + $"  plants {game.Farm.OpenedPlants}  at the last level {game.Farm.Plants.Cards.Count(card => card.MaxLevel)}  boxes {game.Farm.LootBoxes.RBoxes.Value}  endless {game.Bonus("seeds.profits").Grade}";
}
