using Vrex;

namespace Framework.Tests.Core;

public sealed class PoolTests : IDisposable
{
    readonly Play play = new(("coin.json", """{ "SoundSource": {} }"""));

    public void Dispose() => play.Dispose();

    [Fact]
    public void ThePoolReturnsFreeObjectsInOrderAndThenCreatesNewOnes()
    {
        var pool = new SceneObject("Pool").Add<PoolManager>();
        SoundSource Get() => pool.Get<SoundSource>("Coin", "coin")!;
        var first = Get();
        var second = Get();
        var third = Get();
        foreach (var coin in new[] { first, second, third }) pool.PutIntoPool("Coin", coin);
        Assert.False(first.Object.ActiveInScene);
        Assert.Same(first, Get());
        Assert.True(first.Object.ActiveInScene);

        second.Object.Destroy();
        Play.Frames(1);
        Assert.Equal([third], pool.GetList("Coin"));
        Assert.Same(third, Get());
        Assert.Null(pool.Get<SoundSource>("Coin"));
        Assert.Equal("coin", pool.Get<SoundSource>("Coin", Resources.Load<Template>("coin")!)!.Object.Name);
        Assert.Null(pool.Get<SoundSource>("Coin", "none"));
    }
}
