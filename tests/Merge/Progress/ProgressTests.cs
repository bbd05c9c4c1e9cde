namespace Merge.Tests.Progress;

public sealed class ProgressTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Earlier versions saved all progress in a single file.</summary>
    [Fact]
    public void ProgressIsRestoredFromASingleDocument()
    {
        game.Place(3, 5);
        game.Cell(1).SetState(UnitState.Busy);
        game.Board.IncrementSpawns(3);
        game.GoToStep(9);
        game.Get<DataFeatureMerge>(ReferenceType.Features, "features.quests").SetShow();
        var document = MonoBehaviourBase.Profile!.GetJSON();

        using var other = new MergeGame();
        MonoBehaviourBase.Profile!.Deserealize(JsonHelper.FromJSON(document));
        Assert.Equal([3, 5, 0, 0], other.Cells);
        Assert.Equal((true, 5, 9, 1), (other.Cell(1).IsBusy, other.Board.Spawns, other.Tutorial.Step, other.Unit(5).OwnNumber));
        Assert.True(other.Get<DataFeatureMerge>(ReferenceType.Features, "features.quests").Show);
    }

    [Theory]
    [InlineData(1000, 1100, 0, 0)]
    [InlineData(1000, 1101, 0, 1)]
    [InlineData(1000, 10, 0, 0)]
    [InlineData(0, 1, 0, 1)]
    [InlineData(1000, 1000, 1, 1)]
    public void ServerProgressIsAheadWithMoreGemsOrMuchMoreGold(double here, double server, double moreGems, int ahead)
    {
        game.Gold.Set(server);
        game.Gems.Increment(moreGems);
        var document = JsonHelper.FromJSON(MonoBehaviourBase.Profile!.GetJSON())!;
        game.Gold.Set(here);
        game.Gems.Increment(-moreGems);
        Assert.Equal(ahead, ServerProgressComparerBase.Create(ProjectName.Brindlemoor)!.Compare(document));
    }

    [Fact]
    public void AFeatureIsUnlockedByTheFirstShipOfItsLevel()
    {
        var feature = game.Get<DataFeatureMerge>(ReferenceType.Features, "features.quests");
        var looks = 0;
        feature.Subscribe();
        feature.OnChangedItem += () => looks++;
        game.Place(4);
        Assert.Equal((false, 0), (feature.Opened(game.Player), looks));
        game.Place(5);
        Assert.Equal((true, 1), (feature.Opened(game.Player), looks));
    }
}
