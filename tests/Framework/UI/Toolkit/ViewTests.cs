using ZuTools;

namespace Framework.Tests.UI.Toolkit;

/// <summary>Tests for views that play animation sets.</summary>
public sealed class ViewTests : IDisposable
{
    readonly Play play = new();
    readonly ZuView view;
    readonly Transform icon, label;
    readonly List<string> events = [];

    public ViewTests()
    {
        view = new SceneObject("Panel").Add<ZuView>();
        icon = Make<Image>("Icon");
        label = Make<Label>("Label");
        view.OnAnimationCompleted += (_, e) => events.Add($"{e} {Math.Round(Clock.Time, 1)}");
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void AnimationsOfTheSamePropertyPlayInTurnAndOthersAtTheSameTime()
    {
        Add(UIAnimationEvent.Open,
            Move("Icon", 100, 0, time: 1),
            Move("Icon", 20, 10, time: 1, relative: true),
            Move("Label", 0, 50, time: 0.5f),
            new() { type = ZuAnimation.Type.Scale, target = "Icon", newValue = new(2), time = 0.5f },
            new() { type = ZuAnimation.Type.Alpha, target = "Icon", newValue = default, time = 0.5f });
        view.PlayAnimation(UIAnimationEvent.Open);
        Assert.Equal(Vector2.Zero, icon.Offset);
        Assert.Equal((new(100, 0, 0, 0), new(120, 10, 0, 0)), (view.sets[0][1].StartValue, view.sets[0][1].ResValue));
        Assert.Equal((new(1, 1, 1, 0), new(2, 2, 1, 0)), (view.sets[0][3].StartValue, view.sets[0][3].ResValue));
        Assert.Equal(Vector4.Zero, view.sets[0][1].Clone("Label").ResValue);

        Play.Wait(0.5);
        Assert.Equal(50, icon.Offset.X, 1f);
        Assert.Equal(new Vector3(2, 2, 1), icon.LocalScale);
        Assert.Equal(0, icon.Object.Get<Image>()!.Color.A);
        Play.Wait(0.5);
        Assert.Equal(new(0, 50), label.Offset);
        Assert.Empty(events);

        Play.Wait(1.1);
        Assert.Equal(new(120, 10), icon.Offset);
        Assert.Equal(["Open 2"], events);
    }

    [Fact]
    public void AnAnimationValueIsConvertedForEachProperty()
    {
        var value = ZuAnimation.Item.ParseV4(new Color(0.1f, 0.2f, 0.3f, 0.4f));
        Assert.Equal(new(0.1f, 0.2f, 0.3f, 0.4f), ZuAnimation.Item.ParseColor(value));
        Assert.Equal((new(0.1f, 0.2f, 1), new(0.1f, 0.2f)), (ZuAnimation.Item.ParseScale(value), ZuAnimation.Item.ParseSize(value)));
        Assert.Equal(value with { W = 0 }, ZuAnimation.Item.ParseV4(ZuAnimation.Item.ParseVector(value)));
        Assert.Equal(new(5, 0, 0, 0), ZuAnimation.Item.ParseV4(5));
    }

    [Fact]
    public void LoopedAnimationsAlternateAndDelaysGrowWithTheIndexOfTheView()
    {
        view.index = 3;
        var row = Move("Icon", 100, 0, time: 1.5f);
        row.loops = 3;
        row.delay = 0.2f;
        row.indexBasedDelay = 0.1f;
        Add(UIAnimationEvent.Open, row).delay = 0.5f;
        view.PlayAnimation(UIAnimationEvent.Open);
        foreach (var (seconds, place) in new[] { (1, 0), (0.5, 100), (0.5, 0), (0.5, 100) })
        {
            Play.Wait(seconds);
            Assert.Equal(place, icon.Offset.X, 4f);
        }
    }

    [Theory]
    [InlineData(Superposition.Stack, "Open 1, Custom1 2, Close 3")]
    [InlineData(Superposition.Merge, "Open 1, Custom1 1, Close 1")]
    [InlineData(Superposition.Break, "Open 1, Custom1 1, Close 1")]
    public void RequestedAnimationSetsWaitOrPlayAtTheSameTime(Superposition superposition, string expected)
    {
        view.superposition = superposition;
        foreach (var e in new[] { UIAnimationEvent.Open, UIAnimationEvent.Custom1, UIAnimationEvent.Close }) Add(e, Move("Icon", 10, 0, time: 1));
        foreach (var e in new[] { UIAnimationEvent.Open, UIAnimationEvent.Custom1, UIAnimationEvent.Custom1, UIAnimationEvent.Close }) view.PlayAnimation(e);
        Play.Wait(4);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Fact]
    public void AnEmptyAnimationSetEndsAtOnceAndTheQueueContinues()
    {
        Add(UIAnimationEvent.Open, Move("Nobody", 1, 1, time: 1)).cyclic = true;
        Add(UIAnimationEvent.Close, Move("Icon", 1, 1, time: 1)).enabled = false;
        foreach (var e in new[] { UIAnimationEvent.Open, UIAnimationEvent.Select, UIAnimationEvent.Close }) view.PlayAnimation(e);
        Assert.Equal(["Open 0", "Select 0", "Close 0"], events);
        Assert.False(view.IsAnimating);
    }

    [Fact]
    public void ACyclicAnimationSetRepeatsUntilStoppedWhileOthersPlay()
    {
        Add(UIAnimationEvent.Open, Move("Icon", 10, 0, time: 1, relative: true)).cyclic = true;
        Add(UIAnimationEvent.Close, Move("Label", 0, 10, time: 1));
        view.PlayAnimation(UIAnimationEvent.Open);
        view.PlayAnimation(UIAnimationEvent.Close);
        Play.Wait(2.5);
        Assert.Equal(10, label.Offset.Y);
        Assert.Equal(25, icon.Offset.X, 1f);
        view.StopCyclicAnimations();
        Play.Wait(3);
        Assert.Equal(30, icon.Offset.X, 0.1f);
        Assert.False(view.IsAnimating);
    }

    [Fact]
    public void CompletingAnimationsJumpsToTheirEndAndKillingStopsThem()
    {
        Add(UIAnimationEvent.Open, Move("Icon", 100, 0, time: 1)).cyclic = true;
        Add(UIAnimationEvent.Close, Move("Icon", 0, 0, time: 1));
        view.PlayAnimation(UIAnimationEvent.Open);
        Play.Wait(0.2);
        view.CompleteAnimations();
        Assert.Equal(100, icon.Offset.X);
        Assert.Single(events);
        Assert.False(view.IsAnimating);

        view.PlayAnimation(UIAnimationEvent.Close);
        Play.Wait(0.5);
        view.KillAnimations();
        Play.Wait(1);
        Assert.Equal(50, icon.Offset.X, 2f);
        Assert.Single(events);
        view.PlayAnimation(UIAnimationEvent.Close);
        Play.Wait(1.1);
        Assert.Equal(0, icon.Offset.X);
    }

    [Fact]
    public void RandomAnimationValuesStayBetweenStartAndTarget()
    {
        var row = Move("Icon", 100, -50, time: 0.1f);
        row.random = true;
        Add(UIAnimationEvent.Open, row);
        var places = new HashSet<float>();
        for (var i = 0; i < 10; i++)
        {
            icon.Offset = new(50, 0);
            view.PlayAnimation(UIAnimationEvent.Open);
            Play.Wait(0.2);
            Assert.InRange(icon.Offset.X, 50, 100);
            Assert.InRange(icon.Offset.Y, -50, 0);
            places.Add(icon.Offset.X);
        }
        Assert.InRange(places.Count, 6, 10);
    }

    [Fact]
    public void AThousandViewAnimationsAllocateNoMemory()
    {
        for (var i = 0; i < 250; i++)
        {
            var one = new SceneObject("One").Add<ZuView>(one => one.index = i);
            new SceneObject("Icon", one.Transform).Add<Image>();
            foreach (var (type, value) in new[] { (ZuAnimation.Type.Move, 9f), (ZuAnimation.Type.Scale, 1.1f), (ZuAnimation.Type.Spin, 10), (ZuAnimation.Type.Alpha, 0.5f) })
                Set(one, UIAnimationEvent.Open).Add(new() { type = type, target = "Icon", newValue = new(value), time = 0.3f, loops = 2, random = i % 2 == 0, indexBasedDelay = 0.001f });
            one.sets[0].cyclic = true;
            one.PlayAnimation(UIAnimationEvent.Open);
        }
        Play.Wait(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Wait(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void ACopiedAnimationSetMovesTheWholeViewIfItsWidgetIsMissing()
    {
        var set = Add(UIAnimationEvent.Open, Move("Icon", 10, 0, time: 1), Move("Label", 0, 10, time: 1));
        var other = new SceneObject("Other").Add<ZuView>();
        new SceneObject("Icon", new SceneObject("Frame", other.Transform).Transform).Add<Image>();
        other.sets.Add(set.Clone(other));
        other.PlayAnimation(UIAnimationEvent.Open);
        Play.Wait(1.1);
        Assert.Equal(new(0, 10), other.Transform.Offset);
        Assert.Equal(new(10, 0), Play.Find("Other/Frame/Icon").Transform.Offset);
        Assert.Equal(Vector2.Zero, icon.Offset);
    }

    ZuAnimation Add(UIAnimationEvent e, params ZuAnimation.Item[] rows)
    {
        var set = Set(view, e);
        foreach (var row in rows) set.Add(row);
        return set;
    }

    static ZuAnimation Set(ZuView view, UIAnimationEvent e)
    {
        if (view.GetSet(e) == null) view.sets.Add(new(view, e));
        return view.GetSet(e)!;
    }

    static ZuAnimation.Item Move(string target, float x, float y, float time, bool relative = false) =>
        new() { type = ZuAnimation.Type.Move, target = target, newValue = new(x, y, 0, 0), time = time, relative = relative };

    Transform Make<T>(string name) where T : Component, new() => new SceneObject(name, view.Transform).Add<T>().Transform;
}
