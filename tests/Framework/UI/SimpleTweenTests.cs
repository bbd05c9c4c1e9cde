using Vrex;

namespace Framework.Tests.UI;

/// <summary>Tests for the simple tweens that buttons, pop-ups and sliding items use.</summary>
public sealed class SimpleTweenTests : IDisposable
{
    readonly Play play = new();
    readonly Transform thing = new SceneObject("thing").Transform;
    int ends;

    public SimpleTweenTests()
    {
        new SceneObject("container").Add<TweenContainer>();
        new SceneObject("player").Add<TweenAnimation>();
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    public void ThePressAnimationShrinksAButtonALittleAndRestoresIt(float size)
    {
        thing.LocalScale = new(size);
        thing.TweenScale(End);
        Play.Wait(0.04);
        Assert.Equal(0.955f * size, thing.LocalScale.X, 0.015f);
        Assert.Equal(0, ends);
        Play.Wait(0.06);
        Assert.Equal(new Vector3(size), thing.LocalScale);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void DestroyingAButtonDuringItsAnimationCausesNoError()
    {
        var button = new SceneObject("Button");
        button.Transform.TweenScale(() => { });
        Play.Frames(2);
        button.Destroy();
        Play.Wait(0.2);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void RepeatedPressAnimationsRestoreTheFullSize()
    {
        for (var i = 0; i < 10; i++)
        {
            thing.TweenScale(End);
            Play.Frames(2);
        }
        Play.Wait(0.2);
        Assert.Equal(Vector3.One, thing.LocalScale);
        Assert.Equal(10, ends);
    }

    /// <summary>A button pulses while it still appears. How it appears makes no difference.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatPulsesWhileItAppearsReachesItsFullSize(bool isTween)
    {
        thing.LocalScale = Vector3.Zero;
        if (isTween)
        {
            var tweens = Scene.FindComponent<TweenAnimation>()!;
            tweens.SetDelay(tweens.DOScale(thing, Vector3.One, 0.3f), 0.1f);
        }
        else thing.Object.Add<PopIn>();
        Play.Wait(0.05);
        for (var i = 0; i < 2; i++)
        {
            thing.TweenScale(End, size: 1.35f, time: 0.11f, TweenMode.PingPong, cycles: 3, callbackOnFinish: true);
            Play.Wait(0.2);
        }
        Play.Wait(1);
        Assert.Equal(Vector3.One, thing.LocalScale);
        Assert.Equal(2, ends);
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(3, true, 1)]
    [InlineData(0, false, 1)]
    public void ATweenReportsTheEndOfEachCycleOrOnlyTheLast(int cycles, bool onFinish, int expected)
    {
        thing.TweenScale(End, 2, 1, TweenMode.OneWay, cycles, onFinish);
        Play.Wait(0.5);
        Assert.Equal(1.5f, thing.LocalScale.X, 0.001f);
        Play.Wait(3);
        Assert.Equal(new Vector3(2), thing.LocalScale);
        Assert.Equal(expected, ends);
    }

    [Fact]
    public void ARepeatedTweenWaitsBeforeEachCycleUntilStopped()
    {
        thing.TweenPosition(End, Vector3.Zero, new(10, 0, 0), 1, TweenMode.OneWay, -1, 0.5f);
        for (var round = 0; round < 3; round++)
        {
            Play.Wait(1);
            Assert.Equal(5, thing.LocalPosition.X, 0.01f);
            Play.Wait(0.5);
        }
        Play.Wait(1);
        thing.StopAllTweens();
        Play.Wait(3);
        Assert.Equal(5, thing.LocalPosition.X, 0.01f);
        Assert.Equal(3, ends);
    }

    [Fact]
    public void ATweenStoppedByItsOwnCallbackChangesNothingAfterwards()
    {
        thing.TweenPosition(() =>
        {
            thing.StopAllTweens();
            thing.LocalPosition = new(7, 7, 7);
        }, Vector3.Zero, Vector3.One, 0.5f, TweenMode.PingPong, -1, 0);
        Play.Wait(2);
        Assert.Equal(new Vector3(7), thing.LocalPosition);
    }

    /// <summary>A notice or button slides in from the right edge while the player turns the window.</summary>
    [Fact]
    public void WhatSlidesWhileTheWindowTurnsArrivesAtItsAnchors()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>().Transform;
        var corner = new Vector2(1);
        Transform[] sliding = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("Notice", canvas).Transform)];
        foreach (var notice in sliding) (notice.AnchorMin, notice.AnchorMax, notice.Offset) = (corner, corner, new(300, -200));
        Play.Frames(1);
        var target = sliding[0].LocalPosition - new Vector3(500, 0, 0);
        var tweens = Scene.FindComponent<TweenAnimation>()!;
        sliding[0].TweenPosition(null, target, 1, TweenMode.OneWay);
        tweens.DOLocalMove(sliding[1], target, 1);
        tweens.SetDelay(tweens.DOLocalMoveX(sliding[2], target.X, 0.1f), 0.8f);

        Play.Wait(0.5);
        Windows.Resize(1920, 1080);
        Play.Wait(1);
        Assert.All(sliding, notice => Assert.Equal(new(-200, -200), notice.Offset, (a, b) => Vector2.Distance(a, b) < 0.01f));
    }

    [Fact]
    public void WhatSwingsAgainAfterTheWindowHasTurnedReturnsToItsAnchors()
    {
        thing.SetParent(new SceneObject("Canvas").Add<Canvas>().Transform);
        (thing.AnchorMin, thing.AnchorMax, thing.Offset) = (Vector2.One, Vector2.One, new(-300, -200));
        Play.Frames(1);
        for (var swing = 0; swing < 2; swing++)
        {
            thing.TweenPosition(null, thing.LocalPosition + new Vector3(100, 0, 0), 0.5f, TweenMode.PingPong);
            Play.Wait(0.3);
            Windows.Resize(1920, 1080);
        }
        Play.Wait(1);
        Assert.Equal(0, Vector2.Distance(new(-300, -200), thing.Offset), 0.01f);
    }

    [Fact]
    public void WithoutTheTweenServiceTheCallbackRunsAtOnce()
    {
        Scene.Find("player")!.Destroy();
        Play.Frames(1);
        thing.TweenScale(End);
        Assert.Equal(1, ends);
        Scene.Find("container")!.Destroy();
        Play.Frames(1);
        thing.TweenScale(End);
        Assert.Equal(2, ends);
    }

    void End() => ends++;
}
