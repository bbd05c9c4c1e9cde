namespace Farm.Tests;

/// <summary>Tests the data of drops, the gift chain, daily gifts and quests.</summary>
public sealed class GiftDataTests : IDisposable
{
    readonly FarmGame game = new();
    readonly StubPlot plot = new();

    DataFarm Farm => game.Farm;

    /// <summary>Ids of the plants among which the player chooses the last gift of the chain.</summary>
    string[] ChainPlants => [.. RewardsOf(Farm.Chain)[6..].Select(reward => reward.ResourceId)];

    /// <summary>Ids of the plants among this month's daily gifts.</summary>
    string[] MonthPlants => [.. ((int[])[11, 17, 23]).Select(day => RewardsOf(Farm.Daily)[day].ResourceId)];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, false, 20), InlineData(0, true, 0), InlineData(1000, false, 4), InlineData(10_000, false, 2)]
    public void CollectingGoldGivesExperienceLessOftenAtHigherRanksAndNeverInTheSun(double experience, bool underTheSun, int drops)
    {
        Farm.Reference.expChanceDelta = 100;
        Farm.Experience.Set(experience);
        if (underTheSun) game.Weather("sun").Activate();
        for (var i = 0; i < 20; i++)
        {
            Tell(Message.IncomeCollected, "coin", plot);
            Assert.Contains(Farm.Experience.Value - experience, (double[])[0, 25]);
            Farm.Experience.Set(experience);
        }
        Assert.Equal(drops, plot.Experience);
    }

    [Fact]
    public void ABoxCanDropAfterEveryHundredCollectionsAndAtAnyTapInTheHarvest()
    {
        Farm.Reference.boxChanceDelta = 20;
        for (var i = 0; i < 100; i++) Tell(Message.IncomeCollected, plot);
        Assert.Equal(0, plot.Boxes);
        Tell(Message.IncomeCollected, plot);
        Assert.Equal((1, 1), (plot.Boxes, Farm.LootBoxes.Owned));

        // The chance starts at 0 and rises by 2.2 thousandths with each tap. So a box takes 27 taps on average.
        for (var i = 0; i < 2700; i++) Tell(Message.SlotHarvested, 0, plot, false);
        Assert.InRange(plot.Boxes, 85, 120);
    }

    [Fact]
    public void TheGiftChainIsReadyThreeHoursPerAdAfterTheFirstAdAndKeepsItsPlants()
    {
        var plants = ChainPlants;
        Assert.Equal(4, plants.Distinct().Count(Farm.Plants.Contains));
        Farm.ChainStep();
        game.Return(hours: 2);
        for (var i = 0; i < 7; i++) Farm.ChainStep();
        Assert.Equal([2, 3, 4, 5, 6], game.Told(Message.ChainAdsStep).Select(told => told.Int()));

        game.Return(hours: 15.9);
        Farm.ChainAdsCheck();
        Assert.False(Farm.ChainAdsRewardReady);
        FarmGame.Jump(600);
        Farm.ChainAdsCheck();
        game.Return();
        Assert.Single(game.Told(Message.ChainRewardReady));
        Assert.Equal(plants, ChainPlants);

        Tell(Message.RemakeChain);
        Farm.ChainAdsCheck();
        Assert.Equal((0, false), (Farm.Chain.Counter, Farm.ChainAdsRewardReady));
        Assert.NotEqual(plants, ChainPlants);
    }

    [Theory]
    [InlineData("2026-01-10", "2026-01-30", false), InlineData("2026-01-30", "2026-02-02", true), InlineData("2026-12-30", "2027-01-02", true)]
    public void TheDailyGiftsRestartWithNewPlantsInANewMonthButNotAfterMissedDays(DateTime left, DateTime back, bool isNew)
    {
        Clock.SetNow(left);
        Tell(Message.SetPage, Page.Base);
        Farm.Daily.Counter = 5;
        var plants = MonthPlants;
        game.Return((back - left).TotalHours);
        Tell(Message.SetPage, Page.Base);
        Play.Frames(3);
        Assert.Equal(isNew ? 0 : 5, Farm.Daily.Counter);
        if (isNew) Assert.NotEqual(plants, MonthPlants);
        else Assert.Equal(plants, MonthPlants);
        Assert.Single(game.Told(Message.DailyNotification));
    }

    [Fact]
    public void EveryRewardOfTheGiftChainAndTheDailyGiftsHasAPictureAndCanBeGiven()
    {
        foreach (var (counter, length) in new[] { (Farm.Chain, 10), (Farm.Daily, 28) })
        {
            Assert.Equal(Enumerable.Range(0, length), RewardsOf(counter).Select(reward => (int)reward.Order));
            Assert.All(RewardsOf(counter), reward => Assert.True(Resources.Load<Picture>(reward.Icon) != null && reward.CanBeGiven(game.Player) && reward.Get(game.Player)));
        }
        Assert.Equal(1, game.Bonus("profits.permanent").Grade);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void QuestsStartLateInTheTutorialAndNoQuestIsActiveTwice()
    {
        game.GoToStep(12);
        Farm.QuestsCheck(game.Player);
        Assert.Equal(["", "", ""], Farm.Quests.ActiveItems);

        game.GoToStep(13);
        Farm.AddGold(3200);
        Farm.QuestsCheck(game.Player);
        for (var i = 0; i < 100; i++)
        {
            var before = Farm.Quests.ActiveItems;
            Assert.DoesNotContain(Farm.Quests.GetInactiveQuest(0, game.Player), before);
            var rolled = Farm.Quests.Slots[0];
            var record = Farm.Quests.QuestInSlot(0)!.Reference;
            var (least, most) = record.id switch { "quests.gold" => (1020, 4020), "quests.seeds" => (20, 20), _ => (record.minValue, record.maxValue) };
            Assert.InRange(rolled.Amount, least, most);
            Assert.InRange(rolled.Gems, 2, 6);
            Assert.Equal(200, rolled.Exp);
        }
    }

    [Fact]
    public void AQuestCountsOnlyFromItsStartPaysOnceAndIsReplacedAfterAPause()
    {
        game.GoToStep();
        game.Resource("cat").Set(40);
        Farm.Quests.ActivateQuest(game.Get<DataQuestFarm>(ReferenceType.Quests, "quests.cat"), 1, game.Player);
        var rolled = Farm.Quests.Slots[1];
        game.Resource("cat").Increment(rolled.Amount - 1);
        game.Resource("doghouse").Increment(100);
        game.Return();
        Assert.False(Farm.Quests.HasCompleted);

        game.Gems.Set(0);
        game.Resource("cat").Increment(1);
        var quest = Farm.Quests.QuestInSlot(1)!;
        Assert.Equal((true, false), (quest.Collect(game.Player), quest.Collect(game.Player)));
        Assert.Equal((1, rolled.Exp), (quest.Completed, Farm.Experience.Value));
        Assert.Equal(rolled.Gems + Farm.Rank.Current!.Rewards!.Items.Cast<ReferencePrice>().Single().amount, game.Gems.Value);
        Assert.Equal([0, 1800, 0], Farm.QuestTimes.Select(timer => Math.Max(timer.Left, 0)));

        foreach (var (hours, state) in new[] { (0.4, QuestState.Collected), (0.2, QuestState.Started) })
        {
            game.Return(hours);
            Farm.QuestsCheck(game.Player);
            Assert.Equal(state, Farm.Quests.QuestInSlot(1)!.State);
        }
    }

    static List<ReferenceRewardUniversal> RewardsOf(DataRewardCounter counter) => ((ReferenceRewardCounter)counter.Reference!).rewards.items;

    /// <summary>Plot that counts the drops it gets.</summary>
    sealed class StubPlot : IDropSite
    {
        public int Experience { get; private set; }
        public int Boxes { get; private set; }

        public void SpawnExp() => Experience++;
        public void SpawnBox() => Boxes++;
    }
}
