namespace Shooter.Tests;

/// <summary>The whole game from an empty save folder, played by a <see cref="SimulatedPlayer"/>.</summary>
public class CareerTests(ITestOutputHelper output)
{
    const string ShortRules = """{ "GameRules": { "teamDeathmatchProcessor": { "waitTime": 1, "gameTime": 40, "resultTime": 30 } } }""";

    [Fact]
    public void ANewPlayerBuysAWeaponHitsAnEnemyAndKeepsHisRewardsAfterARestart()
    {
        using var game = new ShooterGame(("Battle/rules.json", ShortRules));
        var player = Begin(seed: 1);
        ShooterGame.Maps.Maps.ForEach(map => map.IsAvailable &= map.Path.EndsWith("sandpit"));
        player.Shop();
        var left = ShooterGame.Account.Credits;
        var battle = player.Fight();
        AssertNoWarnings(game);
        game.Crash();

        Assert.Contains(("Long Pencil", 0), player.Purchases);
        Assert.True(battle.Damage > 0, $"{battle}");
        Assert.Equal((left + battle.Credits, battle.Experience), (ShooterGame.Account.Credits, ShooterGame.Account.Expa));
    }

    /// <summary>Prints the numbers for tuning rewards and prices.</summary>
    [Fact(Explicit = true)]
    public void BuyingAllWeaponsTakesTwentyToFortyBattlesAndEachOneAtMostTwelve()
    {
        using var game = new ShooterGame();
        var player = Begin(seed: 2);
        List<long> memory = [];
        for (player.Shop(); !SimulatedPlayer.OwnsEverything && player.Battles.Count < 60; player.Shop())
        {
            output.WriteLine($"{player.Fight()}");
            AssertNoWarnings(game);
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        var (credits, experience) = (player.Battles.Average(battle => battle.Credits), player.Battles.Average(battle => battle.Experience));
        SimulatedPlayer.GoToTheBoats();
        output.WriteLine($"{player.Fight()}");
        output.WriteLine($"{credits:0} credits and {experience:0} experience a battle; {string.Join(", ", player.Purchases)}; {string.Join(' ', memory.Select(bytes => bytes >> 20))} MB");

        AssertNoWarnings(game);
        Assert.InRange(credits, 1000, 1600);
        Assert.InRange(experience, 250, 350);
        Assert.InRange(player.Battles.Count, 20, 40);
        Assert.All(player.Purchases.Zip(player.Purchases.Skip(1)), pair => Assert.InRange(pair.Second.After - pair.First.After, 1, 12));
        Assert.InRange(memory[^1], 0, memory.Take(12).Max() * 1.1);
    }

    /// <summary>
    /// Somebody who has never used a mouse must win now and then, or he loses interest. Prints the numbers for tuning the opponents' skill.
    /// Ten such players win about 35 of their 50 battles.
    /// </summary>
    [Fact(Explicit = true)]
    public void ASlowPlayerWinsSomeOfHisFirstFiveBattles()
    {
        var victories = 0;
        for (var seed = 1; seed <= 10; seed++)
        {
            using var game = new ShooterGame();
            var player = Begin(seed, slowness: 2.5f);
            for (var battle = 0; battle < 5; battle++) output.WriteLine($"{player.Fight()}");
            victories += player.Battles.Count(battle => battle.Verdict == "Victory!");
        }
        Assert.InRange(victories, 20, 45);
    }

    static SimulatedPlayer Begin(int seed, float slowness = 1)
    {
        GameRandom.Seed(seed);
        Play.FrameRate = 30;
        SimulatedPlayer.SignIn();
        return new(seed, slowness);
    }

    static void AssertNoWarnings(ShooterGame game)
    {
        Assert.Empty(game.Lines.Where(line => line.Level is LogLevel.Warning or LogLevel.Error).Select(line => line.Text));
        game.Lines.Clear();
    }
}
