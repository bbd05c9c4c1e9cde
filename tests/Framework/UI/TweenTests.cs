using Vrex;

namespace Framework.Tests.UI;

/// <summary>Tests for the tween service: tweens of any value, and sequences.</summary>
public sealed class TweenTests : IDisposable
{
    readonly Play play = new();
    readonly TweenerAPI tweens = new SceneObject("tweens").Add<TweenerAPI>();
    readonly Transform thing = new SceneObject("thing").Transform;
    readonly List<string> events = [];
    float value;

    public void Dispose() => play.Dispose();

    [Fact]
    public void ATweenStartsInTheNextFrameAndEndsExactlyAtItsTarget()
    {
        var id = To(0.3f, 1);
        tweens.SetEase(id, Ease.Linear);
        tweens.OnStart(id, () => events.Add("start"));
        tweens.OnComplete(id, () => events.Add($"end {value}"));
        Assert.Equal(0, value);

        Play.Wait(0.5);
        Assert.Equal(0.15f, value, 0.001f);
        Play.Wait(0.6);

        Assert.Equal(0.3f, value);
        Assert.Equal(["start", "end 0.3"], events);
        tweens.Restart(id);
        tweens.Complete(id);
        Play.Wait(0.5);
        Assert.Equal(2, events.Count);
    }

    [Fact]
    public void ADelayedTweenStartsFromTheCurrentPosition()
    {
        tweens.DOLocalMoveX(thing, 100, 0.4f);
        var second = tweens.DOLocalMoveX(thing, 200, 0.4f);
        tweens.SetDelay(second, 0.4f);
        tweens.SetEase(second, Ease.Linear);

        Play.Wait(0.4);
        Assert.Equal(100, thing.LocalPosition.X, 0.5f);
        Play.Wait(0.2);
        Assert.Equal(150, thing.LocalPosition.X, 0.5f);
    }

    [Fact]
    public void ADelayedActionRunsOnce()
    {
        var id = tweens.CreateSequence(null, -1);
        tweens.AppendInterval(id, 2);
        tweens.OnComplete(id, () => events.Add("done"));
        Play.Wait(1.9);
        Assert.Empty(events);
        Play.Wait(5);
        Assert.Single(events);
    }

    [Fact]
    public void ARepeatedSequencePlaysUntilKilled()
    {
        var hop = tweens.CreateSequence([tweens.DOLocalMoveY(thing, 10, 0.2f), tweens.DOLocalMoveY(thing, 0, 0.2f)], -1);
        tweens.AppendInterval(hop, 1);
        for (var round = 0; round < 4; round++)
        {
            Play.Wait(0.2);
            Assert.Equal(10, thing.LocalPosition.Y, 0.5f);
            Play.Wait(0.3);
            Assert.Equal(0, thing.LocalPosition.Y);
            Play.Wait(0.9);
        }
        Play.Wait(0.2);
        tweens.Kill(hop);
        tweens.Kill(hop);
        Play.Wait(3);
        Assert.Equal(10, thing.LocalPosition.Y, 0.5f);
    }

    [Fact]
    public void AnEndlessTweenWithTinyCyclesDoesNotBlockTheGame()
    {
        var id = To(1, 1e-12f);
        tweens.SetLoops(id, -1, LoopType.Yoyo);
        var sequence = tweens.CreateSequence([id], 1);
        Play.Frames(2);
        tweens.Complete(sequence);
        Assert.Equal(0, tweens.GetDuration(sequence));
    }

    [Fact]
    public void ASequencePlaysItsTweensInOrderAndReportsItsEnd()
    {
        var (one, two) = (tweens.CreateSequence("view", true), tweens.CreateSequence("view", true));
        Assert.NotEqual(one, two);
        tweens.AppendInterval(one, 0.5f);
        foreach (var step in (string[])["first", "second"])
        {
            var id = To(10, 0.5f);
            tweens.SetRelative(id, true);
            tweens.OnStart(id, () => events.Add($"{step} from {value}"));
            tweens.OnComplete(id, () => events.Add($"{step} done"));
            tweens.Append(one, id);
        }
        tweens.OnComplete(one, () => events.Add("all"));
        tweens.OnComplete(two, () => events.Add("empty"));
        foreach (var id in (string[])[one, two])
        {
            tweens.GoTo(id, 0);
            tweens.Restart(id);
        }
        Assert.Equal(1.5f, tweens.GetDuration(one));
        Assert.Empty(events);

        Play.Wait(1.6);

        Assert.Equal(["empty", "first from 0", "first done", "second from 10", "second done", "all"], events);
        Assert.Equal(20, value);
    }

    [Fact]
    public void CompletingATweenJumpsToItsEndAndKillingStopsIt()
    {
        var sequence = tweens.CreateSequence([To(5, 1), To(7, 1)], 1);
        tweens.OnComplete(sequence, () => events.Add("done"));
        tweens.Complete(sequence);
        Assert.Equal(7, value);
        Assert.Single(events);

        var killed = To(100, 1);
        tweens.OnComplete(killed, () => events.Add("never"));
        Play.Wait(0.5);
        tweens.Kill(killed);
        var left = value;
        Play.Wait(1);
        Assert.InRange(left, 8, 99);
        Assert.Equal(left, value);
        Assert.Single(events);
    }

