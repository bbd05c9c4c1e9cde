namespace Farm.Tests;

/// <summary>Tests that gold on the plots and in the silo never decreases before it is collected.</summary>
public sealed class UncollectedGoldTests : IDisposable
{
    const int Days = 90;

    readonly FarmGame game = new();

    /// <summary>Uncollected gold on each plot and in the silo.</summary>
    double[] Amounts => [.. game.Farm.Slots.Plots.Select(plot => plot.IncomeReady), game.Farm.Silos.IdleProfit];

    public void Dispose() => game.Dispose();

    [Fact]
    public void UncollectedGoldNeverDecreasesInNinetyDays()
    {
        game.Plant(0, seeds: 30, automated: true);
        game.Plant(1, automated: true);
        game.Plant(2);
        game.Plant(8, seeds: 3);
        Tell(Message.SiloReceived);
        Action[] actions =
        [
            () => StartWeather("rain"), () => StartWeather("rainbow"), CallSun, () => game.Return(hours: 2 + GameRandom.Generator.Next(14)), () => FarmGame.Jump(3600 * GameRandom.Generator.Next(9)),
            () => game.Plot(GameRandom.Generator.Next(3)).AddSeeds(1, game.Player, direct: true), () => game.Card("carrot").UpgradeNTimes(1),
        ];
        for (var day = 1; day <= Days; day++)
        {
            GameRandom.Generator.Shuffle(actions);
            foreach (var action in actions) CheckAmounts(action, day);
            if (day % 7 == 0) foreach (var plot in game.Farm.Slots.Plots.Where(plot => plot.IsFilled)) plot.CollectReadyIncome();
            if (day % 5 == 0) game.Farm.Silos.Collect(1);
        }
        Assert.InRange(game.Gold.Value, 1, double.MaxValue);
    }

    /// <summary>Rain lasts four hours. Their income is doubled, later income is not, whether the game is open or closed meanwhile.</summary>
    [Theory]
    [InlineData(2, 4), InlineData(4, 8), InlineData(6, 10), InlineData(24, 28)]
    public void GoldEarnedInTheRainStaysDoubled(double hours, double worth)
    {
        var plot = game.Plant(1, automated: true);
        StartWeather("rain");
        FarmGame.Jump(hours * 3600);
        plot.UpdateIncome();
        Assert.Equal(worth, plot.IncomeReady / 6 / 3600, 0.01);

        plot.CollectReadyIncome();
        StartWeather("rain");
        game.Return(hours);
        Assert.Equal(worth, game.Plot(1).IncomeReady / 6 / 3600, 0.01);
    }

    /// <summary>The sun doubles the gold that waits on the plots when it is called, and the gold that they earn in the next minute.</summary>
    [Fact]
    public void CallingTheSunAgainDoesNotDoubleTheSameGoldTwiceEvenAfterARestart()
    {
        game.Plant(1, automated: true);
        FarmGame.Jump(4000);
        game.Farm.Slots.UpdateIncome();
        for (var call = 0; call < 10; call++)
        {
            game.Return();
            CallSun();
        }
        var doubled = game.Plot(1).IncomeReady / 24;
        Assert.InRange(doubled, 2 * 999, 2 * 1001);

        // Fifteen more intervals in the sun, and two after it.
        for (var interval = 0; interval < 17; interval++)
        {
            FarmGame.Jump(4);
            game.Farm.Slots.UpdateIncome();
        }
        CallSun();
        Assert.InRange(game.Plot(1).IncomeReady / 24 - doubled, 2 * 16, 2 * 18);
    }

    /// <summary>The rain lasts for a part of the absence. The second plot earns once and then waits.</summary>
    [Fact]
    public void GoldThatTheFarmHasNotUpdatedYetIsCountedWithoutAnyChange()
    {
        game.Plant(0, automated: true);
        game.Plant(1);
        Tell(Message.SiloReceived);
        StartWeather("rain");
        FarmGame.Jump(5 * 3600);
        var profile = MonoBehaviourBase.Profile!.GetJSON();
        var gold = game.Farm.GoldWithUncollected;
        Assert.Equal(profile, MonoBehaviourBase.Profile.GetJSON());

        game.Farm.Slots.UpdateIncome();
        game.Farm.Silos.Update();
        Assert.Equal(gold, game.Gold.Value + Amounts.Sum());
        Assert.DoesNotContain(0, (double[])[Amounts[0], Amounts[1], Amounts[^1]]);
    }

    /// <summary>Performs an action and checks that no amount decreases then or in the following minutes.</summary>
    void CheckAmounts(Action action, int day)
    {
        var before = Amounts;
        action();
        // The silo is filled one second after the game starts.
        RunningGame.Wait(1.1);
        foreach (var pause in (double[])[0, 0.1, 1.1, 30, 70])
        {
            FarmGame.Jump(pause);
            game.Farm.Slots.UpdateIncome();
            var after = Amounts;
            Assert.All(before.Zip(after), pair => Assert.True(pair.Second >= pair.First, $"Day {day}, {pause} s later: {pair.First} became {pair.Second}"));
            before = after;
        }
    }

    /// <summary>Starts the sun as its window does, which also doubles the uncollected gold.</summary>
    void CallSun()
    {
        game.Farm.Slots.UpdateIncome();
        StartWeather("sun");
        game.Farm.Slots.MultiplyCurrentIncomeTemporarily(2);
    }

    void StartWeather(string weather) => game.Weather(weather).Activate();
}
