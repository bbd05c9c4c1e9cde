using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class PhysicsWorldTests : IDisposable
{
    readonly Play play = Open();

    public void Dispose() => play.Dispose();

    static string? First(Vector3 from, LayerMask? layers = null, bool triggers = false, float length = float.PositiveInfinity) =>
        PhysicsWorld.Raycast(new(from, new(0, 0, 3)), length, out var hit, layers, triggers) ? hit.Collider.Object.Name : null;

    static string[] Within(Vector3 centre, float radius, int room = 9, bool triggers = false)
    {
        var found = new Collider[room];
        return [.. found[..PhysicsWorld.Overlap(centre, radius, found, triggers: triggers)].Select(collider => collider.Object.Name)];
    }

    [Theory]
    [InlineData(ColliderForm.Box), InlineData(ColliderForm.Ball), InlineData(ColliderForm.Capsule), InlineData(ColliderForm.Hull)]
    public void ARayHitsANewColliderAtOnceWithItsScaleAndRotation(ColliderForm form)
    {
        var collider = Thing(new(0, 0, 14), form).Get<Collider>()!;
        collider.Centre = Vector3.UnitX;
        collider.Transform.LocalScale = new(4);
        collider.Transform.LocalAngles = new(0, 90, 0);
        Assert.True(PhysicsWorld.RaycastBetween(Vector3.Zero, new(0, 0, 9), out var hit));
        Assert.Equal(8, hit.Distance, 0.01f);
        Near(new(0, 0, 8), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
        Assert.False(PhysicsWorld.RaycastBetween(Vector3.Zero, new(0, 0, 7.9f), out _));
        Assert.True(PhysicsWorld.Spherecast(new(Vector3.Zero, new(0, 0, 3)), radius: 0.5f, length: 9, out hit));
        Assert.Equal(7.5f, hit.Distance, 0.01f);
    }

    [Fact]
    public void ScalingABallTriggerResizesItsShapeInsteadOfReplacingIt()
    {
        var body = Thing(new(0, 0, 10));
        var head = Block(Vector3.Zero, Vector3.One, "Head", body.Transform);
        body.HasGravity = false;
        head.Form = ColliderForm.Ball;
        head.Trigger = true;
        head.Transform.LocalPosition = Vector3.Zero;
        Steps(2);
        var shapes = Shapes();
        head.Transform.LocalScale = new(6);
        Steps(1);
        Assert.True(PhysicsWorld.Raycast(new(new(2, 0, 0), Vector3.UnitZ), 20, out var hit, triggers: true));
        Assert.Equal(10 - MathF.Sqrt(5), hit.Distance, 0.01f);
        Assert.Equal(shapes, Shapes());

        ulong[] Shapes() => [.. body.RigidBody!.Raw.Shapes.Select(shape => shape.ShapeId)];
    }

    [Fact]
    public void ARayIgnoresExcludedLayersTriggersAndTheColliderThatItStartsIn()
    {
        Assert.Null(First(Vector3.Zero));
        Block(Vector3.Zero, Vector3.One, "Own");
        Block(new(0, 0, 2), Vector3.One, "Zone").Trigger = true;
        Block(new(0, 0, 4), Vector3.One, "Ghost").Object.Layer = Layers.Named("Ghost");
        Block(new(0, 0, 6), Vector3.One, "Wall");
        Assert.Equal("Ghost", First(Vector3.Zero));
        Assert.Equal("Zone", First(Vector3.Zero, triggers: true));
        Assert.Equal("Wall", First(Vector3.Zero, ~LayerMask.Of("Ghost")));
        Assert.Null(First(Vector3.Zero, length: 3));
    }

    [Fact]
    public void ARayReportsTheChildColliderThatItHitsWhereverThatHasMoved()
    {
        var figure = Thing(new(0, 0, 5), kind: BodyKind.Kinematic, name: "Trunk");
        var head = Block(Vector3.UnitY, Vector3.One, "Head", figure.Transform);
        Assert.Equal(("Trunk", "Head"), (First(Vector3.Zero), First(Vector3.UnitY)));
        Play.Wait(3);

        head.Transform.LocalPosition = new(3, 1, 0);
        Steps(1);
        Assert.Equal((null, "Head", figure), (First(Vector3.UnitY), First(new(3.4f, 1, 0)), head.Body));
        head.Size = new(0.5f);
        Assert.Null(First(new(3.4f, 1, 0)));

        head.Transform.SetParent(null);
        figure.Transform.Position = new(50, 0, 0);
        Steps(1);
        Assert.Equal(("Head", null, "Trunk"), (First(new(3, 1, 0)), head.Body, First(new(50, 0, -5))));
    }

    [Fact]
    public void AnOverlapQueryFindsAllCollidersInTheRadiusUpToTheArraysLength()
    {
        Block(new(2, 0, 0), Vector3.One, "Near");
        Block(new(2, 0, 2), Vector3.One, "Corner");
        Person(new(-2, 0, 0));
        Person(new(0, 9, 0), "Above");
        Block(Vector3.Zero, Vector3.One, "Zone").Trigger = true;
        Assert.Equal(["Near", "Person"], Within(Vector3.Zero, 2));
        Assert.Equal(["Near", "Person", "Zone"], Within(Vector3.Zero, 2, triggers: true));
        Assert.Equal(["Near"], Within(Vector3.Zero, 2, room: 1));
        Assert.True(PhysicsWorld.IsFree(Vector3.Zero, 1));
    }

    [Fact]
    public void AHullWithoutAMeshIsAnErrorAndAFlatHullFallsNormally()
    {
        Floor();
        Block(Vector3.Zero, Vector3.One, "Bare").Form = ColliderForm.Hull;
        var sheet = Thing(new(0, 2, 0), ColliderForm.Hull);
        sheet.Get<Collider>()!.Mesh = MeshOf([new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 0)], [0, 1, 2]);
        Play.Wait(2);
        Assert.Contains("Bare", Assert.Single(play.Errors));
        Assert.Equal(0, sheet.Transform.Position.Y, 0.03f);
    }
}
