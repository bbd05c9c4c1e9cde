using Vrex;

namespace Framework.Tests.Core;

public sealed class InstantiatorTests : IDisposable
{
    readonly Play play = new(("parts/A.json", """{ "Coroutines": {} }"""), ("parts/B.json", "{}"), ("other/C.json", "{}"));

    public void Dispose() => play.Dispose();

    [Fact]
    public void AllTemplatesOfAFolderAreCreatedInTheFirstFrameAndDestroyedTogether()
    {
        var root = new SceneObject("root");
        var instantiator = Instantiator.Create(root, "parts");
        Assert.Null(root.Find("A"));

        Play.Frames(1);
        Assert.Equal(["A", "B"], root.Transform.Children.Select(child => child.Object.Name));

        instantiator.DestroyAll();
        Play.Frames(1);
        Assert.Empty(root.Transform.Children);
        Assert.Null(root.Get<Instantiator>());
    }

    [Fact]
    public void TemplatesThatTheSceneAlreadyHasAreNotCreatedAgain()
    {
        var instantiator = new SceneObject("start").Add<Instantiator>(it =>
        {
            it.path = "parts";
            it.check = true;
            it.setParent = false;
            it.method = Method.None;
        });
        var first = instantiator.InstantiateAll<Coroutines>();
        Assert.Equal([true, false], first.Select(service => service != null));
        Assert.Contains(play.Lines, line => line.Text == "Instantiated object 'B' has not component 'Coroutines'");

        Scene.Find("B")!.Active = false;
        Assert.Null(instantiator.InstantiateAll<Coroutines>()[0]);
        Assert.Equal(["start", "A", "B", "B"], Scene.Roots.Select(top => top.Name));
    }
}
