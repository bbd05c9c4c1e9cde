namespace Farm.Tests;

/// <summary>Tests the data of the market, the end of a season, the silo and the income of an absence.</summary>
public sealed class SeasonDataTests : IDisposable
{
    readonly FarmGame game = new();

    DataFarm Farm => game.Farm;

    /// <summary>Pages that the game has asked to open at its start.</summary>
    IEnumerable<Page> StartPages => game.Told(Message.SetStartPage).Select(told => told.Get<Page>(0));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0), InlineData(0.99e9, 0), InlineData(1e9, 0), InlineData(1.3e9, 2), InlineData(1.5e9, 2.70), InlineData(2e9, 4)]
    public void EachSeedFromTheMarketNeedsMoreGoldThanTheOneBefore(double gold, double seeds) => Assert.Equal(seeds, new ReferenceFarm().SeedsFor(gold), 2);

    [Fact]
    public void TheEndOfASeasonResetsTheGardenAndPaysSeeds()
    {
        game.Plant(0, seeds: 30, automated: true).AddAdditionalProfit(500);
        string[] seasonal = ["slot.profits.0", "slot.profits.seeds.0", "slot.discount.0", "profits", "seeds", "seeds.percent", "seeds.profits", "acceleration"];
        foreach (var bonus in seasonal.Append("profits.permanent")) game.Grant(bonus);
        Farm.SeedsTotal.Set(0);
        Farm.AddGold(1e7);
        Tell(Message.ToHarvest);
        game.EndSeason();

        Assert.Equal((0, 0, 1e7, 2, 2), (game.Gold.Value, Farm.GoldSeason.Value, Farm.GoldTotal.Value, game.Seeds.Value, Farm.SeedsTotal.Value));
        Assert.Equal((1, false, false, 0, 0), (Farm.MarketCount, Farm.FirstSeason, Farm.HarvestModeEnabled, Farm.OpenedSlots, Farm.CurrentTotalReadyIncome));
        Assert.All(seasonal.Append("automation.0"), bonus => Assert.Equal(0, game.Bonus(bonus).Grade));
        Assert.DoesNotContain(Farm.Bonuses.ShopList, offer => offer.Bonus!.Reference.SlotAttachment);

        var plot = game.Plant(0);
        Assert.Equal((false, 2), (plot.Automation, plot.IncomeInterval));
        Assert.Equal(1.5 * 1.04 * 3, plot.IncomeValue, 5);
        Assert.Contains(Farm.Bonuses.ShopList, offer => offer.Grade!.id == "pBonus.slot.profits.0.grade.1");
    }

    [Fact]
    public void TheSixthPlotOfEachSeasonStartsTheCountdownToTheMarket()
    {
        for (var season = 0; season < 2; season++)
        {
            for (var plot = 0; plot < 6; plot++) game.Plant(plot);
            FarmGame.Jump(300);
            game.Plant(6);
            game.Return();
            Assert.Equal(900, Farm.Reference.timeMarketOpens.Left, 1.0);
            game.EndSeason();
        }
    }

    [Theory]
    [InlineData(false, false, new[] { 6 }), InlineData(true, false, new[] { 3 }), InlineData(true, true, new int[0])]
    public void ARatingIsRequestedOnceWhenTheThirdOrSixthPlotIsPlanted(bool afterTutorial, bool hasRated, int[] plots)
    {
        if (afterTutorial) game.GoToStep();
        game.Get<DataBool>(ReferenceType.Bools, "bools.rateUs").Set(hasRated);
        var asked = Enumerable.Range(1, 9).Where(count =>
        {
            game.Heard.Clear();
            game.Plant(count - 1);
            return game.Told(Message.RequestPage).Exists(told => told.Get<Page>(0) == Page.RateUs);
        });
        Assert.Equal(plots, asked.ToList());
        game.EndSeason();
        Assert.True(Farm.AllSlotsOpened);
    }

    [Theory]
    [InlineData(0.99, true, false, Page.None), InlineData(1.01, true, false, Page.IdleResult), InlineData(9, false, false, Page.None)]
    [InlineData(9, true, true, Page.NextSeason), InlineData(-9, true, false, Page.None)]
    public void TheFirstPageDependsOnTheAbsenceAndOnAnUnfinishedHarvest(double hours, bool automated, bool inHarvest, Page page)
    {
        game.Plant(0, automated: automated);
        if (inHarvest) Tell(Message.ToHarvest);
        Farm.UpdateNonIdleTimeStamp();
        game.Return(hours);
        Assert.Equal(page, StartPages.SingleOrDefault());
    }

    [Theory]
    [InlineData(true, 50, 0), InlineData(true, 600, 600), InlineData(true, 8 * 3600, 1800), InlineData(true, -8 * 3600, 0), InlineData(false, 8 * 3600, 0)]
    public void TheSiloStoresTheIncomeOfAnAbsenceUpToItsLimit(bool received, double away, double stored)
    {
        game.Plant(1, automated: true);
        game.Grant("slot.profits.1");
        if (received) Tell(Message.SiloReceived);
        game.Return(away / 3600);
        RunningGame.Wait(1.1);
        Assert.Equal(stored, Farm.Silos.IdleProfit / 18, 2.0);
        Assert.Equal(Math.Max(0, away), game.Plot(1).IncomeReady / 18, 4.0);
    }

    [Fact]
    public void TheSiloKeepsItsGoldAfterARestartWithALowerIncomeAndPaysItOnce()
    {
        game.Plant(1, automated: true);
        game.Seeds.Set(100);
        Tell(Message.SiloReceived);
        game.Return(hours: 8);
        RunningGame.Wait(5);
        game.Seeds.Set(0);
        game.Return();
        RunningGame.Wait(1.1);
        Farm.Silos.Collect(2);
        Farm.Silos.Collect(2);
        game.Return();
        RunningGame.Wait(2);
        Assert.Equal((2 * 1800 * 6 * 3, 0), (Farm.GoldSeason.Value, Farm.Silos.IdleProfit));
    }

    [Fact]
    public void TheSiloCanBeUpgradedForGemsUntilItStoresADay()
    {
        game.Gems.Set(0);
        Assert.False(Farm.Silos.Buy(game.Player));
        game.Gems.Set(1e6);
        while (Farm.Silos.Buy(game.Player)) { }
        game.Return();
        Assert.Equal((true, 4, 24 * 60), (Farm.Silos.MaxLevel, Farm.Silos.CurrentGrade, Farm.Silos.CurrentSilo.Reference.period));
    }

    [Fact]
    public void TheSiloIsOfferedAtTheFourthRankOnlyWhileNoWindowIsOpen()
    {
        Tell(Message.SetPage, Page.Shop);
        Farm.Experience.Increment(1000);
        RunningGame.Wait(12);
        Assert.Empty(game.Told(Message.SiloOffer));

        Tell(Message.SetPage, Page.Base);
        RunningGame.Wait(3.5);
        Tell(Message.SetPage, Page.Shop);
        RunningGame.Wait(20);
        Assert.Equal((1, 0), (game.Told(Message.SiloOffer).Count, game.Told(Message.RequestPage).Count));

        Tell(Message.SetPage, Page.Base);
        RunningGame.Wait(20);
        Assert.Equal(Page.SiloReceived, game.Told(Message.RequestPage).Single()[0]);
    }

    [Fact]
    public void TheSunCountsOnlyGoldCollectedAfterItsPageHasOpenedAndBeforeItEnds()
    {
        Farm.AddGold(1);
        game.Weather("sun").Activate();
        Farm.AddGold(20);
        Tell(Message.SetPage, Page.Sun);
        Farm.AddGold(300);
        FarmGame.Jump(61);
        Farm.AddGold(4000);
        Assert.Equal(300, Farm.SunProfits);
    }

    [Theory, InlineData(0, 1), InlineData(-1, 0)]
    public void EveryAttemptToUpgradeTheSiloNotifiesItsListenersButOnlyAPaidOneSucceeds(double spare, long level)
    {
        var price = Farm.Silos.NextSilo!.Reference.price;
        var told = false;
        Farm.Resource(price.ResourceId).Set(price.amount + spare);
        Farm.Silos.OnChangedCollection += () => told = true;
        Assert.Equal((level == 1, level, true), (Farm.Silos.Buy(game.Player), Farm.Silos.CurrentLevel, told));
    }
}
