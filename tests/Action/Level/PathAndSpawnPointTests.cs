namespace Action.Tests;

public sealed class PathAndSpawnPointTests : EmptyScene
{
    static SceneObject Row(string name, params float[] places)
    {
        var way = new SceneObject(name) { Tag = "Way" };
        foreach (var x in places) new SceneObject("Point", way.Transform).Transform.Position = new(x, 0, 0);
        return way;
    }

    static Spawn Point(int team, float x) => Add<Spawn>(spawn => spawn.Team = team, at: new(x, 0, 0));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WaypointsAreNumberedInOrderAndKeepTheirFirstPositions(bool areSetOut)
    {
        var way = Row("Lane", 0, 4, 8).Add<Way>();
        if (areSetOut) foreach (var child in way.Transform.Children) child.Object.Add<Waypoint>();
        Assert.Equal([0, 1, 2], way.Waypoints.Select(point => point.Index));

        way.Transform.Position = new(100, 0, 0);
        way.Waypoints[2].Type = WaypointType.Stop;
        Assert.Equal((1, 2), (way.GetNearIndex(new(6, 0, 0)), way.GetNearIndex(new(6.1f, 0, 0))));
        Assert.Equal((way.Waypoints[2], null, "Lane(3)"), (way.GetByType(WaypointType.Stop), way.GetByType(WaypointType.Start), way.ToString()));
    }

    [Fact]
    public void APathWithoutWaypointsFindsThoseAddedLater()
    {
        var way = Add<Way>();
        Assert.Equal((null, 0), (way.GetNear(Vector3.One), way.GetNearIndex(Vector3.One)));
        _ = new SceneObject("Late", way.Transform);
        Assert.Single(way.Waypoints);
    }

    [Fact]
    public void TheListOfPathsIsUpdatedWhenALevelIsLoaded()
    {
        var ways = Add<WaysContainer>();
        Assert.Null(ways.GetRandom());
        var first = Row("First", 0);
        Row("Hidden", 0).Active = false;
        Assert.Equal([null, "First(1)", null], Enumerable.Range(-1, 3).Select(index => ways.GetByIndex(index)?.ToString()));

        Row("Second", 0, 1);
        ways.Reaction(Message.LevelLoaded, []);
        Assert.Equal("Second(2)", ways.GetByIndex(1)?.ToString());
        first.Destroy();
        Play.Frames(1);
        Assert.Equal("Second(2)", ways.GetByIndex(0)?.ToString());
    }

    [Theory]
    [InlineData(8, 0, 3.5f)]
    [InlineData(1, 3.5f, 0)]
    public void WaypointsOnAnArcRunFromTheXAxisToTheZAxis(int points, float lastX, float lastZ)
    {
        var centre = new Vector3(10, 0, 10);
        var arc = Add<WaypointsCreator>(arc => (arc.points, arc.startIndex) = (points, 2), at: centre).waypoints;
        Near.Equal(centre + new Vector3(3.5f, 0, 0), arc[0].Position);
        Near.Equal(centre + new Vector3(lastX, 0, lastZ), arc[^1].Position);
        Assert.Equal(Enumerable.Range(2, points).Select(index => $"Waypoint ({index})"), arc.Select(point => point.Object.Name));
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void TheReportedDistanceIsTheSameAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        var walker = Add<DistanceCalculator>();
        walker.AddSubscriber(heard);
        Play.Frames(1);
        for (var frame = 0; frame < 1.5f * rate; frame++)
        {
            walker.Transform.Position += new Vector3(4f / rate, 0, 0);
            Play.Frames(1);
        }
        Play.Wait(3);
        Assert.Equal(2, heard.Heard.Count);
        Assert.Equal(6, Heard(Message.StatisticUpdate).Sum(told => told.Get<float>(0)), 0.01);
    }

    [Fact]
    public void AnOccupiedSpawnPointIsUsedOnlyIfNoneIsFree()
    {
        var respawns = Add<RespawnController>();
        var (taken, free) = (Point(1, x: 0), Point(1, x: 10));
        Point(0, x: 20);
        Create("Prefabs/Units/unit").Layer = Layers.Named(UnitLayers.Enemy);
        Play.Frames(2);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(free.Transform, respawns.GetPoint(1, 2)));

        free.Object.Destroy();
        Play.Frames(1);
        Assert.Same(taken.Transform, respawns.GetPoint(1, 2));
    }

    [Theory]
    [InlineData(9, 5, new[] { 6f, 3, 0 })]
    [InlineData(6, 5, new[] { 3f, 0 })]
    [InlineData(9, 2, new[] { 6f, 3 })]
    [InlineData(9, 0, new[] { 6f })]
    public void NearbySpawnPointsAreReturnedInOrderOfRegistration(float radius, int count, float[] expected)
    {
        var respawns = Add<RespawnController>();
        foreach (var x in (float[])[6, 3, 0]) Point(0, x);
        Play.Frames(1);
        Assert.Equal(expected, respawns.GetNear(0, Vector3.Zero, radius, count)!.Select(point => point.Position.X));
    }

    [Fact]
    public void ATeamWithoutSpawnPointsLogsOneError()
    {
        var respawns = Add<RespawnController>();
        Assert.Null(respawns.GetPoint(3, 2));
        Assert.Null(respawns.GetNear(3, Vector3.Zero, 10, 1));
        Assert.Equal(["Dictionary is not contain 3"], play.Errors);
    }

    [Fact]
    public void GridSpawnPointsAreCreatedOnlyOnFreeLevelGround()
    {
        Add<Collider>(floor => floor.Size = new(26, 1, 30), at: new(-10, -0.5f, 10));
        Add<Collider>(roof => roof.Size = new(3, 0.2f, 3), at: new(-10, 7, 0));
        Add<Collider>(post => post.Size = new(0.2f, 6, 0.2f), at: new(-21, 0, 20));
        var respawns = Add<RespawnController>(grid => (grid.startCorner, grid.endCorner) = (Add<Way>().Transform, Add<Way>(at: new(-35, 0, 20)).Transform));
        Play.Frames(1);
        respawns.Init();
        Play.Frames(1);

        var points = respawns.GetNear(Spawn.NoTeam, Vector3.Zero, 100, 100)!;
        Assert.Equal(["0_0", "0_1", "0_2", "1_1", "1_2", "2_0", "2_1"], points.Select(point => point.Object.Name["Spawn_".Length..]));
        Near.Equal(new(-20, 0.1f, 10), points[^1].Position);
    }
}
