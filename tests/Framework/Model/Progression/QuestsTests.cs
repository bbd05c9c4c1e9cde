using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class QuestsTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>For each kind of quest, an action that raises the player's progress to a number.</summary>
    static readonly Dictionary<string, Action<SmallGame, int>> sources = new()
    {
        ["boats"] = (game, _) => game.Unit("boat").IncrementOwnNumber(merged: false),
        ["ads"] = (game, _) => game.Resource("ads").Increment(1),
        ["merges"] = (game, _) => game.Unit("raft").IncrementOwnNumber(merged: true),
        ["guests"] = (game, _) => game.Long("guests").Increment(1),
        ["rank"] = (game, count) => game.Experience.Set(100 * count - 50),
        ["premium"] = (game, count) => game.Resource("premium").Set(count),
    };

    public static TheoryData<string> Kinds => [.. sources.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EachKindOfQuestPaysEachOfItsGradesOnce(string kind)
    {
        void BringTo(int count) => sources[kind](game, count);
        (QuestState, long, double) Quest() => (game.Quest(kind).State, game.Quest(kind).Level, game.Gems.Value);

        BringTo(1);
        Assert.Equal((QuestState.Started, 0, 5), Quest());
        Assert.False(game.Quest(kind).Collect(game.Player));
        game.Return();
        BringTo(2);
        Assert.Equal((QuestState.Completed, 0, 5), Quest());
        Assert.True(game.Quests.HasCompleted);

        game.Return();
        Assert.True(game.Quest(kind).Collect(game.Player));
        Assert.False(game.Quest(kind).Collect(game.Player));
        Assert.Equal((QuestState.Started, 1, 6), Quest());
        BringTo(3);
        BringTo(4);
        game.Return();
        Assert.True(game.Quest(kind).Collect(game.Player));
        Assert.False(game.Quest(kind).Collect(game.Player));
        BringTo(5);
        game.Return();
        Assert.Equal((QuestState.Collected, 1, 8), Quest());
        Assert.Equal(3, game.Quest(kind).Amount);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ACompletedQuestPaysEvenIfItsCountHasFallenBelowTheTarget()
    {
        var quest = game.Quest("guests");
        quest.Reference!.GetReward(game.Player);
        Assert.Equal(5, game.Gems.Value);

        game.Long("guests").Set(2);
        game.Long("guests").Set(0);
        quest.Collect(game.Player);
        Assert.Equal(6, game.Gems.Value);
    }

    [Fact]
    public void TheNextGradeIsCompletedAtOnceIfItsTargetIsAlreadyReached()
    {
        game.Long("guests").Set(7);
        Assert.True(game.Quest("guests").Collect(game.Player));
        Assert.Equal((QuestState.Completed, 1), (game.Quest("guests").State, game.Quest("guests").Level));

        // Spending what a quest asked for does not cost its reward.
        game.Resource("premium").Set(2);
        game.Resource("premium").Set(0);
        Assert.True(game.Quest("premium").Collect(game.Player));
        Assert.Equal(5 + 1 + 1, game.Gems.Value);
    }

    [Fact]
    public void AQuestCanStartItsNextGradeWithoutBeingCollected()
    {
        game.Heard.Clear();
        game.Unit("raft").IncrementOwnNumber(merged: true);
        var chapters = game.Quest("chapters");
        Assert.Equal((QuestState.Started, 1), (chapters.State, chapters.Level));
        Assert.Equal([chapters, chapters], game.Heard.Where(heard => heard.Message == Message.QuestStateChanged).Select(heard => heard.Parameters[0]));
        Assert.Equal(5, game.Gems.Value);
    }

    /// <summary>Both daily quests share the time at which their day began.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DailyQuestsRestartAfterADay(bool playsOn)
    {
        void Wait(double hours)
        {
            if (playsOn) SmallGame.Pass(hours);
            else game.Return(hours);
            SmallGame.GoTo(Page.Base);
        }

        game.Unit("raft").IncrementOwnNumber(merged: true);
        game.Resource("ads").Increment(3);
        Wait(20);
        Assert.Equal((1, 3), (game.Quest("daily.merges").Amount, game.Quest("daily.ads").Amount));

        // Rewards that the player forgot are not lost, and achievements don't restart each day.
        Wait(5);
        Assert.Equal((0, 0, QuestState.Started), (game.Quest("daily.merges").Amount, game.Quest("daily.ads").Amount, game.Quest("daily.ads").State));
        Assert.Equal(5 + 1 + 2, game.Gems.Value);
        Assert.Contains(Page.CongratulatePrice, game.Windows());
        Assert.Equal((1, 3), (game.Quest("merges").Amount, game.Quest("ads").Amount));

        game.Resource("ads").Increment(3);
        game.Quest("daily.ads").Collect(game.Player);
        game.Quest("daily.ads").Collect(game.Player);
        Assert.Equal(QuestState.Collected, game.Quest("daily.ads").State);
        game.Resource("ads").Increment(1);
        Wait(25);
        Assert.Equal((QuestState.Started, 0, 0), (game.Quest("daily.ads").State, game.Quest("daily.ads").Level, game.Quest("daily.ads").Amount));
    }

    [Fact]
    public void EachKindOfQuestIsReadBackFromItsDictionary()
    {
        var records = ExtensionsBase.GetRefs<ReferenceQuests>(ReferenceType.Quests)!;
        var ads = records.GetRef<ReferenceQuest>("quests.ads")!;
        Assert.Equal("Watch 2 ads", ads.Name);

        foreach (var record in records.Items.Where(record => record is not ReferenceQuestResource))
        {
            var copy = (ReferenceQuest)records.CreateItem(record.Serialize())!;
            Assert.IsType(record.GetType(), copy);
            Assert.Equal(JsonHelper.ToJSON(record.Serialize()), JsonHelper.ToJSON(copy.Serialize()));
            Assert.Equal($"{record.Id}.grades.0.reward", copy.grades.ItemsByLevel[0].reward.Id);
        }
        Assert.Null(records.CreateItem(new() { ["id"] = "quests.odd", ["questType"] = "quest.odd" }));
    }

    [Fact]
    public void SavingReplacesAllQuestRecordsButThoseForResources()
    {
        var records = ExtensionsBase.GetRefs<ReferenceQuests>(ReferenceType.Quests)!;
        string Ids() => string.Join(' ', records.Items.Select(record => record.Id["quests.".Length..]));
        Assert.Equal("ads daily.ads merges chapters daily.merges place boats guests rank premium", Ids());

        records.Save([records.itemsRank[0], new ReferenceQuestResourceRandomized { id = "quests.new" }, records.itemsUnit[0], records.itemsAds[1]]);
        Assert.Equal("daily.ads boats rank premium", Ids());
    }

    [Theory, InlineData(1, "007"), InlineData(2, "010")]
    public void ANewUnitQuestIsForAShipThreeLevelsHigher(int count, string ship)
    {
        var records = new ReferenceQuests { itemsUnit = [.. Enumerable.Range(0, count).Select(i => new ReferenceQuestUnit { id = $"{i}" })] };
        records.Update(records.NewItem()!);
        var added = records.itemsUnit[count];
        Assert.Equal(($"quests.unit{ship}", $"units.ship{ship}", $"quests.unit{ship}.name"), (added.id, added.unitId, added.name));
    }

    [Fact]
    public void OnlyProgressAfterTheStartOfAQuestCounts()
    {
        game.Quest("ads").SetLastAmount(10);
        game.Resource("ads").Set(11);
        Assert.Equal((1, QuestState.Started), (game.Quest("ads").Amount, game.Quest("ads").State));
    }

    [Theory, InlineData(0.05f, false), InlineData(0.1f, true)]
    public void AnAlmostTransparentRewardColourBecomesWhite(float opacity, bool stays)
    {
        var grade = new ReferenceQuestGrade { reward = { Color = new(1, 0, 0, opacity) } };
        grade.OnLoaded();
        Assert.Equal(stays ? new(1, 0, 0, opacity) : Color.White, grade.reward.Color);
    }
}
