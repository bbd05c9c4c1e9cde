using Vrex;

namespace Framework.Tests.Core;

public sealed class StartSceneTests : IDisposable
{
    readonly Play play = new Play().WithSaves();

    public StartSceneTests()
    {
        ContentFolder.MountCommon();
        Play.Open("scenes/start");
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void TheStartSceneCreatesAllServicesOnlyOnce()
    {
        var services = Running();
        Assert.All(
            [StaticType.Files, StaticType.ProfileCommon, StaticType.ReferencesContainer, StaticType.EventsQueue, StaticType.Coroutines, StaticType.GameStateHandler, StaticType.Input, StaticType.DevelopmentInfo, StaticType.RankSystem, StaticType.GameInformer,
                StaticType.TweenContainer, StaticType.TweenAnimation, StaticType.Tweener,
                StaticType.Sounds, StaticType.Music, StaticType.VibrationSystem, StaticType.Effects, StaticType.Pool, StaticType.ResourcesLoader, StaticType.AssetBundlesLoader, StaticType.ScreenshotMaker],
            type => Assert.True(ExtensionsBase.Exists(type), $"There is no {type}"));

        Play.Open("scenes/start");

        Assert.Equal(services, Running());
    }

    [Fact]
    public void FunctionKeysShowVersionAndFrameRate()
    {
        Assert.Null(Scene.Find("Version"));
        Play.Strike(Key.F8);
        Play.Strike(Key.F9);
        Play.Frames(60);

        Assert.Equal(Device.Version, Play.Find("Version").Get<Label>()!.Text);
        Assert.Equal("60.00", Play.Find("FPS").Get<Label>()!.Text);

        Play.Strike(Key.F8);
        Assert.Null(Scene.Find("Version"));
    }

    [Fact]
    public void TheAverageFrameRateIsMeasuredOverWholeSeconds()
    {
        var info = MonoBehaviourBase.DevelopmentInfo!;
        Play.Wait(0.5);
        Assert.Equal(0, info.AvgFPS);
        Play.Wait(3);
        Assert.Equal(60, info.AvgFPS, 1f);
    }

    static IStatic[] Running() => [.. Scene.FindComponents<IStatic>()];
}
