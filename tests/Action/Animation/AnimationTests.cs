namespace Action.Tests;

public sealed class AnimationTests : IDisposable
{
    const string Stage = """{ "children": [{ "name": "Camera", "rect": { "offset": [0, 1, -10] }, "Camera": {} }] }""";

    readonly Play play = new(("stage.json", Stage));

    public AnimationTests()
    {
        Gallery.GalleryScenes.Mount();
        Play.Open("stage");
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("unit_model")]
    [InlineData("unit_model_ruled")]
    public void BothLogicsPlayTheClipForTheSpeedEvenAfterReactivation(string model)
    {
        var system = Model(model);
        var view = system.Get<MeshView>()!;
        foreach (var (speed, clip, swing) in new[] { (0.5f, "walk", 0.5f), (0, "idle", 0), (0.51f, "run", 1) })
        {
            system.Reaction(Message.Movement, [Vector3.UnitX, speed]);
            Play.Wait(0.5);
            Assert.Equal((clip, swing), (system.Animator!.CurrentClip(), view.Swing));
        }
        system.Object.Active = false;
        system.Object.Active = true;
        system.Move(Vector3.UnitX, 0.51f);
        var phase = view.Phase;
        Play.Frames(2);
        Assert.Equal("run", system.Animator!.CurrentClip());
        Assert.NotEqual(phase, view.Phase);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData(0, 90)]
    [InlineData(-30, 0)]
    public void OnlyAVisibleModelTurnsToItsTarget(float z, float angle)
    {
        var system = Model();
        system.Transform.Position = new(0, 0, z);
        Play.Frames(1);
        for (var i = 0; i < 90; i++)
        {
            system.Reaction(Message.AnimationRequest, [AnimationType.Aiming, new Vector3(5, 3, z)]);
            Play.Frames(1);
        }
        Assert.InRange(Vector3.Distance(new(0, angle, 0), system.Transform.WorldAngles), 0, 0.1);
        Assert.Equal(new(5, 3, z), system.Point);
    }

    [Fact]
    public void EverySecondAnimationStopsWhenTheCameraIsFarAway()
    {
        var service = new SceneObject("Sparing").Add<AnimationOptimization>();
        List<AnimatorSystemBase> models = [.. Enumerable.Range(0, 5).Select(_ => Model())];
        service.Reaction(Message.ZoomPercent, [false]);
        models.AddRange(Model(), Model());
        Assert.Equal("+-+-++-", Running());

        var stopped = models[1].Get<MeshView>()!;
        var phase = stopped.Phase;
        models[0].Object.Destroy();
        Play.Frames(3);
        Assert.Equal(phase, stopped.Phase);

        service.enableOptimization = false;
        service.Reaction(Message.ZoomPercent, [true]);
        service.Reaction(Message.ZoomPercent, [false]);
        Assert.Equal("+++++++", Running());
        Assert.Contains(play.Lines, line => line.Level == LogLevel.Info && line.Text.Contains("Enable all animations: True; 6"));

        string Running() => string.Concat(models.Select(model => model.animation!.Enabled ? '+' : '-'));
    }

    [Fact]
    public void AllAnimationsRunAgainInANewScene()
    {
        var service = new SceneObject("Sparing").Add<AnimationOptimization>();
        Play.Frames(1);
        service.Reaction(Message.ZoomPercent, [false]);
        Play.Open("arena/wall");
        Assert.All(Enumerable.Range(0, 4).Select(_ => Model()).ToList(), model => Assert.True(model.animation!.Enabled));
    }

    static AnimatorSystemBase Model(string name = "unit_model")
    {
        var model = Resources.Load<Template>($"Prefabs/Units/{name}")!.Create();
        Play.Frames(2);
        return model.Get<AnimatorSystemBase>()!;
    }
}
