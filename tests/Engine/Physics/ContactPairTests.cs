using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class ContactPairTests : IDisposable
{
    readonly Play play = Open();

    public void Dispose() => play.Dispose();

    static Collider Zone(Vector3 at, string name = "Zone")
    {
        var zone = Block(at, Vector3.One, name);
        zone.Trigger = true;
        return zone;
    }

    [Fact]
    public void AContactIsReportedOnceToTheChildColliderAndItsBody()
    {
        var floor = Floor().Object.Add<Witness>();
        var figure = new SceneObject("Figure").Add<Body>();
        Block(new(0, 3.5f, 0), Vector3.One, "Head", figure.Transform);
        var whole = figure.Object.Add<Witness>();
        var foot = Block(new(0, 2.5f, 0), Vector3.One, "Foot", figure.Transform).Object.Add<Witness>();
        Play.Wait(4);
        Assert.Equal(["Foot touches Floor"], whole.Told);
        Assert.Equal(whole.Told, foot.Told);
        Near(Vector3.UnitY, whole.First.Normal);
        Near(-Vector3.UnitY, floor.First.Normal);
        Near(new(0, 6.2f, 0), whole.First.Velocity, 0.3f);
        Assert.Equal(0, whole.First.Point.Y, 0.1f);

        figure.Object.Destroy();
        Steps(2);
        Assert.Equal(["Floor touches Foot", "Floor lets go of Foot"], floor.Told);
    }

    [Theory]
    [InlineData(BodyKind.Dynamic, false), InlineData(BodyKind.Dynamic, true), InlineData(BodyKind.Kinematic, false), InlineData(BodyKind.Kinematic, true)]
    [InlineData(BodyKind.Sliding, false), InlineData(BodyKind.Sliding, true)]
    public void ABodyOfAnyKindEntersAndLeavesATriggerAndBothAreNotified(BodyKind kind, bool isTrigger)
    {
        var zone = Zone(new(3, 0, 0)).Object.Add<Witness>();
        Zone(new(3, 0, 0), "Fixed too");
        Zone(new(3, 0, 0), "Other layer").Object.Layer = Layers.Named("Ghost");
        var thing = Thing(Vector3.Zero, ColliderForm.Ball, kind);
        thing.HasGravity = false;
        thing.Velocity = new(3, 0, 0);
        thing.Get<Collider>()!.Trigger = isTrigger;
        var witness = thing.Object.Add<Witness>();
        Play.Wait(2);
        Assert.Equal(["Zone enters Thing", "Zone leaves Thing"], zone.Told);
        Assert.Equal(["Thing enters Zone", "Thing enters Fixed too", "Thing leaves Zone", "Thing leaves Fixed too"], witness.Told);
    }

    [Fact]
    public void AFastTriggerThatStopsAtItsFirstContactReachesNothingBehindIt()
    {
        var victim = Thing(new(13, 0, 0), kind: BodyKind.Kinematic).Object.Add<Witness>();
        var wall = Block(new(11, 0, 0), new(0.1f, 9, 9), "Wall").Object.Add<Witness>();
        var bullet = Thing(Vector3.Zero, ColliderForm.Ball, name: "Bullet");
        bullet.HasGravity = false;
        bullet.Velocity = new(500, 0, 0);
        bullet.Get<Collider>()!.Trigger = true;
        bullet.Object.Add<Witness>().Entering = _ => bullet.Object.Active = false;
        Steps(5);
        Assert.Equal(["Wall enters Bullet", "Wall leaves Bullet"], wall.Told);
        Assert.Empty(victim.Told);
    }

    [Fact]
    public void APickUpIsEnteredByOneOfTwoBodiesAndAgainWhenItReappears()
    {
        var coin = Zone(Vector3.Zero, "Coin").Object.Add<Witness>();
        coin.Entering = _ => coin.Object.Active = false;
        var (first, second) = (Person(new(-0.6f, 0, 0), "First").Object.Add<Witness>(), Person(new(0.6f, 0, 0)).Object.Add<Witness>());
        Steps(1);
        coin.Object.Active = true;
        Steps(3);
        Assert.Equal(["First enters Coin", "First leaves Coin", "First enters Coin", "First leaves Coin"], first.Told);
        Assert.Empty(second.Told);
    }

    [Fact]
    public void AFailingContactHandlerDoesNotStopTheOthers()
    {
        Zone(Vector3.Zero).Object.Add<Witness>().Entering = _ => throw new InvalidOperationException("broken");
        var other = Person(Vector3.Zero).Object.Add<Witness>();
        Steps(2);
        Assert.Equal(["broken"], play.Errors);
        Assert.Equal(["Person enters Zone"], other.Told);
    }
}
