namespace Merge.Tests.Crates;

public sealed class CaseGeneratorTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    static ICaseGenerator Generator => MonoBehaviourBase.CaseGenerator!;

    [Fact]
    public void BoxesFallByThemselvesOnlyAfterTheTutorialStepsThatNeedABerth()
    {
        game.GoToStep(28);
        MergeGame.Wait(60);
        Assert.Equal([0, 0, 0, 0], game.Cells);
        Generator.Generate();
        Assert.Equal([-1, 0, 0, 0], game.Cells);

        game.GoToStep(29);
        MergeGame.Wait(21);
        Assert.Equal([-1, -1, 0, 0], game.Cells);
        MergeGame.Wait(200);
        Assert.Equal([-1, -1, -1, -1], game.Cells);
        game.Cell(2).SetUnit("", UnitAction.Removed);
        MergeGame.Wait(0.8);
        Assert.Equal([-1, -1, -1, -1], game.Cells);
    }

    [Fact]
    public void QueuedGoldenBoxesWaitForAFreeBerthEvenAfterARestart()
    {
        Generator.AddToQueue(0);
        Generator.AddToQueue(0);
        for (var box = 0; box < 5; box++) Generator.AddToQueue(1);
        MergeGame.Wait(5);
        Assert.Equal([UnitBoxType.Usual, UnitBoxType.Gold, UnitBoxType.Gold, UnitBoxType.Gold], game.Slots.Select(slot => slot.BoxType));

        game.Return();
        MergeGame.Wait(2);
        for (var cell = 0; cell < 4; cell++) game.Cell(cell).SetUnit("", UnitAction.Removed);
        MergeGame.Wait(5);
        Assert.Equal([-1, -1, 0, 0], game.Cells);
    }

    /// <summary>A ship far above the others does not count until the player has had all levels below it.</summary>
    [Theory]
    [InlineData(1, 1, new[] { 1L })]
    [InlineData(1, 1, new[] { 1L, 12 })]
    [InlineData(4, 1, new[] { 1L, 2, 3, 4 })]
    [InlineData(9, 5, new[] { 1L, 2, 3, 4, 5, 6, 7, 8, 9 })]
    public void TheLevelSettingsFollowTheHighestShipWithoutAGapBelowIt(long highest, long fastBuy, long[] owned)
    {
        game.Board.IncrementSlots(11);
        game.Place(owned);
        var levels = new ReferenceSettingsLevelHelper();
        Assert.Equal((game.Unit(highest).ReferenceId, game.Unit(fastBuy).ReferenceId), (levels.MaxUnitId, levels.CurrentFastBuyUnitId));
    }

    [Fact]
    public void TheShipInABoxIsDrawnByWeight()
    {
        var settings = new ReferenceSettingsUnitLevel { CasesUsual = [new() { Level = 1, Weight = 3 }, new() { Level = 2 }] };
        var often = Enumerable.Range(0, 4000).Count(_ => settings.Generate(gold: false)!.Level == 1);
        Assert.InRange(often, 2800, 3200);
        Assert.Null(settings.Generate(gold: true));
    }
}
