using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class StreetTests : IDisposable
{
    readonly TrafficGame game = new(
        ("lane.json", """
            { "use": "Prefabs/Pieces/cars", "rect": { "offset": [200, 0, 0] }, "SpawnTraffic": {
              "count": 2, "cycles": 3, "headStart": 0, "speed": { "min": 10, "max": 10 },
              "startDelay": { "min": 0, "max": 0 }, "spawnDelay": { "min": 1.5, "max": 1.5 }, "cycleDelay": { "min": 3, "max": 3 } } }
            """),
        ("revive.json", """{ "WindowReviveTraffic": { "pages": ["Respawn"] } }"""));

    public void Dispose() => game.Dispose();

    static T Create<T>(string path) where T : class => Resources.Load<Template>(path)!.Create().GetBelow<T>()!;

    /// <summary>The route is 110 metres long, or so short that the last car arrives before its series ends.</summary>
    [Theory, InlineData(110, 24.3), InlineData(10, 18)]
    public void VehiclesAreSentInWavesAtTheirSetTimesAndTheSeriesRepeats(float length, double next)
    {
        var spawn = Create<SpawnTraffic>("lane");
        spawn.Object.Find("Way/To")!.Transform.LocalPosition = new(0, 0, length);
        spawn.Spawn();
        var (start, before) = (Clock.Time, new List<VehicleTraffic>());
        List<double> times = [];
        while (times.Count < 7 && Clock.Time < start + 30)
        {
            Play.Frames(1);
            if (spawn.Spawned.Except(before).Any()) times.Add(Clock.Time - start);
            before = [.. spawn.Spawned];
        }
        Assert.Equal([0, 1.5, 6, 7.5, 12, 13.5, next], times, (a, b) => Math.Abs(a - b) < 0.15);
    }

    [Fact]
    public void AnArrivedVehicleReturnsToThePoolAndACrashedOneStopsItsRoad()
    {
        var spawn = Create<SpawnTraffic>("lane");
        spawn.cycles = 0;
        spawn.Spawn();
        Play.Frames(1);
        var single = spawn.Spawn(spawn.Way);
        Play.Until(() => !single.Object.Active, 15);
        Assert.InRange(single.Transform.Position.Z, 107, 111);

        spawn.cycles = 3;
        spawn.ResetSpawn();
        Play.Frames(2);
        var lost = Assert.Single(spawn.Spawned);
        lost.EndWay(won: false);
        Play.Wait(4);
        Assert.True(lost.IsCrashed);
        spawn.DeleteCrashes();
        Play.Wait(4);
        Assert.Empty(spawn.Spawned);
    }

    [Fact]
    public void VehiclesBehindAWreckStopAndThoseAheadDriveOn()
    {
        var spawn = Create<SpawnTraffic>("lane");
        spawn.headStart = 7;
        spawn.ResetSpawn();
        Play.Frames(2);
        var wreck = spawn.Spawned[1];
        var follower = spawn.Spawned[2];
        wreck.EndWay(won: false);
        Play.Wait(6);
        Assert.Equal([wreck, follower], spawn.Spawned);
        Assert.InRange(follower.Transform.Position.Z, 10, 15);
        spawn.DeleteCrashes();
        Assert.Empty(spawn.Spawned);
    }

    [Fact]
    public void AHeadStartPutsVehiclesAlongTheRoadAtOnce()
    {
        var spawn = Create<SpawnTraffic>("lane");
        spawn.headStart = 7;
        spawn.ResetSpawn();
        Play.Frames(2);
        Assert.Equal([70f, 55, 10], spawn.Spawned.Select(car => car.Transform.Position.Z), (a, b) => Math.Abs(a - b) < 0.5);
    }

    /// <summary>The player needs 0.4 seconds to cross a lane at full speed. Those who react late try any gap that is a little longer, and are hit.</summary>
    [Fact]
    public void AGapInAParadeIsEitherTooShortToTryOrLongEnoughForALatePlayer()
    {
        var spawn = Create<SpawnTraffic>("Prefabs/Blocks/block.parade");
        spawn.Spawn();
        List<double> gaps = [];
        for (var (end, freeSince) = (Clock.Time + 60, double.NaN); Clock.Time < end; Play.Frames(1))
        {
            if (!spawn.Spawned.Any(IsInTheWay)) continue;
            if (Clock.Time - freeSince > 0.1) gaps.Add(Clock.Time - freeSince);
            freeSince = Clock.Time;
        }
        Assert.Contains(gaps, gap => gap > 2);
        Assert.All(gaps, gap => Assert.True(gap is < 0.6 or > 1.2, $"{gap:0.00} s"));

        static bool IsInTheWay(VehicleTraffic other) => Math.Abs(other.Transform.Position.X) < (other.hull.Size.Z + Car.hull.Size.X) / 2;
    }

    [Fact]
    public void ASignalIsLitForTwoSecondsBeforeItsTrainArrives()
    {
        var spawn = Create<SpawnTraffic>("Prefabs/Blocks/block.rails");
        var light = spawn.signalGameObjects[0]!.Find("prop_Light")!;
        spawn.Spawn();
        Play.Until(() => light.Active);
        var train = spawn.Spawned[0];
        Assert.True(train.IsTrain);
        Assert.InRange(train.Transform.Position.X, -62, -52);
        Play.Until(() => !light.Active);
        Assert.InRange(train.Transform.Position.X, -2, 8);
    }

    [Fact]
    public void TheCameraZoomsGraduallyAndStaysAheadOfTheCar()
    {
        var rig = Car.Camera!;
        rig.SetZoom(reverse: false);
        Play.Wait(rig.zoomTime / 2);
        Assert.Equal(rig.zoomZ / 2, rig.Camera!.Transform.LocalPosition.Z, 0.2);
        rig.SetZoom(reverse: true);
        Assert.Equal(0, rig.Camera.Transform.LocalPosition.Z, 0.2);
        Play.Wait(rig.zoomTime + 0.1);
        Assert.Equal(rig.zoomZ, rig.Camera.Transform.LocalPosition.Z);
        Assert.Equal(Car.Transform.Position.Z + rig.offset, rig.Transform.Position.Z, 0.01);
    }

    /// <summary>The bus is longer than the player's vehicle may be, so its model and its wheels are smaller there.</summary>
    [Theory, InlineData("cab"), InlineData("bus")]
    public void TheWheelsOfAModelRollAsFarAsItDrivesSteerInABendAndWearItsColour(string name)
    {
        var model = VehicleModel.Take(Resources.Load<Template>($"Prefabs/Vehicles/{name}"))!;
        Car.SetModel(model);
        Play.Frames(2);
        var wheels = model.Object.GetAllBelow<WheelVisual>();
        var before = wheels.ConvertAll(wheel => wheel.Transform.LocalRotation);
        model.Roll(0.3f);
        var turned = wheels.Zip(before, (wheel, rotation) => 2 * MathF.Acos(Math.Abs(Quaternion.Dot(wheel.Transform.LocalRotation, rotation))));
        model.Steer(30, Clock.PhysicsStep);

        Assert.Equal(4, wheels.Count);
        Assert.All(turned.Zip(wheels), pair => Assert.Equal(0.3f, pair.First * pair.Second.Transform.WorldScale.Y / 2, 0.01f));
        Assert.All(wheels, wheel => Assert.Equal((wheel.Forward, model.body.Material), (wheel.Angle > 0, wheel.Get<MeshView>()!.Material)));
    }

    [Fact]
    public void AWheelSteersNoFurtherThanSixtyDegrees()
    {
        var wheel = Create<WheelVisual>("Prefabs/Vehicles/wheel");
        wheel.SetAngle(90, deltaTime: 0.1f);
        Assert.Equal(30, wheel.Angle, 0.01);
    }

    [Fact]
    public void TheReviveWindowIsShownOnlyOnItsPage()
    {
        var window = Create<WindowReviveTraffic>("revive");
        Play.Frames(1);
        Assert.False(window.Object.Active);
        Tell(Message.RequestPage, Page.Respawn);
        Assert.True(window.Object.Active);
    }
}
