namespace Farm.Tests;

/// <summary>How fast the farm grows under simulated players. The explicit tests print the whole curve.</summary>
public class PaceTests(ITestOutputHelper output)
{
    const double Evening = 180;

    static readonly Habit[] Habits = [Habit.Well, Habit.Seldom, Habit.Hardly, Habit.Keen];

    [Theory(Explicit = true)]
    [InlineData("well"), InlineData("seldom"), InlineData("hardly"), InlineData("keen")]
    public void TwoMonths(string habit)
    {
        using var game = new FarmGame();
        var farmer = new Farmer(game, Habits.Single(known => known.Name == habit));
        farmer.PlayFor(Evening);
        foreach (var season in farmer.Seasons) output.WriteLine($"{season}");
        for (var day = 1; day <= 60; day++)
        {
            if (day is 1 or 2 or 3 or 5 || day % 7 == 0) output.WriteLine(Standing(game, day));
            foreach (var hours in (double[])[11, 12.3])
            {
                farmer.StayAway(hours);
                farmer.PlayFor(20);
            }
        }
    }

    static string Standing(FarmGame game, int day) =>
        $"day {day,2}: seasons {game.Farm.MarketCount,3}  seeds {game.Farm.SeedsTotal.Value:0.0e0}  gold {game.Farm.GoldTotal.Value:0.0e0}  rank {game.Farm.Rank.Current!.Level,2}"
        + $"  plants {game.Farm.OpenedPlants}  at the last level {game.Farm.Plants.Cards.Count(card => card.MaxLevel)}  boxes {game.Farm.LootBoxes.RBoxes.Value}";
}
