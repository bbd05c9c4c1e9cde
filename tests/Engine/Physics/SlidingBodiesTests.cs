using static Engine.Tests.PhysicsScene;

namespace Engine.Tests;

public sealed class SlidingBodiesTests : IDisposable
{
    readonly Play play = Open();

    public void Dispose() => play.Dispose();

    [Fact]
    public void SlidingBodiesOnOneSpotSpreadOutAtTheSameHeight()
    {
        Floor();
        var people = Enumerable.Range(0, 30).Select(_ => Person(Vector3.Zero).Transform).ToArray();
        Play.Wait(2);
        Assert.All(people, one => Assert.InRange(people.Except([one]).Min(other => Vector3.Distance(one.Position, other.Position)), 0.95f, 2));
        Assert.All(people, one => Assert.Equal(0, one.Position.Y));
    }

    [Theory]
    [InlineData(5), InlineData(30)]
    public void ADenseCrowdPushesNobodyThroughAThinWallOrACorner(float speed)
    {
        Block(new(10, 1, 0), new(0.1f, 2, 90));
        Block(new(0, 1, 10), new(90, 2, 0.1f));
        var people = Enumerable.Range(0, 150).Select(i => Person(new(i % 12 - 4, 0, i / 12 - 5))).ToList();
        Steps(200, () => people.ForEach(person => person.Velocity = new(speed, 0, speed / 2)));
        Assert.All(people, person => Assert.InRange(Math.Max(person.Transform.Position.X, person.Transform.Position.Z), -9, 9.46f));
    }

    [Fact]
    public void ASlidingBodyGlidesAlongARowOfHousesAndLeavesOneThatItWasPutInto()
    {
        Floor();
        for (var house = 0; house < 10; house++) Block(new(house * 4, 1, 2.5f), new(4, 2, 4));
        var (passing, inside) = (Person(Vector3.Zero), Person(new(20, 0, 3.5f)));
        Steps(201, () => passing.Velocity = new(5, 0, 5));
        Near(new(20, 0, 0), passing.Transform.Position, 0.3f);
        Near(new(20, 0, 5), inside.Transform.Position);
    }

    [Fact]
    public void TriggersOfSlidingBodiesMeetEachOtherButNotTheirOwnBody()
    {
        var (runner, stander) = (Reaching(Vector3.Zero, "Runner"), Reaching(new(10, 0, 2), "Stander"));
        runner.Get<Body>()!.Velocity = new(10, 0, 0);
        Play.Wait(0.6);
        Assert.Empty(stander.Told);
        Play.Wait(1);
        Assert.Equal(["Stander's enters Runner's", "Stander's leaves Runner's"], stander.Told);

        static Witness Reaching(Vector3 at, string name)
        {
            var person = Person(at, name);
            var reach = Block(Vector3.Zero, Vector3.One, $"{name}'s", person.Transform);
            reach.Form = ColliderForm.Ball;
            reach.Radius = 2;
            reach.Trigger = true;
            reach.Object.Layer = Layers.Named("Reach");
            return person.Object.Add<Witness>();
        }
    }

    [Fact]
    public void ASlidingBodyThatBecomesDynamicFallsAndIsHitByRays()
    {
        var person = Person(Vector3.Zero);
        Steps(2);
        Assert.False(IsSeen());
        person.Kind = BodyKind.Dynamic;
        Steps(10);
        Assert.True(IsSeen());
        Assert.InRange(person.Velocity.Y, float.MinValue, -1);
        person.Kind = BodyKind.Sliding;
        Steps(2);
        Assert.False(IsSeen());
        Assert.InRange(person.Velocity.Y, 0, float.MaxValue);

        static bool IsSeen() => PhysicsWorld.RaycastBetween(new(0, 9, 0), new(0, -9, 0), out _);
    }
}
