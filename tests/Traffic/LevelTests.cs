using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class LevelTests : IDisposable
{
    const int Count = 30;

    readonly TrafficGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ACarefulDriverWinsEveryLevel()
    {
        Play.FrameRate = 30;
        List<long> lost = [];
        for (var level = 0; level < Count; level++)
        {
            GoToLevel(level);
            if (!new SimulatedPlayer(isCareful: true).Drive()) lost.Add(level + 1);
            Play.Strike(Key.Escape);
        }
        Assert.Empty(lost);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void ADriverWhoSeesOnlyTheScreenWinsAThirdOfTheLastLevels()
    {
        Play.FrameRate = 30;
        var won = 0;
        for (var drive = 0; drive < 30; drive++)
        {
            GoToLevel(Count - 1 - drive % 10);
            if (new SimulatedPlayer(isCareful: true) { IsHuman = true }.Drive()) won++;
            while (CurrentPage != Page.Base) Play.Strike(Key.Escape);
        }
        Assert.True(won >= 10, $"{won} of 30");
    }

    [Fact]
    public void HoldingThePedalPassesTheFirstCrossingHoweverLongTheMenuWasOpen()
    {
        for (var start = 0; start < 20; start++)
        {
            GoToLevel(0);
            Play.Wait(start * 0.7);
            var crossing = Level.Traffic.Min(spawn => spawn.Position.Z);
            Play.Hold(Key.Space);
            Play.Until(() => Car.IsCrashed || Car.Transform.Position.Z > crossing + 6, 20);
            Assert.False(Car.IsCrashed);
            Play.LetGo(Key.Space);
            Play.Strike(Key.Escape);
        }
    }

    [Fact]
    public void ADriverWhoNeverBrakesLosesMostLevelsAfterTheFirstFour()
    {
        Play.FrameRate = 20;
        var won = 0;
        for (var level = 4; level < Count; level++)
        {
            GoToLevel(level);
            if (new SimulatedPlayer(isCareful: false).Drive()) won++;
            Play.Strike(Key.Escape);
        }
        Assert.InRange(won, 0, 5);
    }

    [Fact]
    public void LaterLevelsHaveMoreCrossingsAndNoWaypointLiesOnACrossing()
    {
        List<(int Crossings, float Spacing)> levels = [];
        for (var level = 0; level < Count; level++)
        {
            GoToLevel(level);
            var lanes = Level.Traffic.Select(spawn => spawn.Position.Z).ToList();
            var crossings = Level.Traffic.Select(spawn => spawn.Transform.Parent!.Position.Z).Distinct().ToList();
            Assert.All(crossings.Zip(crossings.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 20, float.MaxValue));
            Assert.All(Level.PlayerSpawn!.Way.Waypoints, point => Assert.DoesNotContain(lanes, z => Math.Abs(z - point.Position.Z) < 5));
            Assert.InRange(lanes.Min() - Level.PlayerSpawn.Way.GetByType(WaypointType.Stop)!.Position.Z, 10, float.MaxValue);
            levels.Add((crossings.Count, Level.spacing));
        }
        Assert.Equal((2, 8), (levels[0].Crossings, levels[^1].Crossings));
        Assert.Equal(levels.OrderBy(level => level.Crossings).ThenByDescending(level => level.Spacing), levels);
    }

    [Fact]
    public void AHundredLevelsArePaidOnceEachAndLeakNoMemory()
    {
        Play.FrameRate = 15;
        var (earned, memory) = (0.0, 0L);
        while (Levels.Current < 100)
        {
            var before = Levels.Current;
            var won = new SimulatedPlayer(isCareful: true).Drive();
            if (won) earned += ((ReferenceLevel)Levels.PreviousLevel!.Reference!).reward.amount + Level.RewardNearMiss.amount;
            Tap(won ? Result + "Buttons/Collect" : Fail + "Buttons/Place/Again");
            while (CurrentPage != Page.Base) Play.Strike(Key.Escape);
            Assert.Equal((won ? before + 1 : before, earned), (Levels.Current, game.Money.Value));
            Assert.Empty(game.Complaints);
            game.Lines.Clear();
            game.Hub.Heard.Clear();
            if (Levels.Current == 54) memory = GC.GetTotalMemory(forceFullCollection: true);
        }
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 4_000_000);
    }
}
