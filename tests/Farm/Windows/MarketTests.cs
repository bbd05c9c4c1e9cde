namespace Farm.Tests;

/// <summary>Tests the market, the harvest, the start of a new season, and the window with the income of an absence.</summary>
public class MarketTests : WindowTest
{
    /// <summary>Paths of the main buttons of the market and of the window with the income of an absence.</summary>
    static readonly string go = Panel("Market", "Action"), collect = Panel("IdleResult", "Action");

    [Fact]
    public void TheMarketStaysClosedWithTooFewPlots()
    {
        OpenMarket(plots: 5);
        Assert.Equal(("Got it", "Plots: 5 of 6"), (Caption("Market"), TextOf(Panel("Market", "Closed/Plots"))));
        Assert.False(Shows(Panel("Market", "Open")) || Shows(Panel("Market", "Wait")));
        Tap(go);
        Assert.Equal((Page.Base, false), (CurrentPage, game.Farm.HarvestModeEnabled));
    }

    [Fact]
    public void TheHarvestCanStartWhenTheCountdownIsOver()
    {
        game.Farm.AddGold(1e10);
        OpenMarket(plots: 6);
        var seeds = (int)game.Farm.CalculateSeeds();
        Assert.Equal(($"+{seeds}", $"+{2 * seeds}%"), (TextOf(Panel("Market", "Open/Seeds/Value")), TextOf(Panel("Market", "Open/Income/Value"))));
        Assert.Equal(("Go now", "19m 59s"), (Caption("Market"), TextOf(Panel("Market", "Wait/Time"))));
        FarmGame.Jump(1200);
        Assert.Equal(("Start the harvest", false), (Caption("Market"), Shows(Panel("Market", "Wait"))));
        Tap(go);
        Assert.Equal((Page.Harvest, true), (CurrentPage, game.Farm.HarvestModeEnabled));
    }

    [Fact]
    public void OnlyACompletedAdSkipsTheCountdownAndACrashDoesNotUndoThat()
    {
        OpenMarket(plots: 6);
        CancelAd(go);
        Assert.False(game.Farm.HarvestModeEnabled);
        Tap("CornerLeft/Market");
        WatchAd(go);
        Assert.Equal(Page.Harvest, CurrentPage);
        Crash();
        Assert.Equal(Page.NextSeason, CurrentPage);
    }

