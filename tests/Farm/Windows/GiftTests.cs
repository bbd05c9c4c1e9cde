namespace Farm.Tests;

/// <summary>Tests the gift chain, whose gifts cost an ad each, and the daily gifts.</summary>
public class GiftTests : WindowTest
{
    const int Hour = 3600;

    /// <summary>Paths of the buttons that watch an ad for the chain and claim a daily gift.</summary>
    static readonly string watch = Panel("Chain", "Action"), claim = Panel("Daily", "Claim");

    /// <summary>Rewards of the daily gifts.</summary>
    List<ReferenceRewardUniversal> Month => ((ReferenceRewardCounter)game.Farm.Daily.Reference!).rewards.items;

    /// <summary>Visible gifts of the gift chain.</summary>
    static IEnumerable<Transform> Row => Thing(Panel("Chain", "Stage/Gifts/Row")).Transform.Children.Where(item => item.Object.Active);

    /// <summary>Returns the tile of a daily gift, counted from 1.</summary>
    static ItemDaily Day(int number) => Thing(Panel("Daily", "Days")).Transform.Children[number - 1].Object.Get<ItemDaily>()!;

    [Fact]
    public void AGiftChainOfTwoAdsGivesTwoGiftsAndRestarts()
    {
        Tap("CornerRight/Chain/Button");
        CancelAd(watch);
        WatchAdsForGifts(2);
        Assert.Equal([true, true, false, false, false, false], Row.Select(item => item.Object.Get<ItemChain>()!.owned.Object.Active));
        Assert.StartsWith("05h 59m", TextOf(Panel("Chain", "Stage/Wait/Time")));

        FarmGame.Jump(6 * Hour);
        var gems = game.Gems.Value;
        var boxes = game.Farm.LootBoxes.Owned;
        var popups = Popups();
        Assert.Equal(2, Row.Count());
        Tap(watch);
        Assert.Equal([[PopupType.Gems, 5.0], [PopupType.Box, 1.0]], popups());
        Assert.Equal((6, false), (Row.Count(), Shows(Panel("Chain", "Stage/Wait"))));
        Crash();
        Assert.Equal((gems + 5, boxes + 1, 0, false), (game.Gems.Value, game.Farm.LootBoxes.Owned, game.Farm.Chain.Counter, game.Farm.ChainAdsRewardReady));
    }

