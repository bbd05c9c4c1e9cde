using Qel.UI;

namespace Framework.Tests.UI;

public sealed class DragSnapperTests : IDisposable
{
    readonly Play play = new();
    readonly ScrollView list;
    readonly DragSnapper snapper;

    public DragSnapperTests()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var view = new SceneObject("List", canvas.Transform);
        view.Transform.Size = new(375, 100);
        var content = new SceneObject("Content", view.Transform);
        content.Transform.Size = new(1000, 100);
        list = view.Add<ScrollView>(list =>
        {
            list.Content = content.Transform;
            list.Horizontal = true;
            list.Vertical = false;
        });
        snapper = view.Add<DragSnapper>(snapper => snapper.ItemCount = 10);
        Play.Frames(1);
        list.NormalizedPosition = Vector2.Zero;
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void ScrollingToAnItemCentresIt()
    {
        snapper.SetItem(4);
        Play.Wait(0.3);
        Assert.InRange(list.NormalizedPosition.X, 0.2f, 0.3f);
        Play.Wait(0.3);
        Assert.Equal(0.42f, list.NormalizedPosition.X, 0.001f);
        Assert.Equal(4, snapper.GetTargetPosition());

        snapper.SetItem(8);
        Play.Wait(1);
        Assert.Equal(1, list.NormalizedPosition.X, 0.001f);
    }

    [Fact]
    public void ScrollingToAnItemFollowsSpeedAndCurveWithoutOvershooting()
    {
        snapper.speed = 0.42f;
        snapper.curve = Vrex.Ease.OutBack;
        snapper.SetItem(4);
        Play.Wait(0.2);
        Assert.InRange(list.NormalizedPosition.X, 0.28f, 0.34f);
        Play.Wait(0.4);
        Assert.Equal(0.42f, list.NormalizedPosition.X, 0.001f);
    }

    [Fact]
    public void EachStepScrollsOneItemFurtherEvenWhileScrolling()
    {
        snapper.NextItem(1);
        Play.Wait(0.5);
        Assert.Equal(0.1f, list.NormalizedPosition.X, 0.001f);

        snapper.NextItem(1);
        snapper.NextItem(1);
        Play.Wait(1);
        Assert.Equal(0.42f, list.NormalizedPosition.X, 0.001f);
    }

    [Fact]
    public void DraggingStopsTheScrollingToAnItem()
    {
        snapper.SetItem(8);
        Play.Wait(0.2);
        snapper.OnBeginDrag(default);
        var held = list.NormalizedPosition;
        Play.Wait(1);
        Assert.Equal(held, list.NormalizedPosition);
    }
}
