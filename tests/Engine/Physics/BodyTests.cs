using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class BodyTests : IDisposable
{
    const string Pile = """
        { "children": [
          { "name": "Floor", "Collider": { "size": [40, 1, 40], "centre": [0, -0.5, 0] } },
          { "name": "Crate", "Body": {}, "Collider": {}, "copies": [[0, 1, 0, 0], [0.3, 2.2, 0.2, 30], [-0.4, 3.4, 0.1, 60], [0.2, 4.6, -0.4, 10], [0.9, 6, 0, 45]] },
          { "name": "Person", "layer": "Unit", "Body": { "kind": "Sliding" }, "Collider": { "form": "Ball" }, "copies": [[5, 0, 0, 0], [5.2, 0, 0.1, 0]] },
          { "name": "Coin", "Collider": { "trigger": true } } ] }
        """;

    readonly Play play = Open(("pile.json", Pile));

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(ColliderForm.Box), InlineData(ColliderForm.Ball), InlineData(ColliderForm.Capsule), InlineData(ColliderForm.Hull)]
    public void EachColliderFormRestsOnAMeshAndFallsWhenTheMeshIsDisabled(ColliderForm form)
    {
        var ground = Floor();
        ground.Form = ColliderForm.Mesh;
        ground.Centre = Vector3.UnitY / 2;
        ground.Mesh = MeshOf([new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9)], [0, 1, 2, 0, 2, 3]);
        var thing = Thing(new(0, 3, 0), form);
        thing.Transform.LocalScale = new(2);
        Play.Wait(4);
        Near(new(0, 1, 0), thing.Transform.Position, 0.05f);

        ground.Enabled = false;
        Play.Wait(1);
        Assert.InRange(thing.Transform.Position.Y, float.MinValue, -2);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData(ForceKind.Force, 0.5f), InlineData(ForceKind.Acceleration, 2), InlineData(ForceKind.Impulse, 25), InlineData(ForceKind.Velocity, 100)]
    public void AForceActsOnceInTheNextPhysicsStep(ForceKind kind, float speed)
    {
        var thing = Thing(Vector3.Zero);
        thing.Mass = 4;
        thing.HasGravity = false;
        thing.ApplyForce(new(100, 0, 0), kind);
        Steps(1);
        Near(new(speed, 0, 0), thing.Velocity);
        Steps(3);
        Near(new(speed, 0, 0), thing.Velocity);
    }

    [Fact]
    public void TorqueTurnsOnlyBodiesWithoutFixedRotationAndDragIsPerSecond()
    {
        var (free, upright) = (Thing(Vector3.Zero), Thing(new(9, 0, 0)));
        free.Mass = 6;
        free.AngularDrag = 0;
        upright.HasFixedRotation = true;
        upright.Drag = 1;
        upright.Velocity = new(10, 0, 0);
        free.ApplyTorque(new(0, MathF.PI / 2, 0), ForceKind.Impulse);
        upright.ApplyTorque(new(90, 90, 0), ForceKind.Velocity);
        Steps(51);
        Near(Vector3.UnitX, free.Transform.Forward, 0.04f);
        Near(Vector3.UnitZ, upright.Transform.Forward);
        Assert.Equal(10 / MathF.E, upright.Velocity.X, 0.15f);
    }

    [Fact]
    public void AnExplosionPushesNearBodiesHarderAndThoseOutOfRangeNotAtAll()
    {
        Floor();
        Body[] crates = [Thing(new(2, 0.5f, 0)), Thing(new(-6, 0.5f, 0)), Thing(new(0, 0.5f, 12))];
        Play.Wait(3);
        foreach (var crate in crates) crate.ApplyExplosionForce(10, Vector3.Zero, 10, ForceKind.Impulse);
        Steps(1);
        Assert.InRange(crates[0].Velocity.X, 6, 8.5f);
        Assert.InRange(crates[1].Velocity.X, -4.5f, -3);
        Near(Vector3.Zero, crates[2].Velocity);
    }

    [Fact]
    public void ABodyTipsOverTowardsItsHeavySideAndKeepsItsOrigin()
    {
        Block(new(0, -0.5f, 0), Vector3.One, "Post");
        var plank = new SceneObject("Plank").Add<Body>();
        Block(new(0, 0.1f, 0), new(4, 0.2f, 1), parent: plank.Transform);
        Block(new(2, 0.7f, 0), Vector3.One, parent: plank.Transform);
        Steps(2);
        Near(Vector3.Zero, plank.Transform.Position);
        Play.Wait(0.5);
        Assert.InRange(plank.Transform.Right.Y, -1, -0.2f);
    }

    [Fact]
    public void AMovingPlatformCarriesASleepingBodyAndStopsAtItsTarget()
    {
        var (platform, crate) = (Thing(new(0, -0.5f, 0), kind: BodyKind.Kinematic), Thing(new(0, 0.5f, 0)));
        Play.Wait(3);
        var steps = 0;
        Steps(100, () => platform.MoveTo(new(++steps * 0.01f, -0.5f + steps * 0.01f, 0)));
        Play.Wait(1);
        Near(new(1, 0.5f, 0), platform.Transform.Position, 0.001f);
        Near(new(1, 1.5f, 0), crate.Transform.Position, 0.1f);
    }

    [Fact]
    public void AKinematicBodyPushesASleepingBodyHoweverItIsMoved()
    {
        Floor();
        var (creeping, placed) = (Thing(new(0, 0.5f, 0), kind: BodyKind.Kinematic), Thing(new(0, 0.5f, 5), kind: BodyKind.Kinematic));
        Body[] crates = [Thing(new(1.1f, 0.5f, 0)), Thing(new(1.1f, 0.5f, 5))];
        Play.Wait(3);
        creeping.Velocity = new(0.05f, 0, 0);
        Steps(500, () => placed.Transform.Position += creeping.Velocity * Clock.PhysicsStep);
        Assert.All(crates, crate => Assert.Equal(1.5f, crate.Transform.Position.X, 0.05f));
    }

    [Fact]
    public void ABodyTurnedByTheGameInEveryStepStaysOnTheFloor()
    {
        Floor();
        var ship = Thing(new(0, 0.5f, 0), ColliderForm.Ball);
        var witness = ship.Object.Add<Witness>();
        var angle = 0;
        ship.HasFixedRotation = true;
        ship.Drag = 1;
        Steps(200, () =>
        {
            ship.TurnTo(EulerAngles.ToRotation(new(0, ++angle, 0)));
            ship.ApplyForce(ship.Transform.Forward * 10);
            Assert.Equal(0.5f, ship.Transform.Position.Y, 0.015f);
        });
        Assert.Equal(["Thing touches Floor"], witness.Told);
        Assert.Equal(200, ship.Transform.WorldAngles.Y, 1.1f);
        Assert.InRange(ship.Velocity.Length(), 3, 6);
    }

    [Fact]
    public void SleepingBodiesFallWhenTheirFloorIsMovedAwayOrChangesItsLayer()
    {
        var (moved, faded) = (Block(new(0, -0.5f, 0), Vector3.One), Block(new(5, -0.5f, 0), Vector3.One));
        Body[] crates = [Thing(new(0, 0.5f, 0)), Thing(new(5, 0.5f, 0))];
        Play.Wait(3);
        moved.Transform.Position = new(0, 0, 20);
        faded.Object.Layer = Layers.Named("Ghost");
        Play.Wait(1);
        Assert.All(crates, crate => Assert.InRange(crate.Transform.Position.Y, float.MinValue, -2));
    }

    [Fact]
    public void AColliderFallsWhileItHasABodyAndIsFixedAgainWithoutOne()
    {
        var piece = Block(new(0, 10, 0), Vector3.One);
        Steps(5);
        var body = piece.Object.Add<Body>();
        Play.Wait(0.5);
        body.Destroy();
        Play.Frames(1);
        var place = piece.Transform.Position;
        Play.Wait(0.5);
        Assert.InRange(place.Y, 8.5f, 9);
        Assert.Equal(place, piece.Transform.Position);
        Assert.False(PhysicsWorld.IsFree(place, 0.1f));
    }

    [Fact]
    public void FrictionStopsABodyAndBounceThrowsItBack()
    {
        Floor();
        var rough = Thing(new(0, 0.5f, 0));
        var icy = Thing(new(0, 0.5f, 3));
        var ball = Thing(new(0, 4.5f, 6), ColliderForm.Ball);
        icy.Get<Collider>()!.Surface = new() { Friction = 0 };
        ball.Get<Collider>()!.Surface = new() { Bounce = 0.8f };
        rough.Velocity = icy.Velocity = new(3, 0, 0);
        Play.Wait(1.6);
        Assert.Equal(0, rough.Velocity.X, 0.05f);
        Assert.Equal(3, icy.Velocity.X, 0.05f);
        Assert.InRange(ball.Transform.Position.Y, 2.5f, 3.3f);
    }

    [Theory]
    [InlineData(30), InlineData(60), InlineData(144)]
    public void BodiesMoveEvenlyAtAnyFrameRate(int rate)
    {
        var free = Thing(Vector3.Zero);
        var driven = Thing(new(0, 0, 3), kind: BodyKind.Kinematic);
        var placed = Thing(new(0, 0, 6), kind: BodyKind.Kinematic);
        var sliding = Person(new(0, 0, 9));
        free.HasGravity = false;
        free.Velocity = new(6, 0, 0);
        sliding.Velocity = new(6, 0, 0);
        var step = Vector3.UnitX * 6 * Clock.PhysicsStep;
        free.Object.Add<Driver>().Step = () =>
        {
            driven.MoveTo(driven.Transform.Position + step);
            placed.Transform.Position += step;
        };
        Body[] bodies = [free, driven, placed, sliding];
        for (var frame = 0; frame < rate; frame++)
        {
            var before = bodies.Select(body => body.Transform.Position.X).ToArray();
            sliding.Transform.LocalAngles = new(0, frame, 0);
            Game.Frame(1f / rate);
            if (frame > rate / 10) Assert.All(bodies, (body, i) => Assert.Equal(6f / rate, body.Transform.Position.X - before[i], 0.001f));
        }
    }

    [Fact]
    public void ATeleportedBodyArrivesAtOnceAndAReactivatedOneIsAtRest()
    {
        var thing = Thing(Vector3.Zero);
        thing.HasGravity = false;
        thing.Velocity = new(6, 0, 0);
        Play.Frames(10);
        thing.Transform.Position = new(0, 0, 50);
        Play.Frames(1);
        Near(new(0, 0, 50), thing.Transform.Position, 0.15f);

        thing.Object.Active = false;
        thing.Object.Active = true;
        thing.Transform.Position = new(7, 0, 0);
        Play.Frames(10);
        Near(new(7, 0, 0), thing.Transform.Position, 0);
    }

    [Theory]
    [InlineData(10), InlineData(50), InlineData(200), InlineData(1000)]
    public void AFastBodyIsStoppedByAThinWall(float speed)
    {
        Block(new(30, 0, 0), new(0.1f, 200, 200));
        var shells = Enumerable.Range(0, 20).Select(i => Thing(new(i * 0.37f, 0, i * 2), i % 2 == 0 ? ColliderForm.Ball : ColliderForm.Box)).ToArray();
        foreach (var shell in shells)
        {
            shell.HasGravity = false;
            shell.Velocity = new(speed, 0, 0);
            shell.Transform.LocalScale = new(0.1f);
        }
        Play.Wait(4);
        Assert.All(shells, shell => Assert.InRange(shell.Transform.Position.X, 10, 30));
    }

    [Theory]
    [InlineData(ColliderForm.Box, 1), InlineData(ColliderForm.Box, 8), InlineData(ColliderForm.Box, 30), InlineData(ColliderForm.Capsule, 8)]
    public void ABodySlidesOverTheSeamsBetweenFloorTiles(ColliderForm form, float speed)
    {
        for (var tile = 0; tile < 100; tile++) Block(new(tile, -0.5f, 0), new(1, 1, 4));
        var thing = Thing(new(0, 0.5f, 0), form);
        thing.Get<Collider>()!.Surface = new() { Friction = 0 };
        Play.Wait(0.5);
        thing.Velocity = new(speed, 0, 0);
        Steps(150, () => Near(new(speed, 0, 0), thing.Velocity, 0.2f));
    }

    [Fact]
    public void ACrateTipsOverAnEdgeAndStopsAtAKerb()
    {
        Block(new(-5, -0.5f, 0), new(10, 1, 10));
        Block(new(-4, 0.05f, 3), new(1, 0.1f, 2));
        var (over, before) = (Thing(new(0.1f, 0.5f, 0)), Thing(new(-6, 0.5f, 3)));
        before.HasFixedRotation = true;
        before.Velocity = new(5, 0, 0);
        Play.Wait(2);
        Assert.InRange(over.Transform.Position.Y, float.MinValue, -1);
        Near(new(-5, 0.5f, 3), before.Transform.Position, 0.05f);
    }

    [Theory]
    [InlineData(BodyKind.Dynamic), InlineData(BodyKind.Sliding)]
    public void AValueThatIsNotFiniteIsRefusedWithOneErrorAndDisturbsNoOtherBody(BodyKind kind)
    {
        Floor();
        var (bad, neighbour) = (Thing(new(0, 0.5f, 0), kind: kind), Thing(new(1, 0.5f, 0), kind: kind));
        var wall = Block(new(9, 0, 0), Vector3.One);
        Vector3 none = new(float.NaN, 0, 0), endless = new(0, float.PositiveInfinity, 0);
        Action[] faults =
        [
            () => bad.ApplyForce(none), () => bad.ApplyTorque(endless), () => bad.Velocity = endless, () => bad.AngularVelocity = none, () => bad.Mass = float.NaN,
            () => bad.Transform.Position = none, () => bad.Transform.LocalAngles = none, () => bad.ApplyExplosionForce(1, none, 5),
            () => wall.Transform.Position = none, () => Block(Vector3.Zero, none, "Shapeless"),
        ];
        foreach (var (count, fault) in faults.Index())
        {
            fault();
            Steps(3);
            if (fault != faults[^1]) Steps(3, fault);
            Assert.Equal(count + 1, play.Errors.Count());
        }
        Near(new(0, 0.5f, 0), bad.Transform.Position);
        Near(new(1, 0.5f, 0), neighbour.Transform.Position);
        Assert.False(PhysicsWorld.Raycast(new(none, Vector3.UnitX), 9, out _));
    }

    [Fact]
    public void RandomChangesInAnyOrderCauseNoErrorAndLeaveNoCollider()
    {
        var dice = new Random(1);
        Floor();
        var things = Enumerable.Range(0, 24).Select(i => Thing(new(i % 5, 1, i / 5)).Object).ToArray();
        Action<SceneObject>[] changes =
        [
            thing => thing.Active = dice.Next(4) > 0,
            thing => thing.Layer = dice.Next(3),
            thing => thing.Transform.Position = new(dice.Next(5), dice.Next(3), dice.Next(5)),
            thing => thing.Transform.LocalScale = new(thing.Transform.Children.Count > 0 ? 1 : dice.Next(-1, 3)),
            thing => thing.Transform.SetParent(dice.Next(2) == 0 && things[..4].Contains(thing) ? things[dice.Next(4, 8)].Transform : null, stay: false),
            thing => thing.Get<Body>()?.Destroy(),
            thing => thing.GetOrAdd<Body>().Kind = (BodyKind)dice.Next(3),
            thing => thing.GetOrAdd<Body>().HasFixedRotation ^= true,
            thing => thing.Get<Body>()?.ApplyExplosionForce(5, Vector3.Zero, 9, ForceKind.Impulse),
            thing => thing.Get<Body>()?.MoveTo(thing.Transform.Position + Vector3.UnitX / 2),
            thing => thing.Get<Collider>()!.Form = (ColliderForm)dice.Next(5),
            thing => thing.Get<Collider>()!.Trigger ^= true,
            thing => thing.Get<Collider>()!.Enabled = dice.Next(4) > 0,
            thing => PhysicsWorld.IsFree(thing.Transform.Position, 1),
        ];
        void Change() => changes[dice.Next(changes.Length)](things[dice.Next(things.Length)]);
        foreach (var thing in things) thing.Add<Witness>().Entering = _ => Change();
        Steps(1500, () => { for (var i = 0; i < 4; i++) Change(); });
        Assert.Empty(play.Errors);

        foreach (var thing in things) thing.Destroy();
        Steps(1);
        Assert.Single(PhysicsWorld.Solver.World.DynamicTree.Proxies);
    }

    [Fact]
    public void TheSameSceneGivesTheSameResultTwice()
    {
        Assert.Equal(Run(), Run());

        static Matrix4x4[] Run()
        {
            using var again = Open(("pile.json", Pile));
            Play.Open("pile");
            Play.Wait(3);
            return [.. Scene.FindComponents<Body>().Select(body => body.Transform.ToWorld)];
        }
    }

    [Fact]
    public void FiftyChangesOfSceneLeakNoBodiesOrMemory()
    {
        var first = Visit();
        var crate = Watch();
        for (var i = 0; i < 48; i++) Visit();
        Assert.Equal(first, Visit());
        GC.Collect();
        Assert.False(crate.IsAlive);
        Assert.Empty(play.Errors);

        static WeakReference Watch() => new(Scene.FindComponent<Body>());

        static (long Bytes, int Bodies, int Shapes) Visit()
        {
            Play.Open("pile");
            Play.Wait(1);
            var world = PhysicsWorld.Solver.World;
            return (world.RawData.TotalBytesAllocated, world.RigidBodies.Count, world.DynamicTree.Proxies.Count);
        }
    }

    [Fact]
    public void ARoutineCanContinueAfterEachPhysicsStep()
    {
        var thing = Thing(Vector3.Zero);
        thing.HasGravity = false;
        thing.Velocity = new(50, 0, 0);
        var seen = new List<int>();
        RoutineScheduler.Start(Watch());
        Game.Frame(3.5f * Clock.PhysicsStep);
        Assert.Equal([1, 2, 3], seen);

        IEnumerator<Wait> Watch()
        {
            while (true)
            {
                yield return Wait.PhysicsStep;
                seen.Add((int)MathF.Round(thing.Transform.Position.X));
            }
        }
    }
}
