using Vrex;

namespace Framework.Tests.Core;

public sealed class GameInformerTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void EachPanelGetsItsNewsInTheOrderOfTheirImportance()
    {
        var informer = new SceneObject("Informer").Add<GameInformer>();
        foreach (var (type, priority, text) in new[] { ("base", 3, "c"), ("base", 1, "a"), ("shop", 0, "s"), ("base", 1, "b") }) informer.Create(type, priority, text);

        Assert.Equal(["a", "b"], [informer.GetNext("base")!.Parameters[0], informer.GetNext("base")!.Parameters[0]]);
        Assert.Null(informer.GetNext("elsewhere"));
        informer.ClearQueue();
        Assert.False(informer.HasNext("base") || informer.HasNext("shop"));
    }
}