    [Theory]
    [InlineData(LoopType.Restart, 0.75, 0.25, 1)]
    [InlineData(LoopType.Yoyo, 0.75, 0.75, 0)]
    [InlineData(LoopType.Incremental, 0.75, 1.25, 2)]
    public void TweensRepeatFromTheStartBackAndForthOrIncrementally(LoopType type, float late, float next, float end)
    {
        foreach (var inSequence in (bool[])[false, true])
        {
            value = 0;
            var id = To(1, 1);
            tweens.SetEase(id, Ease.Linear);
            tweens.SetRelative(id, true);
            if (inSequence) id = tweens.CreateSequence([id], 1);
            tweens.SetLoops(id, 2, type);
            Play.Wait(0.75);
            Assert.Equal(late, value, 0.001f);
            Play.Wait(0.5);
            Assert.Equal(next, value, 0.001f);
            Play.Wait(1);
            Assert.Equal(end, value, 0.001f);
        }
    }

    [Fact]
    public void TweensHaveTheirOwnTimeScale()
    {
        var slow = To(1, 0.8f);
        tweens.SetEase(slow, Ease.Linear);
        tweens.SetTimeScale(slow, 0.5f);
        Play.Wait(0.8);
        Assert.Equal(0.5f, value, 0.001f);
        tweens.GlobalTimeScale(3);
        Play.Wait(0.3);
        Assert.Equal(1, value);
    }

    [Theory]
    [InlineData(RotateMode.Fast, 350, false, 355)]
    [InlineData(RotateMode.Fast, 360, true, 180)]
    [InlineData(RotateMode.FastBeyond360, 360, false, 180)]
    [InlineData(RotateMode.LocalAxisAdd, 90, false, 45)]
    [InlineData(RotateMode.WorldAxisAdd, 90, false, 45)]
    public void ARotationTakesTheRequestedDirection(RotateMode mode, float angle, bool relative, float halfway)
    {
        var id = tweens.DOLocalRotate(thing, new(0, 0, angle), 1, mode);
        tweens.SetRelative(id, relative);
        tweens.SetEase(id, Ease.Linear);
        Play.Wait(0.5);
        Assert.Equal(halfway, thing.LocalAngles.Z, 0.1f);
    }

    [Theory]
    [InlineData(Ease.InSine, 0.293f)]
    [InlineData(Ease.InQuad, 0.25f)]
    [InlineData(Ease.OutCubic, 0.875f)]
    [InlineData(Ease.InOutQuint, 0.5f)]
    [InlineData(Ease.OutExpo, 0.969f)]
    [InlineData(Ease.InCirc, 0.134f)]
    [InlineData(Ease.OutElastic, 1.016f)]
    [InlineData(Ease.OutBack, 1.088f)]
    [InlineData(Ease.InBounce, 0.234f)]
    public void ATweenFollowsItsEasingCurve(Ease ease, float halfway)
    {
        tweens.SetEase(To(1, 1), ease);
        Play.Wait(0.5);
        Assert.Equal(halfway, value, 0.001f);
        Play.Wait(0.6);
        Assert.Equal(1, value);
    }

    [Fact]
    public void ATweenEndsWhenItsTargetIsDestroyedOrItFails()
    {
        tweens.SetLoops(tweens.DOScale(thing, Vector3.Zero, 1), -1, LoopType.Yoyo);
        var sway = tweens.CreateSequence([tweens.DOLocalMoveX(thing, 1, 1)], -1);
        var broken = tweens.To(() => 0f, _ => throw new InvalidOperationException("broken"), 1, 1);
        thing.Object.Destroy();
        Play.Frames(5);
        Assert.Equal(0, tweens.GetDuration(sway));
        Assert.Equal(0, tweens.GetDuration(broken));
        Assert.Equal(["broken"], play.Errors);
    }

    [Fact]
    public void ARepeatedSequenceWithAPauseEndsWithItsObject()
    {
        var hop = tweens.CreateSequence([tweens.DOLocalMoveY(thing, 10, 0.2f)], -1);
        tweens.AppendInterval(hop, 1);
        Play.Wait(3);
        Assert.Equal(1.2f, tweens.GetDuration(hop), 0.001f);
        thing.Object.Destroy();
        Play.Frames(2);
        Assert.Equal(0, tweens.GetDuration(hop));
    }

    [Fact]
    public void AThousandTweensAllocateNoMemory()
    {
        for (var i = 0; i < 500; i++)
        {
            var one = new SceneObject("one").Transform;
            tweens.SetLoops(tweens.DOLocalMove(one, Vector3.One, 0.3f), -1, LoopType.Yoyo);
            tweens.CreateSequence([tweens.DOLocalRotate(one, new(0, 0, 10), 0.1f), tweens.DOLocalRotate(one, default, 0.1f)], -1);
        }
        Play.Frames(60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    string To(float end, float duration) => tweens.To(() => value, next => value = next, end, duration);
}
