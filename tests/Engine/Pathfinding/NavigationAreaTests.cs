using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class NavigationAreaTests : IDisposable
{
    readonly Play play = Open();
    readonly NavigationArea ground;

    public NavigationAreaTests() => ground = new SceneObject("Ground").Add<NavigationArea>(made =>
    {
        made.size = new(40);
        made.cell = 0.5f;
        made.blockedBy = LayerMask.Of("Default");
    });

    public void Dispose() => play.Dispose();

    Vector3[] Way(Vector3 from, Vector3 to, int room = 30)
    {
        var corners = new Vector3[room];
        return corners[..ground.FindPath(from, to, corners)];
    }

    static float LengthOf(Vector3[] way) => way.Zip(way.Skip(1), Vector3.Distance).Sum();

    [Fact]
    public void APathGoesAroundWallsAndIsCutIfTheArrayIsTooShort()
    {
        Floor();
        for (var wall = -1; wall <= 1; wall++) Block(new(wall * 5, 1, wall == 0 ? 15 : -15), new(0.1f, 2, 40));
        Thing(new(-8, 0.5f, 3));
        Vector3 from = new(-10, 0, 0), to = new(10.1f, 0, 0.2f);
        var way = Way(from, to);
        Assert.Equal((from, to), (way[0], way[^1]));
        Assert.InRange(LengthOf(way), 36, 44);
        foreach (var (start, end) in way.Zip(way.Skip(1)))
            for (var share = 0f; share < 1; share += 0.01f)
            {
                var at = Vector3.Lerp(start, end, share);
                if (at.X >= -6) Assert.True(PhysicsWorld.IsFree(at + Vector3.UnitY, 0.3f), $"{at} is too near to a wall");
            }
        Assert.Equal(way[..3], Way(from, to, room: 3));
        Assert.Equal([from, new(-6, 0, 6)], Way(from, new(-6, 0, 6)));
    }

    [Fact]
    public void APathToAnUnreachableGoalEndsNearItUntilTheGateOpens()
    {
        var gate = Block(new(0, 1, 0), new(0.01f, 2, 90));
        Vector3 from = new(-10, 0, 0), to = new(10, 0, 3);
        Near(new(-0.5f, 0, 3), Way(from, to)[^1], 0.5f);
        gate.Enabled = false;
        ground.Invalidate();
        Assert.Equal([from, to], Way(from, to));
    }

    [Fact]
    public void APathLeadsOutOfAGapThatIsTooNarrowForTheGrid()
    {
        foreach (var side in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ }) Block(side + Vector3.UnitY, new(0.3f, 2, 0.3f));
        Assert.Equal(new Vector3(9, 0, 9), Way(new(0.4f, 0, 0.4f), new(9, 0, 9))[^1]);
    }

    [Fact]
    public void APathToATerraceLeadsOverItsRamp()
    {
        Floor();
        Ramp(20, length: 2 / MathF.Sin(float.DegreesToRadians(20)));
        Block(new(0, 1, 10.45f), new(20, 2, 10));
        ground.groundLayers = ground.blockedBy;
        var way = Way(new(8, 0, 3), new(8, 2, 8));
        Near(new(8, 2, 8), way[^1]);
        Assert.Contains(way, corner => Math.Abs(corner.X) < 2 && corner.Y is > 0 and < 2);
    }

    [Fact]
    public void TheNearestFreePositionIsFoundUnlessThePointIsFarFromTheGround()
    {
        Block(new(0, 1, 0), new(4, 2, 4));
        Assert.Equal(new Vector3(7.3f, 0, 1.1f), ground.Nearest(new(7.3f, 4, 1.1f)));
        Near(new(2.5f, 0, 0.2f), ground.Nearest(new(1.5f, 0, 0.2f))!.Value, 0.05f);
        Assert.Null(ground.Nearest(new(7, 6, 1)));
        Assert.Null(ground.Nearest(new(26, 0, 0)));
        Assert.Empty(Way(new(26, 0, 0), new(5, 0, 0)));
        Assert.Empty(Way(new(5, 0, 0), new(float.NaN)));
        Near(new(20, 0, 0), Way(new(5, 0, 0), new(900, 0, 0))[^1], 0.5f);
    }

    [Fact]
    public void FindingAPathAllocatesNoMemory()
    {
        Block(new(0, 1, 0), new(1, 2, 30));
        var corners = new Vector3[8];
        ground.FindPath(new(-9, 0, 0), new(9, 0, 0), corners);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var count = ground.FindPath(new(-9, 0, 0), new(9, 0, 0), corners);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.InRange(count, 3, corners.Length);
    }
}
