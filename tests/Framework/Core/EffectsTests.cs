using Vrex;

namespace Framework.Tests.Core;

public sealed class EffectsTests : IDisposable
{
    const int Merge = 1, Landing = 8, Partner = 13;

    readonly Play play = new();
    readonly Effects effects;

    public EffectsTests()
    {
        ContentFolder.MountCommon();
        effects = Resources.Load<Template>("SystemInstantiator/Effects")!.Create().Get<Effects>()!;
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void EachEffectNumberShowsAnEffectThatReturnsToThePoolWhenOver()
    {
        foreach (var id in effects.Resources.Select(resource => resource.ID))
        {
            var shown = effects.Play(id, new Vector3(300, 200, 0), Quaternion.Identity)!;
            Play.Frames(2);
            Assert.Equal(new Vector3(300, 200, 0), shown.Position);
            if (shown.Object.Get<PutIntoPullByTimer>() is not { } timer) continue;

            Play.Wait(timer.timer - 0.1);
            Assert.True(shown.Object.ActiveInScene);
            Assert.DoesNotContain(shown.Object.GetAllBelow<Particles>(), particles => particles.IsPlaying);
            Play.Wait(0.2);
            Assert.False(shown.Object.ActiveInScene);
            Assert.Same(shown, effects.Play(id, Vector3.Zero, Quaternion.Identity));
        }
        Assert.Null(effects.Play(-1, Vector3.Zero, Quaternion.Identity));
        Assert.Null(effects.Play(99, Vector3.Zero, Quaternion.Identity));
        Assert.Empty(play.Errors);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void EffectsAndSoundsAreLoggedOnlyInDebugMode(bool debug)
    {
        var sounds = Resources.Load<Template>("SystemInstantiator/Sounds")!.Create().Get<Sounds>()!;
        new SceneObject("Routines").Add<Coroutines>();
        effects.debug = sounds.debug = debug;
        effects.Play(Merge, Vector3.Zero, Quaternion.Identity);
        sounds.Play(sounds.sounds[0].ID);
        string[] told = debug ? ["Play", "Play instantiated", "Play Sound"] : [];
        Assert.Equal(told, play.Lines.Select(line => line.Text.Split(':')[0]));
    }

    [Fact]
    public void ATimerReturnsItsEffectToThePool()
    {
        var shown = effects.Play(Partner, Vector3.Zero, Quaternion.Identity)!;
        var timer = new SceneObject("timer").Add<PutIntoPullByTimer>(timer => (timer.id, timer.particleSystem) = (Partner, shown));
        Play.Wait(timer.timer + 0.1);
        Assert.Equal((true, false), (timer.Object.ActiveInScene, shown.Object.ActiveInScene));
        Assert.Same(shown, effects.Play(Partner, Vector3.Zero, Quaternion.Identity));
    }

    [Theory, InlineData("", true), InlineData("picture", true), InlineData("bumps", false)]
    public void ASplashGetsColourAndPictureOfItsVariantIfTheMaterialSupportsThem(string name, bool isWorn)
    {
        var picture = Resources.Load<Picture>("widgets/pictures/tile_cream")!;
        var view = new SceneObject("splash").Add<MeshView>();
        view.Object.Add<Blood>(blood => blood.variants = [new() { color = new(1, 0, 0, 1), textures = [new() { name = name, texture = picture }] }]);
        Assert.Equal(new Material { Color = new(1, 0, 0, 1), Picture = isWorn ? picture : null }, view.Material);
        Assert.Equal(!isWorn, play.Lines.Exists(line => line.Level == LogLevel.Warning));
    }

    [Fact]
    public void AReusedEffectRestartsAndADestroyedOneIsNotReused()
    {
        var board = new SceneObject("board");
        var shown = effects.Play(Partner, Vector3.Zero, Quaternion.Identity)!;
        shown.SetParent(board.Transform);
        shown.LocalScale = new(3);
        effects.PutIntoPool(Partner, shown);
        effects.PutIntoPool(Partner, shown);

        Assert.Same(shown, effects.Play(Partner, Vector3.Zero, Quaternion.Identity));
        Assert.Equal(Vector3.One, shown.LocalScale);
        Assert.True(shown.Object.Get<Particles>()!.IsPlaying);
        Assert.NotSame(shown, effects.Play(Partner, Vector3.Zero, Quaternion.Identity));

        effects.PutIntoPool(Partner, shown);
        shown.Object.Destroy();
        Play.Frames(1);
        Assert.True(effects.Play(Partner, Vector3.Zero, Quaternion.Identity).IsAlive());
    }

    [Fact]
    public void AnObjectPlaysItsEffectForEachOccasion()
    {
        var muzzle = new SceneObject("muzzle");
        muzzle.Transform.Position = new(5, 0, 0);
        var settings = new SceneObject("weapon").Add<EffectSettings>(settings => settings.settings =
        [
            new(EffectTarget.Shot, Landing) { setParent = true },
            new(EffectTarget.Hit, Merge, muzzle.Transform, muzzle.Transform),
        ]);
        settings.Reaction(Message.EffectRequest, [EffectTarget.Shot]);
        Assert.Equal("crate-lands", Assert.Single(settings.Transform.Children).Object.Name);

        settings.Reaction(Message.EffectRequest, [EffectTarget.Shot, muzzle.Transform]);
        Assert.Single(muzzle.Transform.Children);

        settings.Reaction(Message.EffectRequest, [EffectTarget.Hit]);
        Assert.Equal(2, effects.Transform.Children.Count(child => child.Object.Name == "merge" && child.Position.X == 5));
        settings.SetEffect(EffectTarget.Hit, Landing);
        Assert.Equal("crate-lands", settings.Play(EffectTarget.Hit, Vector3.Zero, Quaternion.Identity)?.Object.Name);
        Assert.Null(settings.Play(EffectTarget.Step, Vector3.Zero, Quaternion.Identity));
    }
}
