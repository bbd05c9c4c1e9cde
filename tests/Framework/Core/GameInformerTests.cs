using Vrex;

namespace Framework.Tests.Core;

public sealed class GameInformerTests : IDisposable
{
    readonly Play play = new(("scene.json", """
        { "children": [
          { "name": "Tweens", "TweenContainer": {} }, { "name": "Players", "TweenAnimation": {} }, { "name": "Routines", "Coroutines": {} },
          { "name": "UI", "Canvas": {}, "UIMain": { "mode": "None" }, "children": [
            { "name": "News", "GameInformerPanel": { "root": "UI/News/Toast", "image": "UI/News/Toast/Icon", "text": "UI/News/Toast/Label", "startPosition": "UI/News/Above", "endPosition": "UI/News/Below" }, "children": [
              { "name": "Above", "rect": { "offset": [0, 80] } }, { "name": "Below", "wide": { "offset": [-700, 0] } },
              { "name": "Toast", "children": [{ "name": "Icon", "Image": {} }, { "name": "Label", "Label": {} }] }
            ] }
          ] }
        ] }
        """));

    public void Dispose() => play.Dispose();

    [Fact]
    public void EachPanelGetsItsNoticesByPriority()
    {
        var informer = new SceneObject("Informer").Add<GameInformer>();
        foreach (var (type, priority, text) in new[] { ("base", 3, "c"), ("base", 1, "a"), ("shop", 0, "s"), ("base", 1, "b") }) informer.Create(type, priority, text);

        Assert.Equal(["a", "b"], [informer.GetNext("base")!.Parameters[0], informer.GetNext("base")!.Parameters[0]]);
        Assert.Null(informer.GetNext("elsewhere"));
        informer.ClearQueue();
        Assert.False(informer.HasNext("base") || informer.HasNext("shop"));
    }

    [Fact]
    public void NoticesWaitWhileAnotherWindowIsOpen()
    {
        var informer = new SceneObject("Informer").Add<GameInformer>();
        Play.Open("scene");
        Request(Page.Shop);
        informer.Create("base", 1, "", "A new hat!");
        Play.Wait(1);
        Assert.Null(Scene.Find("UI/News/Toast"));

        // The first time, the shop opens before anybody could read the notice.
        foreach (var readable in new[] { 0.1, 1 })
        {
            Tell(Message.RequestPage, Page.Base);
            Play.Wait(readable);
            Assert.Equal("A new hat!", Play.Find("UI/News/Toast/Label").Get<Label>()!.Text);
            Tell(Message.RequestPage, Page.Shop);
            Assert.Null(Scene.Find("UI/News/Toast"));
        }
        Tell(Message.RequestPage, Page.Base);
        Assert.Null(Scene.Find("UI/News/Toast"));
    }

    [Fact]
    public void ANoticeStaysAtItsPlaceWhenTheWindowChangesItsShape()
    {
        var informer = new SceneObject("Informer").Add<GameInformer>();
        Play.Open("scene");
        informer.Create("base", 1, "", "A new hat!");
        foreach (var (size, place) in ((Vector2, float)[])[(new(1280, 800), -700), (new(450, 800), 0), (new(1280, 800), -700)])
        {
            Display.Size = size;
            Play.Wait(0.5);
            Assert.Equal(place, Play.Find("UI/News/Toast").Transform.LocalPosition.X);
        }
    }

    [Fact]
    public void ANoticeIsShownForItsFullTimeAfterAWindowInterruptedTheQueue()
    {
        var informer = new SceneObject("Informer").Add<GameInformer>();
        Play.Open("scene");
        foreach (var text in new[] { "first", "second", "third" }) informer.Create("base", 1, "", text, 1.5f);
        Play.Wait(1);
        Play.Until(() => Scene.Find("UI/News/Toast") == null);
        Tell(Message.RequestPage, Page.Shop);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(3.5);
        Assert.Equal("second", Play.Find("UI/News/Toast/Label").Get<Label>()!.Text);
    }
}