    [Fact]
    public void AFullGiftChainAlsoGivesThePlantThatThePlayerChooses()
    {
        WatchAdsForGifts(6);
        Assert.Equal((false, true), (Shows(watch), Shows(Panel("Chain", "Stage/Ordered"))));
        FarmGame.Jump(18 * Hour);
        Tap(Panel("Chain", "Stage/Plants/0"));
        Tap(Panel("Chain", "Close"));
        Tap("CornerRight/Chain/Button");
        Assert.False(Part<Button>(watch).Interactable || Part<Toggle>(Panel("Chain", "Stage/Plants/0")).Checked);

        var cards = ((ReferenceRewardCounter)game.Farm.Chain.Reference!).rewards.items[6..].ConvertAll(reward => game.Get<DataPlant>(ReferenceType.Plants, reward.ResourceId));
        var before = cards.ConvertAll(card => card.Level);
        var gems = game.Gems.Value;
        var boxes = game.Farm.LootBoxes.Owned;
        var popups = Popups();
        foreach (var choice in new[] { 0, 1, 1 }) Tap(Panel("Chain", $"Stage/Plants/{choice}"));
        Tap(watch);
        Assert.Equal([0, 1, 0, 0], cards.Zip(before, (card, level) => card.Level - level));
        // No plot is automated, so the time warp of an hour was replaced by the gems that it costs.
        Assert.Equal((gems + 15 + 10, boxes + 4), (game.Gems.Value, game.Farm.LootBoxes.Owned));
        Assert.Equal([[PopupType.Gems, 10.0], [PopupType.Box, 3.0], [PopupType.Plants, cards[1].Reference.icon]], popups());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void WhoseCardsAreCompleteSeesAndGetsGemsInsteadOfPieces()
    {
        game.Plant(0, automated: true);
        foreach (var card in game.Farm.Plants.Cards.SkipLast(1)) card.UpgradeNTimes(1000);
        var last = game.Farm.Plants.Cards[^1];
        WatchAdsForGifts(6);
        FarmGame.Jump(18 * Hour);
        Request(Page.Base);

        // As long as a card lacks pieces, it can be chosen, although it was not among the plants drawn when the chain began.
        Request(Page.Chain);
        var choices = Thing(Panel("Chain", "Stage/Plants")).Transform.Children.Where(plant => plant.Object.Active);
        Assert.Same(Resources.Load<Picture>(last.Reference.icon), choices.Single().Object.Get<ItemChain>()!.icon.Picture);
        Assert.False(Part<Button>(watch).Interactable);
        Request(Page.Base);

        last.UpgradeNTimes(1000);
        var (gems, boxes) = (game.Gems.Value, game.Farm.LootBoxes.Owned);
        Request(Page.Chain);
        Assert.False(Shows(Panel("Chain", "Stage/Plants")));
        Assert.Equal(["5", "3", "1", "10", "9", "12"], Row.Select(item => item.Object.Get<ItemChain>()!.text.Text));
        Tap(watch);
        Assert.Equal((gems + 39, boxes), (game.Gems.Value, game.Farm.LootBoxes.Owned));

        // A gift that doubles the gold may find some when it is taken.
        game.Gold.Set(0);
        Request(Page.DailyBonus);
        Assert.Equal(["9", "2X", "6", "12"], ((int[])[2, 3, 7, 12]).Select(day => Day(day).text.Text));
        game.Farm.GiveBox();
        Assert.Equal((gems + 39 + 3, boxes), (game.Gems.Value, game.Farm.LootBoxes.Owned));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void ADailyGiftIsClaimedOnceAndTheNextBecomesAvailableOnTheOpenPage()
    {
        var gems = game.Gems.Value;
        Tap("CornerRight/Daily/Button");
        Play.Tap(Root + claim);
        Play.Click();
        Crash();
        Tap("CornerRight/Daily/Button");
        Assert.Equal((gems + Month[0].amount, "January", "Tomorrow"), (game.Gems.Value, TextOf(Panel("Daily", "Side/Month")), TextOf(claim + "/Label")));
        Assert.True(Day(1).owned1.Object.Active && Day(2).tomorrow.Object.Active && !Day(2).owned1.Object.Active);
        FarmGame.Jump(20 * Hour);
        Assert.Equal(("Claim", false), (TextOf(claim + "/Label"), Day(2).tomorrow.Object.Active));
    }

    [Theory, InlineData(5, 1), InlineData(31, 0), InlineData(367, 0)]
    public void TheDailyGiftsRestartInAnotherMonthAndInTheSameMonthOfAnotherYear(int daysAway, int taken)
    {
        Tap("CornerRight/Daily/Button");
        Tap(claim);
        Return(hours: 24 * daysAway);
        Assert.Equal(taken, game.Farm.Daily.Counter);
    }

    [Fact]
    public void AGiftTakenJustAfterMidnightStaysTakenInItsMonthWhenTheClockIsCorrected()
    {
        Return((new DateTime(2026, 2, 1, 0, 0, 10) - Clock.Now).TotalHours);
        Tap("CornerRight/Daily/Button");
        Tap(claim);
        var gifts = Month.ConvertAll(gift => gift.ResourceId);
        foreach (var correction in (int[])[-20, 20])
        {
            FarmGame.Jump(correction);
            Request(Page.Base);
            Request(Page.DailyBonus);
            Assert.Equal((1, "Tomorrow"), (game.Farm.Daily.Counter, TextOf(claim + "/Label")));
        }
        Assert.Equal(gifts, Month.ConvertAll(gift => gift.ResourceId));
    }

    [Fact]
    public void APageLeftOpenOnTheLastDayOfAMonthShowsTheGiftsOfTheNextOne()
    {
        Return((new DateTime(2026, 1, 31, 20, 0, 0) - Clock.Now).TotalHours);
        game.Farm.Daily.Counter = 4;
        Tap("CornerRight/Daily/Button");
        FarmGame.Jump(12 * Hour);
        Play.Wait(0.5);
        var gems = game.Gems.Value;
        Assert.Equal("February", TextOf(Panel("Daily", "Side/Month")));
        Tap(claim);
        Assert.Equal((gems + Month[0].amount, 1, "Tomorrow"), (game.Gems.Value, game.Farm.Daily.Counter, TextOf(claim + "/Label")));
    }

    [Fact]
    public void EachDailyGiftGivesTheRewardThatItShows()
    {
        Return((new DateTime(2026, 3, 1, 20, 0, 0) - Clock.Now).TotalHours);
        game.Gold.Set(100);
        var popups = Popups();
        Tap("CornerRight/Daily/Button");
        Assert.Equal(("2X", "24", true), (Day(3).text.Text, Day(15).text.Text, Day(28).textC.Object.Active));
        for (var day = 1; day <= 28; day++)
        {
            Tap(claim);
            Assert.Equal((day < 28 ? "Tomorrow" : "Next month", false), (TextOf(claim + "/Label"), Part<Button>(claim).Interactable));
            if (day < 28) FarmGame.Jump(23.9 * Hour);
        }
        // The first gift of April comes on the day after the 31st.
        FarmGame.Jump(2 * 24 * Hour);
        Assert.Equal("Next month", TextOf(claim + "/Label"));
        FarmGame.Jump(24 * Hour);
        Assert.Equal("Tomorrow", TextOf(claim + "/Label"));
        Assert.Equal(28, popups().Count);
        Assert.Equal([PopupType.Gold, 100.0], popups()[2]);
        var gold = Month.Where(day => day.ResourceId == "resources.gold").Aggregate(100.0, (owned, day) => owned * day.amount);
        var boxes = (long)Month.Where(day => day.resourceType == ReferenceType.LootBox).Sum(day => day.amount);
        Assert.Equal((gold, boxes, 1), (game.Gold.Value, game.Farm.LootBoxes.Owned, game.Bonus("profits.permanent").Grade));
        Assert.Empty(game.Complaints);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ADailyTileUsedInTheGiftChainHasACheckMarkButNoVeilAndNoTomorrowLabel(bool inChain)
    {
        Tap("CornerRight/Daily/Button");
        Tap(claim);
        foreach (var number in (int[])[1, 2])
        {
            Day(number).chain = inChain;
            Day(number).Initialize(Month[number - 1], 1);
        }
        Assert.Equal((true, !inChain, !inChain), (Day(1).owned1.Object.Active, Day(1).owned2.Object.Active, Day(2).tomorrow.Object.Active));
    }

    /// <summary>Starts to record requests for popups. Returns a function that gives the parameters of each one recorded so far.</summary>
    static Func<List<object?[]>> Popups() => Listen(Message.NewPopup);

    /// <summary>Opens the gift chain and watches an ad for each gift.</summary>
    static void WatchAdsForGifts(int gifts)
    {
        Tap("CornerRight/Chain/Button");
        for (var i = 0; i < gifts; i++) WatchAd(watch);
    }
}
