namespace Farm.Tests;

/// <summary>Gold that a player has seen on his plots or in his silo stays there until he collects it.</summary>
public sealed class WaitingGoldTests : IDisposable
{
    const int Days = 90;

    readonly FarmGame game = new();

    double[] Sums => [.. game.Farm.Slots.Plots.Select(plot => plot.IncomeReady), game.Farm.Silos.IdleProfit];

    public void Dispose() => game.Dispose();

    [Fact]
    public void InNinetyDaysOfSunRainAndNightsAwayNoSumFalls()
    {
        game.Plant(0, seeds: 30, automated: true);
        game.Plant(1, automated: true);
        game.Plant(2);
        game.Plant(8, seeds: 3);
        Tell(Message.SiloReceived);
        Action[] deeds =
        [
            () => Call("rain"), () => Call("rainbow"), CallSun, () => game.Return(hours: 2 + GameRandom.Generator.Next(14)), () => FarmGame.Jump(3600 * GameRandom.Generator.Next(9)),
            () => game.Plot(GameRandom.Generator.Next(3)).AddSeeds(1, game.Player, direct: true), () => game.Card("carrot").UpgradeNTimes(1),
        ];
        for (var day = 1; day <= Days; day++)
        {
            GameRandom.Generator.Shuffle(deeds);
            foreach (var deed in deeds) Follow(deed, day);
            if (day % 7 == 0) foreach (var plot in game.Farm.Slots.Plots.Where(plot => plot.IsFilled)) plot.CollectReadyIncome();
            if (day % 5 == 0) game.Farm.Silos.Collect(1);
        }
        Assert.True(game.Gold.Value > 0);
    }

    /// <summary>Four hours of rain count double, and all that follows once, however the time passed and whoever looked.</summary>
    [Theory]
    [InlineData(2, 4), InlineData(4, 8), InlineData(6, 10), InlineData(24, 28)]
    public void WhatGrewInTheRainStaysDoubled(double hours, double worth)
    {
        var plot = game.Plant(1, automated: true);
        Call("rain");
        FarmGame.Jump(hours * 3600);
        plot.UpdateIncome();
        Assert.Equal(worth, plot.IncomeReady / 6 / 3600, 0.01);

        plot.CollectReadyIncome();
        Call("rain");
        game.Return(hours);
        Assert.Equal(worth, game.Plot(1).IncomeReady / 6 / 3600, 0.01);
    }

    /// <summary>The sun doubles what it finds as well, but nothing a second time.</summary>
    [Fact]
    public void CallingTheSunAgainDoublesNothingTwice()
    {
        var plot = game.Plant(1, automated: true);
        FarmGame.Jump(4000);
        for (var call = 0; call < 10; call++) CallSun();
        Assert.Equal(2 * 24 * 999, plot.IncomeReady);
    }

    void Follow(Action deed, int day)
    {
        var before = Sums;
        deed();
        // The silo is filled a second after the start.
        RunningGame.Wait(1.1);
        foreach (var pause in (double[])[0, 0.1, 1.1, 30, 70])
        {
            FarmGame.Jump(pause);
            game.Farm.Slots.UpdateIncome();
            var after = Sums;
            Assert.All(before.Zip(after), pair => Assert.True(pair.Second >= pair.First, $"Day {day}, {pause} s later: {pair.First} became {pair.Second}"));
            before = after;
        }
    }

    void CallSun()
    {
        game.Farm.Slots.UpdateIncome();
        Call("sun");
        game.Farm.Slots.MultiplyCurrentIncomeTemporarily(2);
    }

    void Call(string weather) => game.Weather(weather).Activate();
}
