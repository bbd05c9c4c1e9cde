/*
 * Checks how long particle effects play, what they allocate and how their particles move. Start
 * builds an object with a Particles component from a recipe for the tests that need a whole game,
 * while the motion test drives a ParticleSystem by hand. Times in the tests follow from the
 * duration and life in the recipes.
 */
namespace Engine.Tests;

public class ParticlesTests
{
    const string Dot = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="#fff"/></svg>""";

    static (Play, Particles) Start(string recipe, string settings = "")
    {
        // The settings are inserted right behind the recipe's name, so they must begin with a
        // comma. The caller disposes the Play.
        var play = new Play(("dot.svg", Dot), ("effect.json", recipe), ("thing.json", $$"""{ "Particles": { "recipe": "effect"{{settings}} } }"""));
        return (play, Resources.Load<Template>("thing")!.Create().Get<Particles>()!);
    }

    [Theory]
    [InlineData("""{ "pictures": ["dot"], "burst": 3, "duration": 0, "life": [0.5, 0.5] }""", 0.4, 0.6)]
    [InlineData("""{ "pictures": ["dot"], "rate": 10, "duration": 1, "life": [0.5, 0.5] }""", 1.3, 1.7)]
    public void AnEffectPlaysUntilItsLastParticleHasGoneAndRestartsWhenActivated(string recipe, double still, double over)
    {
        var (play, effect) = Start(recipe, """, "destroyAtEnd": false""");
        using var _ = play;
        // The second round starts from the reactivation. The rate recipe emits for 1 second and
        // its last particle lives 0.5 more, so the end near 1.5 lies between 1.3 and 1.7.
        for (var round = 0; round < 2; round++)
        {
            Play.Wait(still);
            Assert.True(effect.IsPlaying);
            Play.Wait(over - still);
            Assert.False(effect.IsPlaying);
            effect.Object.Active = false;
            effect.Object.Active = true;
        }
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ALoopingEffectAllocatesNoMemoryAndDestroysItsObjectAfterItWasStopped()
    {
        var (play, effect) = Start("""{ "pictures": ["dot"], "burst": 5, "rate": 60, "duration": 0.3, "loops": true, "life": [0.2, 0.6] }""", """, "destroyAtEnd": true""");
        using var _ = play;
        // Gives one-time allocations a chance to happen before the measurement.
        Play.Wait(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Wait(3);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        effect.Stop();
        Play.Wait(0.1);
        // Stop ends the emission only. Living particles stay for up to 0.6 seconds, and then the
        // object is destroyed.
        Assert.True(effect.IsPlaying);
        Play.Wait(0.6);
        Assert.False(effect.IsAlive());
    }

    [Theory]
    [InlineData(20), InlineData(144)]
    public void AParticleFliesEquallyFarAtAnyFrameRate(int frameRate)
    {
        var particleSystem = new ParticleSystem();
        particleSystem.Play(new() { burst = 1, life = new(2), speed = new(10), direction = 0, spread = 0, gravity = 10, drag = 4 });
        // One step more than the frames of a second: the first emits the particle and does not
        // move it.
        for (var frame = 0; frame <= frameRate; frame++) particleSystem.Advance(1f / frameRate, EmissionSource.Local);
        var place = particleSystem.Alive[0].Position;
        // The exact solution after 1 second: x = 10/4 · (1 - e^-4) ≈ 2.45, and y = -10/4 · (1 -
        // 2.45/10) ≈ -1.89.
        Assert.Equal(2.45, place.X, 0.02);
        Assert.Equal(-1.89, place.Y, 0.02);
    }
}
