using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class LevelsTests : IDisposable
{
    readonly Market market = new(() => [(new ReferenceLevels
    {
        items = [.. Enumerable.Range(0, 30).Select(order => new ReferenceLevel { id = $"levels.{order}", Order = order })],
    }, new DataLevels())]);

    public void Dispose() => market.Dispose();

    static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;

    [Theory]
    [InlineData(0, 0)]
    [InlineData(29, 29)]
    [InlineData(30, 23)]
    [InlineData(35, 28)]
    [InlineData(36, 20)]
    public void AfterTheLastLevelSomeLevelsRepeat(long finished, int position)
    {
        Levels.Current = finished;
        Assert.Equal($"levels.{position}", Levels.CurrentLevel?.ReferenceId);
        Levels.StartLevel();
        Levels.EndLevel(skip: false, moves: 12);
        Assert.Equal((12, true, $"{finished + 2}"), (Levels.PreviousLevel!.Steps, Levels.PreviousLevel.Completed, Levels.CurrentLevelName));

        market.Restart();
        Assert.Equal(finished + 1, Levels.Current);
        Assert.Equal((0, true), (Levels.PreviousLevel!.Steps, Levels.PreviousLevel.Completed));
    }

    [Fact]
    public void AShortListOfLevelsDoesNotRepeat()
    {
        Levels.Reference!.Save(Levels.Reference.Items[..21]);
        Levels.Current = 21;
        Levels.StartLevel();
        Levels.EndLevel(skip: false, moves: 0);
        Assert.Equal(["All levels complete!", "All levels complete!"], market.Errors);
        Assert.Equal(21, Levels.Current);
    }

    [Theory]
    [InlineData(-1, 99, "Prefabs/Stages/stages.-1")]
    [InlineData(0, 100, "Prefabs/Stages/stages.0")]
    [InlineData(10, 110, "Prefabs/Stages/stages.10")]
    [InlineData(70, 201, "Prefabs/Stages/stages.70")]
    public void TheRewardOfALevelDependsOnItsNumber(long order, double amount, string stage)
    {
        var level = new ReferenceLevel();
        level.Deserealize(new ReferenceLevel { id = "levels.any", Order = order, reward = { amount = 7, ResourceId = "resources.gems" } }.Serialize());
        Assert.Equal(("levels.any.reward", "resources.money", amount, stage), (level.reward.Id, level.reward.ResourceId, level.reward.amount, level.Prefab));
    }

    [Fact]
    public void ANewLevelIsAddedAtTheEnd()
    {
        var levels = Levels.Reference!;
        levels.Update(levels.NewItem()!);
        Assert.Equal(("levels.30", 30), (levels.Items[^1].Id, levels.Items[^1].Order));
    }
}
