namespace Merge.Tests.Board;

public sealed class SlotsTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANewPlayerStartsWithAnEmptyBoard()
    {
        Assert.Equal([0, 0, 0, 0], game.Cells);
        Assert.Equal((2, 100), (game.Board.Spawns, game.Gold.Value));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(UnitAction.Moved, UnitState.Normal, UnitBoxType.Usual, 0)]
    [InlineData(UnitAction.Merged, UnitState.Normal, UnitBoxType.Usual, 1)]
    [InlineData(UnitAction.Bought, UnitState.Hidden, UnitBoxType.Shop, 1)]
    [InlineData(UnitAction.BoughtFast, UnitState.Normal, UnitBoxType.Usual, 1)]
    [InlineData(UnitAction.Generated, UnitState.Hidden, UnitBoxType.Usual, 1)]
    [InlineData(UnitAction.Removed, UnitState.Normal, UnitBoxType.Usual, 0)]
    [InlineData(UnitAction.GeneratedGold, UnitState.Hidden, UnitBoxType.Gold, 1)]
    public void TheOriginOfAShipDecidesItsBoxAndWhetherItIsCounted(UnitAction action, UnitState state, UnitBoxType box, long owned)
    {
        game.Cell(1).SetUnit(game.Unit(3).ReferenceId, action);
        Assert.Equal((state, box, owned), (game.Cell(1).State, game.Cell(1).BoxType, game.Unit(3).OwnNumber));
        Assert.Same(game.Cell(0), game.Board.GetFree());
    }

    [Fact]
    public void AShipOnALaneEarnsEachSecondOnceDespiteCrashesAndClockChanges()
    {
        game.Place(5);
        game.Cell(0).SetState(UnitState.Busy);
        Pass(10);
        game.Cell(0).Earning();
        AssertEarned(10);

        game.Save();
        game.Crash();
        game.Cell(0).Earning();
        AssertEarned(10);

        Pass(-3600);
        game.Cell(0).Earning();
        Pass(10);
        game.Cell(0).Earning();
        AssertEarned(20);
    }

    [Theory]
    [InlineData(OfflineEarningGettingType.Usual, true, 1)]
    [InlineData(OfflineEarningGettingType.Ads, true, 2)]
    [InlineData(OfflineEarningGettingType.Ads, false, 0)]
    [InlineData(OfflineEarningGettingType.Gems, true, 3)]
    [InlineData(OfflineEarningGettingType.Gems, false, 0)]
    public void AnAdDoublesAndGemsTripleTheOfflineEarning(OfflineEarningGettingType way, bool paid, int times)
    {
        game.Place(5, 5, 5);
        game.Cell(0).SetState(UnitState.Busy);
        game.Cell(2).SetState(UnitState.Busy);
        game.Gems.Set(paid ? 5 : 4);
        game.Return(hours: 1);
        var ads = Ads.TakeOver();

        var earned = game.Board.GetOfflineEarningValue();
        Assert.InRange(earned, 2 * 84 * 3600, 2 * 84 * 3602);
        Assert.Equal(earned, game.Board.GetOfflineEarningValue());
        game.Board.GetOfflineEarning(game.Player, way);
        ads.End?.Invoke(paid);

        Assert.Equal(100 + times * earned, game.Gold.Value);
        Assert.Equal(times == 0 ? earned : 0, game.Board.OfflineEarned);
    }

    [Fact]
    public void TheBoardGrowsToItsLimitAndLosesOnlyEmptyCells()
    {
        game.Board.IncrementSlots(20);
        game.Board.IncrementSpawns(20);
        Assert.Equal((16, 11), (game.Board.Items.Count, game.Board.Spawns));

        game.Cell(14).SetUnit(game.Unit(2).ReferenceId, UnitAction.Merged);
        game.Cell(1).SetUnit(game.Unit(1).ReferenceId, UnitAction.Merged);
        game.Board.IncrementSlots(-13);
        Assert.Equal([0, 1, 2], game.Cells);
        game.Board.IncrementSlots(-3);
        Assert.Equal([1, 2], game.Cells);
    }

    [Fact]
    public void RemovingALaneCallsTheLastShipBack()
    {
        game.Board.IncrementSpawns(1);
        game.Place(1, 2, 3);
        foreach (var slot in game.Slots.Take(3)) slot.SetState(UnitState.Busy);
        Assert.False(game.Board.HasFreeWay);

        game.Board.IncrementSpawns(-1);
        Assert.Equal([true, true, false, false], game.Slots.Select(slot => slot.IsBusy));
    }

    [Fact]
    public void AShipThatWaitsForAFreeCellIsSaved()
    {
        game.Place(1, 2, 3, 4);
        game.Save();
        game.Board.PlaceOrQueue(game.Unit(5).ReferenceId, UnitAction.Bought, game.Cell(0), null);
        Assert.True(game.Board.Changed);

        game.Return();
        game.Cell(1).SetUnit("", UnitAction.Removed);
        Assert.Equal([1, -5, 3, 4], game.Cells);
    }

    [Fact]
    public void ARankReachedAgainAfterACrashAddsItsCellOnlyOnce()
    {
        game.Resource("experience").Set(5);
        game.Save();
        game.Resource("experience").Increment(1);
        Assert.Equal(5, game.Board.Items.Count);
        game.Crash();
        game.Resource("experience").Increment(1);
        Assert.Equal(5, game.Board.Items.Count);
    }

    /// <summary>Checks the earnings of some seconds. Allows half a second more, since a few frames pass, too.</summary>
    void AssertEarned(double seconds) => Assert.InRange(game.Gold.Value, 100 + 84 * seconds, 100 + 84 * (seconds + 0.5));

    static void Pass(double seconds)
    {
        Clock.SetNow(Clock.Now.AddSeconds(seconds));
        Play.Frames(1);
    }
}
