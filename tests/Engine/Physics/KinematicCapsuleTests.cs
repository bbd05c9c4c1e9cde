using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class KinematicCapsuleTests : IDisposable
{
    readonly Play play = Open();
    readonly KinematicCapsule kinematicCapsule;

    public KinematicCapsuleTests()
    {
        Floor();
        kinematicCapsule = new SceneObject("Walker").Add<KinematicCapsule>();
        kinematicCapsule.Transform.Position = new(0, 0, -2);
    }

    Vector3 Feet => kinematicCapsule.Transform.Position;

    public void Dispose() => play.Dispose();

    void Walk(Vector3 velocity, float seconds, int rate = 60, Action? check = null)
    {
        for (var frame = 0; frame < seconds * rate; frame++)
        {
            kinematicCapsule.Walk(velocity / rate, 1f / rate);
            Game.Frame(1f / rate);
            check?.Invoke();
        }
    }

    [Theory]
    [InlineData(0.25f, 30, true), InlineData(0.25f, 60, true), InlineData(0.25f, 144, true), InlineData(0.45f, 30, false), InlineData(0.45f, 144, false)]
    public void AWalkingCapsuleClimbsALowStepAndStopsAtAHighOne(float height, int rate, bool takes)
    {
        Block(new(0, height / 2, 5), new(9, height, 10));
        Walk(new(0, 0, 3), 2, rate);
        if (takes) Near(new(0, height, 4), Feet, 0.3f);
        else Near(new(0, 0, -0.42f), Feet, 0.05f);
    }

    [Theory]
    [InlineData(30, true), InlineData(60, false)]
    public void AWalkingCapsuleStaysOnAGentleSlopeAndDoesNotClimbASteepOne(float degrees, bool climbs)
    {
        Ramp(degrees);
        Walk(new(0, 0, 4), 2, check: () => Assert.True(kinematicCapsule.IsGrounded));
        Assert.InRange(Feet.Y, climbs ? 2 : -0.01f, climbs ? 4 : 0.1f);
        Walk(new(0, 0, -4), 2, check: () => Assert.True(kinematicCapsule.IsGrounded));
        Assert.Equal(0, Feet.Y, 0.01f);
    }

    [Fact]
    public void AWalkingCapsuleSlidesAlongWallsAtFullSpeedAndPassesNone()
    {
        for (var tile = -2; tile < 20; tile++)
        {
            Block(new(0, 0.1f, tile), new(2, 0.2f, 1));
            Block(new(0.5f, 1, tile), new(0.1f, 2, 1));
        }
        kinematicCapsule.Transform.Position = new(0, 0.2f, 0);
        Walk(new(4, 0, 4), 3);
        Near(new(0.03f, 0.2f, 12), Feet, 0.1f);
        kinematicCapsule.Move(new(100, 0, 0));
        Assert.Equal(0.03f, Feet.X, 0.03f);
    }

    [Fact]
    public void AJumpIsStoppedByTheCeilingAndEndsOnTheFloor()
    {
        Block(new(0, 7.3f, 0), new(9, 1, 9));
        Walk(Vector3.Zero, 0.1f);
        kinematicCapsule.Move(new(0, 20, 0));
        Assert.Equal(4.96f, Feet.Y, 0.02f);
        Walk(Vector3.Zero, 0.95f, check: () => Assert.False(kinematicCapsule.IsGrounded));
        Walk(Vector3.Zero, 0.1f);
        Assert.Equal("Floor", kinematicCapsule.Ground?.Object.Name);
    }

    [Fact]
    public void TriggersAndRaysUseTheCurrentHeightOfTheCapsule()
    {
        var coin = Block(new(0, 1, 0), Vector3.One, "Coin");
        coin.Trigger = true;
        var witness = kinematicCapsule.Object.Add<Witness>();
        Walk(new(0, 0, 2), 1);
        Assert.Equal(["Walker enters Coin"], witness.Told);
        Assert.True(PhysicsWorld.RaycastBetween(new(5, 1.5f, 0), new(0, 1.5f, 0), out _));
        kinematicCapsule.Height = 1;
        Assert.False(PhysicsWorld.RaycastBetween(new(5, 1.5f, 0), new(0, 1.5f, 0), out _));
    }

    [Fact]
    public void ACapsuleAmongRandomBlocksIsNeverInsideOneAndAlwaysLands()
    {
        var dice = new Random(3);
        Vector3 Any(float most) => (new Vector3(dice.NextSingle(), dice.NextSingle(), dice.NextSingle()) * 2 - Vector3.One) * most;
        for (var i = 0; i < 120; i++) Block(Any(12) with { Y = 0 }, Vector3.Abs(Any(2.5f)) + new Vector3(0.2f)).Transform.LocalAngles = Any(180);
        kinematicCapsule.Transform.Position = new(0, 4, 0);
        kinematicCapsule.Object.Layer = Layers.Named("Unit");
        for (var leg = 0; leg < 100; leg++)
        {
            Walk(Any(6) - Feet / 3, 0.5f, check: () => Assert.True(PhysicsWorld.IsFree(Feet + Vector3.UnitY * 0.42f, 0.38f, LayerMask.Of("Default"))));
            if (leg % 10 != 0) continue;
            Walk(Vector3.Zero, 2);
            Assert.True(kinematicCapsule.IsGrounded);
        }
    }
}