    [Fact]
    public void TheHarvestCanBeCancelledWithoutLossUntilTheCartIsFull()
    {
        OpenMarket(plots: 6);
        WatchAd(go);
        var plants = Slot(0).animations.Items.Count;
        TapPlot(0);
        Assert.Equal(plants - 1, Slot(0).animations.Items.Count);
        Tap("Harvest/Leave");
        Play.Wait(2);
        Assert.Equal((Page.Base, false, 6, plants), (CurrentPage, game.Farm.HarvestModeEnabled, game.Farm.OpenedSlots, Slot(0).animations.Items.Count));

        Tap("CornerLeft/Market");
        Assert.Equal("Start the harvest", Caption("Market"));
        Tap(go);
        for (var plot = 0; plot < 6; plot++)
            while (Slot(plot).animations.Items.Count > 0) TapPlot(plot);
        Assert.False(Shows("Harvest/Leave"));
        Play.Until(() => CurrentPage == Page.NextSeason);
        // A player who is still tapping his plots must not close the window by accident.
        Play.MoveTo(Play.MiddleOf(Root + Panel("NextSeason", "Action")));
        Play.Click();
        Play.Wait(1);
        Assert.Equal(Page.NextSeason, CurrentPage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void WithoutAnAvailableAdTheCountdownIsNotSkipped()
    {
        Ads.TakeOver().Available = false;
        OpenMarket(plots: 6);
        Tap(go);
        Assert.Equal((Page.Market, "Go now", false), (CurrentPage, Caption("Market"), game.Farm.HarvestModeEnabled));
    }

    [Theory, InlineData(0.5, "24%"), InlineData(1.5, "28%")]
    public void TheNewSeasonShowsTheBonusOfAllSeedsAndReturnsToTheGarden(double owned, string bonus)
    {
        game.Seeds.Set(owned);
        EndSeasonWith(seeds: 12);
        Assert.Equal("+12", AmountOf("NextSeason"));
        Tap(Panel("NextSeason", "Action"));
        var ticks = 0;
        var banner = Part<CountUp>("NextSeasonBonus/Banner/Value");
        banner.Ticked += () => ticks++;
        Play.Wait(5.2);
        Assert.Equal((Page.NextSeasonBonus, bonus), (CurrentPage, TextOf("NextSeasonBonus/Banner/Value")));
        Assert.InRange(ticks, 10, 2.5 / 0.07);
        Play.Wait(0.6);
        Assert.Equal((Page.Base, 0), (CurrentPage, game.Farm.OpenedSlots));
        Assert.Empty(game.Complaints);
    }

    [Theory, InlineData(1), InlineData(3), InlineData(10), InlineData(50)]
    public void WhileTheNewBonusCountsUpNoLowerNumberStaysLongEnoughToBeTakenForIt(int seeds)
    {
        game.Seeds.Set(seeds);
        Request(Page.NextSeasonBonus);
        Play.Wait(2.1);
        var shown = new List<string>();
        while (CurrentPage == Page.NextSeasonBonus)
        {
            shown.Add(TextOf("NextSeasonBonus/Banner/Value"));
            Play.Frames(1);
        }
        Assert.Equal(("0%", $"{2 * seeds}%"), (shown[0], shown[^1]));
        var longest = shown.Except([shown[0], shown[^1]]).Max(lower => shown.Count(text => text == lower));
        Assert.InRange(longest, 1, Eyes.ReactionTime * Play.FrameRate);
    }

    [Fact]
    public void TheSeedsOfASeasonAreGivenOnceHoweverItsWindowsAreClosed()
    {
        EndSeasonWith(seeds: 12);
        Play.Strike(Key.Escape);
        Play.Tap(Root + Panel("NextSeason", "Action"));
        Play.Click();
        Play.Wait(0.3);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
        Crash();
        Assert.Equal((Page.Base, 12, 1), (CurrentPage, game.Seeds.Value, game.Farm.MarketCount));
    }

    [Fact]
    public void AnAdDoublesTheGoldOfAnAbsenceOnceADay()
    {
        game.Plant(0, automated: true);
        Return(hours: 2);
        var waiting = game.Farm.CurrentTotalReadyIncome;
        Assert.Equal((Page.IdleResult, "Double it", waiting.ToFormatNumberFarm(3)), (CurrentPage, Caption("IdleResult"), AmountOf("IdleResult")));
        CancelAd(collect, next: Page.IdleResult);
        Return();
        Tap(collect);
        Return();
        WatchAd(collect);
        Play.Wait(2.5);
        Assert.InRange(game.Farm.CurrentTotalReadyIncome / waiting, 2, 2.01);
        Assert.Equal(("Go and collect", (2 * waiting).ToFormatNumberFarm(3)), (Caption("IdleResult"), AmountOf("IdleResult")));
        Crash();
        Assert.InRange(game.Farm.CurrentTotalReadyIncome / waiting, 2, 2.01);

        Return(hours: 2);
        Tap(collect);
        Assert.Equal((Page.Base, false, 0), (CurrentPage, FullScreenCover.IsShown, game.Gold.Value));
        Return(hours: 23);
        Assert.Equal("Double it", Caption("IdleResult"));
        Tap(Panel("IdleResult", "Close"));
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheGoldOfAnAbsenceCountsOnInEachVisitOfADay()
    {
        game.Plant(0, automated: true);
        Return(hours: 2);
        WatchAd(collect);
        for (var visit = 0; visit < 3; visit++)
        {
            Play.Wait(3);
            FarmGame.Jump(600);
            Play.Frames(1);
            Assert.Equal((Page.IdleResult, game.Farm.CurrentTotalReadyIncome.ToFormatNumberFarm(3)), (CurrentPage, AmountOf("IdleResult")));
            Tap(collect);
            FarmGame.Jump(2 * 3600);
        }
    }

    [Fact]
    public void EscapeClosesTheMarketAndTheOfflineIncomeWithoutLoss()
    {
        game.Plant(0, automated: true);
        Return(hours: 2);
        var waiting = game.Farm.CurrentTotalReadyIncome;
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
        Tap("CornerLeft/Market");
        Assert.Equal(Page.Market, CurrentPage);
        Play.Strike(Key.Escape);
        Assert.Equal((Page.Base, false), (CurrentPage, game.Farm.HarvestModeEnabled));
        Assert.InRange(game.Farm.CurrentTotalReadyIncome / waiting, 1, 1.01);
    }

    /// <summary>Plants this many plots and opens the market.</summary>
    void OpenMarket(int plots)
    {
        for (var i = 0; i < plots; i++) game.Plant(i);
        Tap("CornerLeft/Market");
    }

    /// <summary>Ends the season with at least this many seeds and opens the window that shows them.</summary>
    void EndSeasonWith(int seeds)
    {
        game.Plant(0);
        while (game.Farm.CalculateSeeds() < seeds) game.Farm.AddGold(1e7);
        Tell(Message.ToHarvest);
        Return();
    }
}
