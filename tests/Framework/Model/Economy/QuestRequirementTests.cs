using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class QuestRequirementTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("quests.merge", 1, false, 0.25, "5/20")]
    [InlineData("quests.merge", 2, false, 0.25, "5/20")]
    [InlineData("quests.merge", 3, true, 0.25, "5/20")]
    [InlineData("quests.empty", 1, true, 1, "none")]
    [InlineData("quests.gone", 3, false, 1, "none")]
    public void AQuestRequirementHoldsOnceTheQuestHasPassedTheGrade(string quest, long level, bool holds, double share, string text)
    {
        new SceneObject("Records").Add<Records>();
        var quests = new SceneObject("Player").Add<Profile>().GetDatas<DataQuests>(ReferenceType.Quests)!;
        quests.Init();
        var merge = quests.GetItem<DataQuest>("quests.merge")!;
        merge.Level = level;
        merge.Amount = 5;

        var requirement = new RequirementQuestComplete { id = "open", questId = quest, level = 2, label = "none" };
        Assert.Equal((holds, share, text), (requirement.Check(null!), requirement.Percent(null!), requirement.Text(null!)));
        Assert.Equal(text == "none" ? "" : "Merge!", requirement.Description);
    }

    sealed class Records : ReferencesContainerBase
    {
        readonly ReferenceQuests quests = new()
        {
            itemsMerge = [new() { id = "quests.merge", name = "Merge!", grades = { items = [new() { level = 2, amount = 20 }] } }],
        };

        protected override ReferenceCollection? Find(ReferenceType type) => type == ReferenceType.Quests ? quests : base.Find(type);
    }

    sealed class Profile : ProfileBase
    {
        protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["quests"] = new DataQuests() };
    }
}
