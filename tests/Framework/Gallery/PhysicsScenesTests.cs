using Gallery;

namespace Framework.Tests.Gallery;

public sealed class PhysicsScenesTests : IDisposable
{
    readonly Play play = new();

    public PhysicsScenesTests() => GalleryScenes.Open();

    public void Dispose() => play.Dispose();

    [Fact]
    public void CrowdsWalkAroundTheHousesWithoutGettingStuckOrAllocatingMemory()
    {
        Play.Open("scenes/parade");
        var people = Scene.FindComponents<RouteFollower>();
        Assert.Equal(600, people.Count);
        var walls = LayerMask.Of("Wall");
        var mostCheering = 0;
        for (var spell = 0; spell < 3; spell++)
        {
            // Another crowd may push people back for a while, but nobody may stay in one place.
            var caught = people.Select(person => (person.Transform, Spot: person.Transform.Position)).ToList();
            for (var second = 0; second < 12; second++)
            {
                Play.Wait(1);
                Assert.All(people, person => Assert.True(PhysicsWorld.IsFree(person.Transform.Position + Vector3.UnitY / 2, 0.1f, walls)));
                caught.RemoveAll(person => Vector3.Distance(person.Transform.Position, person.Spot) > 3);
                mostCheering = Math.Max(mostCheering, people.Count(person => person.Strangers > 0));
            }
            Assert.Empty(caught);
            Assert.InRange(people.Count(person => Vector3.Distance(person.Transform.Position, person.Object.GetAbove<CrowdRoute>()!.Goal) < 12), 450, 600);
        }
        Assert.InRange(mostCheering, 100, 599);

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Play.Frames(120);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - bytes, 0, 120 * 100);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void APileOfCratesStandsStillUntilAClickMakesItExplode()
    {
        Play.Open("scenes/crates");
        var things = Scene.FindComponents<Body>().ToDictionary(body => body.Transform, body => body.Transform.Position);
        int Thrown(float further) => things.Count(thing => Vector3.Distance(thing.Key.Position, thing.Value) > further);
        Play.Wait(1);
        Assert.Equal(0, Thrown(0.1f));

        Play.Tap(Camera.Main!.ToWindow(new(0, 1, -6.9f)).AsVector2());
        Play.Wait(0.9);
        Assert.InRange(Thrown(1), things.Count / 2, things.Count);
        Play.Wait(5.5);
        Assert.All(things.Keys, thing => Assert.InRange(thing.Position.Y, 0.3f, 5));
        Assert.Empty(play.Errors);
    }
}
