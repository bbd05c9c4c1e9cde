namespace Merge.Tests;

/// <summary>Tests the display of ships on the lanes.</summary>
public sealed class LanesTests : IDisposable
{
    const string Sea = "UI/Windows/Harbour/Sea";

    readonly MergeGame game = new(hasScreen: true);

    public LanesTests() => MergeGame.Enter();

    static string LanesInUse => Play.Find($"{Sea}/Lanes/Count").Get<Label>()!.Text;

    static List<ItemUnitSpawnMergeGames> Ships => Play.Find($"{Sea}/Track").GetAllBelow<ItemUnitSpawnMergeGames>();

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData(2, 1, 0)]
    [InlineData(3, 1, 0, 2)]
    [InlineData(4, 2, 0, 3, 1)]
    public void ShipsSpreadOverTheLanes(int lanes, params int[] order)
    {
        game.Board.IncrementSpawns(lanes - game.Board.Spawns);
        game.Place(1, 2, 3, 4);
        for (var i = 0; i < lanes; i++)
        {
            game.Cell(i).SetState(UnitState.Busy);
            Assert.Equal((order[i], 1), LaneOf(game.Cell(i)));
            Assert.Equal($"{i + 1}/{lanes}", LanesInUse);
        }

        game.Cell(0).SetState(UnitState.Normal);
        Play.Frames(1);
        Assert.Equal(lanes - 1, Ships.Count);
        game.Cell(0).SetState(UnitState.Busy);
        Assert.Equal((order[0], 1), LaneOf(game.Cell(0)));
    }

    [Fact]
    public void AShipDroppedOnTheSeaSetsOutIfALaneIsFree()
    {
        game.Place(1, 2, 3);
        Play.Wait(0.5);
        DropOn(game.Cell(0), new(500, 1400));
        DropOn(game.Cell(1), Play.MiddleOf(Ships[0].icon.Object.Path));
        Assert.Equal([UnitState.Busy, UnitState.Busy, UnitState.Normal], Enumerable.Range(0, 3).Select(i => game.Cell(i).State));

        DropOn(game.Cell(2), new(500, 1400));
        Assert.Equal(UnitState.Normal, game.Cell(2).State);
        Assert.InRange(LaneOf(game.Cell(0)).Opacity, 0, 0.99f);
        Assert.StartsWith("The sea is full", TextOf("Warnings/Toast/Label"));
        Play.Wait(0.7);
        Assert.Equal(1, LaneOf(game.Cell(0)).Opacity);
    }

    [Fact]
    public void TappingAShipDeliversGoldMoreOftenButNotMoreInTotal()
    {
        var (usual, usualTimes) = GoldIn(seconds: 40, tapping: false);
        var (hurried, hurriedTimes) = GoldIn(seconds: 40, tapping: true);
        Assert.InRange(hurriedTimes, usualTimes * 1.5, usualTimes * 8);
        Assert.Equal(1, hurried / usual, 0.2);
    }

    /// <summary>At this speed, a ship moves further in one frame than its lane is long.</summary>
    [Fact]
    public void TheFastestShipsStayOnTheirLanes()
    {
        game.Place(game.LastLevel);
        game.Cell(0).SetState(UnitState.Busy);
        var ship = Assert.Single(Ships);
        ship.speed = 10_000;
        var places = new List<float>();
        for (var i = 0; i < 60; i++)
        {
            Play.Frames(1);
            places.Add(ship.Transform.LocalPosition.X);
        }
        Assert.InRange(places.Min(), -540, 0);
        Assert.InRange(places.Max(), 0, 540);
        Assert.InRange(game.Gold.Value, 101, double.MaxValue);
    }

    /// <summary>The fastest ship is five times as fast as the slowest.</summary>
    [Theory]
    [InlineData(1080, 450)]
    [InlineData(3400, 2330)]
    public void TenShipsUseTheWholeSeaAndKeepTheirDistance(float width, float boardAndHouses)
    {
        Display.Size = new(width, 1920);
        game.Board.IncrementSlots(6);
        game.Board.IncrementSpawns(8);
        game.Place(game.LastLevel, 1, 30, 31, 12, 45, 7, 28, 29, 20);
        foreach (var cell in game.Slots) cell.SetState(UnitState.Busy);
        Play.Wait(5);

        var closest = width;
        var left = width;
        var right = 0f;
        for (var look = 0; look < 200; look++, Play.Wait(0.15))
        {
            var places = Ships.ConvertAll(ship => ship.Transform.Position);
            closest = Math.Min(closest, places.SelectMany((one, i) => places.Take(i).Select(other => Vector3.Distance(one, other))).Min());
            (left, right) = (Math.Min(left, places.Min(place => place.X)), Math.Max(right, places.Max(place => place.X)));
        }

        Assert.InRange(closest, 100, width);
        Assert.InRange(right - left, width - boardAndHouses, width);
    }

    [Fact]
    public void ADeliveryShowsItsAmountOfGold()
    {
        game.Place(3);
        game.Cell(0).SetState(UnitState.Busy);
        Play.Until(() => game.Gold.Value > 100);
        Play.Frames(2);
        Assert.Equal($"+{game.Gold.Value - 100:0}", Play.Find($"{Sea}/Track/Near/AtHarbour/Amount").Get<Label>()!.Text);
    }

    /// <summary>The first delivery comes while the career page covers the harbour. That page has an object named "Gold", too.</summary>
    [Fact]
    public void CoinsFlyToTheGoldOfTheHarbour()
    {
        Request(Page.Career);
        game.Place(3);
        game.Cell(0).SetState(UnitState.Busy);
        Play.Until(() => game.Gold.Value > 100);
        Play.Wait(2);
        Request(Page.Base);
        Play.Tap(Ships[0].icon.Object.Path);
        Play.Frames(3);
        var flight = Scene.FindComponent<CoinFlight>()!;
        var last = Vector2.Zero;
        while (Play.CornersDrawnBy(flight) is [var corner, ..])
        {
            last = corner;
            Play.Frames(1);
        }
        Assert.InRange(Vector2.Distance(last, Play.MiddleOf("UI/Windows/Harbour/Top/Column/Gold")), 0, 50);
    }

    [Fact]
    public void ShipsAreStillOnTheirLanesAfterARestart()
    {
        game.Place(1, 1, 7);
        game.Cell(1).SetState(UnitState.Busy);
        game.Cell(2).SetState(UnitState.Busy);
        game.Return(hours: 1);
        Assert.Equal("2/2", LanesInUse);
        Assert.Equal([game.Cell(1), game.Cell(2)], Ships.Select(ship => ship.DataSlot).OrderBy(cell => cell.Id));
    }

    /// <summary>Returns the number and the opacity of the lane on which the ship of a cell sails.</summary>
    static (int Number, float Opacity) LaneOf(DataSlot cell)
    {
        var lane = Ships.Single(ship => ship.DataSlot == cell).Object.GetAbove<ItemWayMergeGames>()!;
        return (lane.Object.Name["Way [".Length] - '0', lane.canvasGroup.Opacity);
    }

    static void DropOn(DataSlot cell, Vector2 point)
    {
        var items = Find("Harbour/Board").GetAllBelow<ItemUnitMergeGames>();
        Play.Drag(Play.MiddleOf(items.Single(item => item.DataSlot == cell).Object.Path), point);
    }

    /// <summary>Returns the gold that a ship earned within some seconds, and the number of its deliveries.</summary>
    (double Gold, int Times) GoldIn(double seconds, bool tapping)
    {
        game.Place(5);
        game.Cell(0).SetState(UnitState.Busy);
        var (before, times) = (game.Gold.Value, 0);
        game.Gold.OnChangedItem += Count;
        for (var passed = 0.0; passed < seconds; passed += 2)
        {
            Play.Wait(2);
            if (tapping) Play.Tap(Ships[0].icon.Object.Path);
        }
        game.Gold.OnChangedItem -= Count;
        game.Cell(0).SetState(UnitState.Normal);
        Play.Frames(1);
        return (game.Gold.Value - before, times);

        void Count() => times++;
    }
}
