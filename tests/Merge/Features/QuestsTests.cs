using System.Text.RegularExpressions;

namespace Merge.Tests.Features;

public sealed class QuestsTests : IDisposable
{
    const string Content = "Quests/Panel/List/Content";

    /// <summary>Gold that a simulated player with five short visits a day has earned after two months.</summary>
    const double GoldOfTwoMonths = 1e21;

    readonly MainPageScene mainPage = new(step: 100);

    MergeGame Game => mainPage.Game;

    public void Dispose() => mainPage.Dispose();

    /// <summary>The cases are: below the target, above the target, and two places on the leaderboard, where lower is better.</summary>
    [Theory]
    [InlineData("quests.merge", 7, "7/50", 0.14, false)]
    [InlineData("quests.merge", 60, "50/50", 1, true)]
    [InlineData("quests.rating001", 180, "180/90", 0.5, false)]
    [InlineData("quests.rating001", 9999, "-/90", 0.009, false)]
    public void AQuestShowsItsProgressToTheTarget(string id, double amount, string progress, float part, bool complete)
    {
        MainPageScene.Open(Page.Quests);
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, id);
        quest.SetAmount(amount);
        if (!quest.Reference!.lowerBetter) quest.Reference.Check();
        var row = RowOf(id);
        Assert.Equal((progress, complete), (row.txtProgress.Text, row.btnClaim.Object.Active));
        Assert.Equal(part, row.sliderProgress.Value, 0.001);
    }

    [Fact]
    public void EachQuestGradeIsCollectedSeparatelyAndTheLastEndsTheQuest()
    {
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, "quests.merge");
        Game.Gems.Set(0.0);
        quest.SetAmount(320);
        quest.Reference!.Check();
        MainPageScene.Open(Page.Quests);
        var row = RowOf("quests.merge");

        Claim(row);
        Assert.Equal((2, 1, QuestState.Completed), (Game.Gems.Value, quest.Level, quest.State));
        Assert.Equal(("Gems", "2"), (TextOf("Congratulation/Panel/Name"), TextOf("Congratulation/Panel/Text")));
        Tap("Congratulation/Panel/Exit");
        Assert.Equal(Page.Quests, CurrentPage);
        Claim(row);
        Assert.Equal((6, 2, QuestState.Started), (Game.Gems.Value, quest.Level, quest.State));

        quest.Level = 4;
        quest.SetAmount(25000);
        quest.Reference.Check();
        MainPageScene.Open(Page.Quests);
        Claim(row);
        Assert.False(row.Object.Active);
    }

    /// <summary>Places bring medals and nothing to collect. A medal stays even if the player falls behind again.</summary>
    [Fact]
    public void TheFirstPlaceWinsAllMedalsAndEndsItsQuest()
    {
        MainPageScene.Open(Page.Quests);
        var (row, quest) = (RowOf("quests.rating001"), Game.Get<DataQuest>(ReferenceType.Quests, "quests.rating001"));
        Assert.True(row.Object.Active);
        var regatta = Game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
        regatta.Enter();
        Game.Resource("earnings").Increment(1e15);
        for (var look = 0; look < 12; look++) regatta.UpdateStandings();
        Assert.False(row.Object.Active);
        Assert.False(Game.Player.GetDatas<DataQuests>(ReferenceType.Quests)!.HasCompleted);

        quest.SetAmount(50);
        Request(Page.Career, 1);
        Assert.Equal("Collected: 10/10", TextOf("Career/Panel/Glory/Collected"));
        Assert.All(Scene.FindComponents<ItemAwardMergeGames>(), medal => Assert.False(medal.icon.Greyed));
    }

    [Fact]
    public void AMessageAppearsWhenAllAchievementsAreDone()
    {
        MainPageScene.Open(Page.Quests);
        Assert.False(Shows($"{Content}/Lasting/Done"));
        foreach (var quest in Game.Player.GetDatas<DataQuests>(ReferenceType.Quests)!.Items.Cast<DataQuest>()) quest.SetState(QuestState.Collected);
        Assert.True(Shows($"{Content}/Lasting/Done"));
    }

    /// <summary>The targets of some grades were higher in older versions, whose saves contain progress between the old target and the new one.</summary>
    [Theory]
    [InlineData("quests.ship003", 2, 250, new[] { 3 })]
    [InlineData("quests.ship003", 2, 450, new[] { 3, 5, 8 })]
    [InlineData("quests.merge", 4, 21000, new[] { 30 })]
    public void WhoHasPassedALoweredTargetCollectsEachRewardOnce(string id, int level, int reached, int[] gems)
    {
        Game.Place(5);
        Game.Get<DataFeature>(ReferenceType.Features, "features.quests").SetShow();
        Game.Save();
        Change("quests", id, "level", level);
        Change("quests", id, "amount", reached);
        Change("units", id.Replace("quests", "units"), "ownNumber", reached);
        Game.Crash();
        Play.Wait(2);
        Assert.True(Shows("Harbour/Buttons/Column/Quests/Badge"));

        MainPageScene.Open(Page.Quests);
        foreach (var reward in gems)
        {
            var before = Game.Gems.Value;
            Claim(RowOf(id));
            Assert.Equal(reward, Game.Gems.Value - before);
            mainPage.Crash();
            MainPageScene.Open(Page.Quests);
        }
        Assert.NotEqual(QuestState.Completed, Game.Get<DataQuest>(ReferenceType.Quests, id).State);

        void Change(string file, string record, string field, int value)
        {
            var path = Path.Combine(Game.Folder, file + ".json");
            File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), $$"""("{{record}}"[^}]*"{{field}}": )\d+""", $"${{1}}{value}"));
        }
    }

    [Fact]
    public void TheGoldOfTwoMonthsBuysEveryShipForTheAchievements()
    {
        foreach (var quest in Game.Player.GetDatas<DataQuests>(ReferenceType.Quests)!.Items.Select(quest => quest.Reference).OfType<ReferenceQuestUnit>())
        {
            var ship = Game.Get<DataUnitMerge>(ReferenceType.Units, quest.unitId).Reference!;
            Assert.InRange(ship.price.GetAmount(Game.Player, (long)quest.grades.items.Max(grade => grade.amount)), 0, GoldOfTwoMonths);
        }
    }

    [Fact]
    public void TheWindowOpensOnTheTabWithARewardToCollect()
    {
        foreach (var (id, tab) in new[] { ("quests.daily.merge", "Daily"), ("quests.merge", "Lasting") })
        {
            var quest = Game.Get<DataQuest>(ReferenceType.Quests, id);
            quest.SetAmount(60);
            quest.Reference!.Check();
            MainPageScene.Open(Page.Quests);
            Assert.True(Shows($"{Content}/{tab}"));
            quest.Collect(Game.Player);
            MainPageScene.Open(Page.Base);
        }
    }

    /// <summary>Both tabs have a reward. When the last one of a tab is collected, the tab stays until the window is opened anew.</summary>
    [Theory]
    [InlineData("quests.merge", "Lasting", "Daily", true)]
    [InlineData("quests.daily.merge", "Daily", "Lasting", false)]
    public void TheTabStaysWhileThePlayerCollects(string id, string tab, string other, bool withEscape)
    {
        Game.Tutorial.Complete();
        foreach (var quest in new[] { "quests.merge", "quests.daily.merge" })
        {
            Game.Get<DataQuest>(ReferenceType.Quests, quest).SetAmount(60);
            Game.Get<DataQuest>(ReferenceType.Quests, quest).Reference!.Check();
        }
        MainPageScene.Open(Page.Quests);
        Tap($"Quests/Panel/{tab}");
        Claim(RowOf(id));
        Assert.Equal(Page.CongratulatePrice, CurrentPage);
        if (withEscape) Play.Strike(Key.Escape);
        else Tap("Congratulation/Panel/Exit");
        Play.Wait(0.5);
        Assert.Equal((Page.Quests, true), (CurrentPage, Shows($"{Content}/{tab}")));

        Tap("Quests/Panel/Close");
        MainPageScene.Open(Page.Quests);
        Assert.True(Shows($"{Content}/{other}"));
    }

    [Fact]
    public void DailyQuestsRestartTheNextDay()
    {
        MainPageScene.Open(Page.Quests);
        Tap("Quests/Panel/Daily");
        Assert.False(Shows($"{Content}/Lasting"));
        DataQuest[] quests = [.. Game.Player.GetDatas<DataQuests>(ReferenceType.Quests)!.Items.Cast<DataQuest>().Where(quest => quest.Reference!.section == QuestSection.DailyQuests)];
        Assert.Equal(4, quests.Length);
        foreach (var quest in quests)
        {
            Assert.True(Shows($"{Content}/Daily/Rows"));
            quest.SetAmount(1000);
            quest.Reference!.Check();
            quest.Collect(Game.Player);
        }
        Assert.False(Shows($"{Content}/Daily/Rows"));

        Clock.SetNow(Clock.Now.AddHours(25));
        MainPageScene.Open(Page.Base);
        Assert.All(quests, quest => Assert.Equal((0, QuestState.Started), (quest.Amount, quest.State)));
    }

    [Fact]
    public void ForgottenRewardsOfTheLastQuestsSayWhatTheyAreFor()
    {
        Game.Tutorial.Complete();
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, "quests.daily.merge");
        quest.SetAmount(1000);
        quest.Reference!.Check();
        Game.Return(hours: 24);
        Play.Wait(1);
        Assert.Equal(("Reward from last time", "Gems", "2"), (TextOf("Congratulation/Panel/Title/Label"), TextOf("Congratulation/Panel/Name"), TextOf("Congratulation/Panel/Text")));
    }

    static ItemQuestMergeGames RowOf(string id) =>
        Scene.FindComponents<ItemQuestMergeGames>().Single(row => row.rewardPricePlacer.Children.Single().Object.Name.Contains($"[{id}."));

    static void Claim(ItemQuestMergeGames row)
    {
        row.btnClaim.Clicked.Send();
        Play.Wait(0.2);
    }
}
