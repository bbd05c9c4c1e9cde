namespace Farm.Tests;

/// <summary>
/// Tests the income and the prices of a plot. Most tests use the second plot: each seedling earns 24 gold in 4 seconds, and the first one
/// costs 80 gold.
/// </summary>
public sealed class PlotDataTests : IDisposable
{
    readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, 24, 0, 0)]
    [InlineData(true, 72, 0.5, 24)]
    public void APlotHoldsTheGoldOfOneIntervalOrOfAllIntervalsIfItIsAutomated(bool automated, double ready, double progress, double twoSecondsLater)
    {
        var plot = game.Plant(1, automated: automated);
        Assert.Equal(ready, ReadyAfter(14, plot));
        Assert.Equal(progress, plot.IncomeProgressPercent, 3);
        Assert.Equal(0, game.Gold.Value);

        Assert.Equal(ready, plot.CollectReadyIncome());
        Assert.Equal((ready, ready, ready), (game.Gold.Value, game.Farm.GoldSeason.Value, game.Farm.GoldTotal.Value));
        Assert.Equal(twoSecondsLater, ReadyAfter(2.1, plot));
    }

    [Fact]
    public void AutomatingAPlotKeepsItsUncollectedGoldButPaysNothingForThePast()
    {
        var plot = game.Plant(1);
        FarmGame.Jump(1000);
        game.Grant("automation.1");
        Assert.Equal(24 * 3, ReadyAfter(9, plot));
    }

    [Fact]
    public void PlantingNeedsAnEmptyPlotAndEnoughGold()
    {
        var plot = game.Plot(1);
        game.Gold.Set(79);
        Assert.False(plot.SetPlant("plants.peas", game.Player));
        Assert.Equal((false, 79, 0), (plot.IsFilled, game.Gold.Value, game.Farm.OpenedSlots));

        game.Gold.Set(1000);
        Assert.True(plot.SetPlant("plants.peas", game.Player));
        Assert.False(plot.SetPlant("plants.leek", game.Player));
        Assert.Equal(("plants.peas", 1, 920, 1), (plot.PlantId, plot.SeedsCount, game.Gold.Value, game.Farm.OpenedSlots));
    }

    [Fact]
    public void EachSeedlingCostsMoreThanTheLastAndTheDiscountWorksInEverySeason()
    {
        Assert.Equal(80, game.Plot(1).AddSeedsPrice(game.Player, 10));
        for (var season = 0; season < 2; season++)
        {
            var plot = game.Plant(1, seeds: 2);
            Assert.Equal(Math.Round(80 * (1.11 + 1.11 * 1.11)), plot.AddSeedsPrice(game.Player, 2));
            Assert.False(plot.AddSeeds(2, game.Player, direct: false));
            game.Grant("slot.discount.1");
            Assert.Equal(Math.Round(16 * 1.11), plot.AddSeedsPrice(game.Player, 1));
            game.EndSeason();
        }
    }

    [Fact]
    public void EachMilestoneOfAPlotIsAnnouncedOncePerSeason()
    {
        var plot = game.Plot(1);
        var announced = new List<string>();
        plot.OnLocalIntervalModChanged += () => announced.Add($"interval at {plot.SeedsCount}");
        plot.OnLocalProfitsModChanged += () => announced.Add($"gold at {plot.SeedsCount}");
        game.Plant(1);
        while (plot.SeedsCount < 26) plot.AddSeeds(1, game.Player, direct: true);
        Assert.Equal((2, 24 * 26 * 2, (25, 50)), (plot.IncomeInterval, plot.IncomeValue, plot.GetClosestModCount()));

        game.EndSeason();
        game.Plant(1, seeds: 12);
        Assert.Equal(["gold at 10", "interval at 25", "gold at 12"], announced);
    }

    [Fact]
    public void AllBonusesMultiplyTheIncomeAlsoAfterARestartUntilTheRainEnds()
    {
        game.Plant(1, automated: true);
        game.Card("peas").UpgradeNTimes(4);
        foreach (var bonus in (string[])["slot.profits.1", "slot.profits.seeds.1", "profits", "seeds.profits", "profits.permanent", "seeds", "acceleration"]) game.Grant(bonus);
        game.Seeds.Set(100);
        game.Weather("rain").Activate();
        const double Expected = 24 * 1.5 * 3 * 2 * 2 * 3 * 3 * (1 + 100 * 0.03) / (4 * 0.8);
        Assert.Equal(2 * Expected, game.Farm.Slots.EarningPerSecond, 0.1);

        game.Return(hours: 3);
        Assert.Equal(2 * Expected, game.Farm.Slots.EarningPerSecond, 0.1);
        FarmGame.Jump(3600);
        RunningGame.Wait(1.1);
        Assert.Equal(Expected, game.Farm.Slots.EarningPerSecond, 0.1);
    }

    [Fact]
    public void HugeNumbersOfSeedlingsDoNotOverflow()
    {
        const long Seeds = 5_000_000_000;
        const double Year = 365 * 86400;
        game.Plant(1, Seeds, automated: true);
        for (var i = 0; i < 25; i++) game.Grant("slot.profits.1");
        for (var i = 0; i < 5; i++) game.Grant("acceleration");
        game.Return(hours: 10 * Year / 3600);

        var plot = game.Plot(1);
        Assert.Equal(Seeds, plot.SeedsCount);
        Assert.Equal(1, plot.IncomeValue / (24.0 * 64 * Seeds * Math.Pow(3, 25)), 5);
        Assert.Equal(1, plot.IncomeReady / (plot.IncomePerSecond * 10 * Year), 5);
    }

    [Fact]
    public void SettingTheClockBackRestartsTheCurrentInterval()
    {
        var plot = game.Plant(1, automated: true);
        Assert.Equal(0, ReadyAfter(-86400, plot));
        Assert.Equal(24, ReadyAfter(5, plot));
    }

    [Fact]
    public void ATimeWarpPaysOnlyAutomatedPlotsButTheDailyDoublingAllPlots()
    {
        var (byHand, automated) = (game.Plant(0), game.Plant(1, automated: true));
        game.Farm.Slots.TimeWarpIncome(3600);
        ReadyAfter(4.5, byHand);
        automated.UpdateIncome();
        game.Farm.Slots.DailyDoubleIncome();
        Assert.Equal((2 * 1.5, 2 * 21624), (ReadyAfter(0.1, byHand), ReadyAfter(0.1, automated)));
    }

    [Fact]
    public void TheStateOfAPlotShowsWhetherTheGoldIsEnough()
    {
        var plot = game.Plot(1);
        SlotState With(double gold, long count = 1)
        {
            game.Gold.Set(gold);
            plot.ToggleProperState(game.Player, count);
            return plot.State;
        }

        Assert.Equal((SlotState.Disabled, SlotState.Enabled), (With(79), With(80)));
        game.Weather("sun").Activate();
        Assert.Equal(SlotState.Enabled, With(80));
        game.Plant(0);
        Assert.Equal(SlotState.Disabled, With(80));
        game.Plant(1);
        Assert.Equal(SlotState.Normal, With(0));
        plot.ChangeMode(GardenMode.AddPlants);
        Assert.Equal((SlotState.PlantOn, SlotState.PlantOff), (With(80), With(80, count: 2)));
    }

    [Theory]
    [InlineData(IdleIncomeCollectType.Normal, true, 60), InlineData(IdleIncomeCollectType.Ads, true, 120), InlineData(IdleIncomeCollectType.Ads, false, 0)]
    public void StoredIncomeIsPaidOnceOrDoubledAfterAWatchedAd(IdleIncomeCollectType type, bool watched, double gold)
    {
        var ads = Ads.TakeOver();
        game.Plant(1, automated: true);
        FarmGame.Jump(10);
        Assert.Equal(60, game.Farm.Slots.GetIdleIncome(), 2);

        Assert.True(game.Farm.Slots.CollectIdleIncome(game.Player, type));
        ads.End?.Invoke(watched);
        Assert.Equal(gold, game.Gold.Value, 2);
        Assert.Equal(0, game.Farm.GoldSeason.Value);
        Assert.Equal(gold == 0 ? 60 : 0, game.Farm.Slots.IncomeIdle, 2);
    }

    /// <summary>Advances the clock and returns the gold that then waits on a plot.</summary>
    static double ReadyAfter(double seconds, DataSlotFarm plot)
    {
        FarmGame.Jump(seconds);
        plot.UpdateIncome();
        return plot.IncomeReady;
    }
}
