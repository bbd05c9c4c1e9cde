using Vrex;

namespace Framework.Tests.Core;

public sealed class HelpersTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void HalvesAreRoundedToTheEvenDigit()
    {
        Assert.Equal([2, 4, -2, 0.12], [2.5.Round(0), 3.5.Round(0), (-2.5).Round(0), 0.125.Round(2)]);
        Assert.Equal([1200, 1300, 1400, -200, 0], [1250.Round(2), 1251.Round(2), 1350.Round(2), (-150).Round(2), 5.Round(-1)]);
        Assert.Equal(0.12f, 0.125f.Round(2));
    }

    [Theory]
    [InlineData("Color:red", "<color=red>a</color>")]
    [InlineData("style:b,i;size:20;color:red", "<i><b><size=20><color=red>a</color></size></b></i>")]
    [InlineData("weight:bold;color", "a")]
    public void AStyleIsAppliedToATextAsTags(string format, string text) => Assert.Equal(text, "a".FormatString(format));

    [Fact]
    public void RandomNumbersAreNegativeOnlyIfBothSignsAreRequested()
    {
        (Func<float> Draw, int[] Seen)[] draws =
        [
            (() => ExtensionMethods.GetRnd(3), [0, 1, 2]),
            (() => ExtensionMethods.GetRnd(3, bothSignes: true), [-2, -1, 0, 1, 2]),
            (() => ExtensionMethods.GetRndF(2), [0, 1]),
            (() => ExtensionMethods.GetRndF(2, bothSignes: true), [-2, -1, 0, 1]),
            (() => ExtensionMethods.GetNegative_50x50(4), [-4, 4]),
            (() => ExtensionMethods.GetRandom(3, 3), [3]),
            (() => new List<int> { 7, 9 }.GetRnd(), [7, 9]),
        ];
        GameRandom.Seed(1);
        foreach (var (draw, seen) in draws) Assert.Equal(seen, Enumerable.Range(0, 200).Select(_ => (int)MathF.Floor(draw())).Distinct().Order());
    }

    [Fact]
    public void ElementsWithAHigherWeightArePickedMoreOften()
    {
        List<string> names = ["a", "b", "c", "d"];
        List<int> weights = [0, 30];
        var counts = names.ToDictionary(name => name, _ => 0);
        for (var i = 0; i < 5000; i++) counts[names.RandomWeightElement(weights)!]++;

        Assert.Equal([0, 30, 10, 10], weights);
        Assert.Equal(0, counts["a"]);
        Assert.InRange(counts["b"], 2800, 3200);
        Assert.InRange(counts["c"], 800, 1200);
        Assert.Equal("a", names.RandomWeightElement([0, 0, 0, 0]));
        Assert.Null(new List<string>().RandomWeightElement());
    }

    [Fact]
    public void RandomElementsComeFromTheRequestedRange()
    {
        List<int> list = [1, 2, 3, 4, 5];
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(3, list.GetAtRandom(2, 3));
            Assert.InRange(ExtensionMethods.GetRandom(5, 7), 5, 6);
        }
        Assert.Equal(0, list.GetAtRandom(5, remove: true));
        Assert.Equal(0, list.RandomElement(3, 2));
        var picked = list.GetAtRandom(remove: true);
        Assert.Equal(4, list.Count);
        Assert.DoesNotContain(picked, list);
        Assert.Equal(7, Enumerable.Range(7, 1).RandomElement());
    }

    [Fact]
    public void ChangingADeepCopyDoesNotChangeTheOriginal()
    {
        var shared = new Clamper(5);
        var record = new Holder { values = [shared, shared], names = { ["a"] = [1, 2] } };
        record.changed += () => { };

        var copy = record.DeepCopy()!;
        copy.values[0].max = 9;
        copy.names["a"][0] = 7;

        Assert.Equal(5, shared.max);
        Assert.Equal(1, record.names["a"][0]);
        Assert.Same(copy.values[0], copy.values[1]);
        Assert.Null(copy.changed);

        Assert.Null(((Holder?)null).DeepCopy());
        Assert.Null(new SceneObject("thing").DeepCopy());
        Assert.Equal(["Error of Deep Copy! The object is null.", "Error of Deep Copy! The type must be serializable."], play.Errors);
    }

    [Fact]
    public void AnObjectIsFoundByNameInAnyBranch()
    {
        var root = new SceneObject("root").Transform;
        var (a, b) = (new SceneObject("a", root).Transform, new SceneObject("b", root).Transform);
        var deep = new SceneObject("x", new SceneObject("c", a).Transform).Transform;
        var near = new SceneObject("x", b).Transform;
        _ = new SceneObject("x", near);

        Assert.Same(deep, root.FindRecursively("x"));
        Assert.Same(near, root.FindRecursively("b/x"));
        Assert.Null(root.FindRecursively("y"));
        Assert.Equal([deep, near], root.FindRecursivelyArray("x"));

        near.Object.Destroy();
        Play.Frames(1);
        Assert.Equal("NULL", near.GetName());
    }

    sealed class Holder
    {
        public List<Clamper> values = [];
        public Dictionary<string, int[]> names = [];
        public Action? changed;
    }
}
