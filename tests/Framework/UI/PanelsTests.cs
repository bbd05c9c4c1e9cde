using Vrex;

namespace Framework.Tests.UI;

public sealed class PanelsTests : IDisposable
{
    readonly Play play = new();
    readonly UIMain hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);

    public void Dispose() => play.Dispose();

    [Theory, InlineData(0, 3, false), InlineData(5, 5, false), InlineData(0, 3, true)]
    public void AWarningPanelIsShownForItsTimeOrTheDefaultAlsoInAPause(int asked, double seconds, bool isPaused)
    {
        Clock.IsPaused = isPaused;
        var body = new SceneObject("Body");
        var text = body.Add<Label>();
        new SceneObject("Warning").Add<PanelWarning>(panel => (panel.selfRect, panel.warningText) = (body.Transform, text));
        Assert.False(body.Active);

        Tell(Message.ShowWarning, "first", 2);
        Play.Wait(1);
        Tell(Message.ShowWarning, "second", asked);
        Play.Wait(seconds - 0.1);
        Assert.Equal((true, "second"), (body.Active, text.Text));
        Play.Wait(0.2);
        Assert.False(body.Active);
    }

    [Fact]
    public void APanelClosesWithItsPageAndTheMenuWhenAGameStarts()
    {
        var shop = new SceneObject("Shop").Add<PanelMain>(panel => panel.page = Page.Shop).Object;
        var menu = new SceneObject("Menu").Add<DelPageSwitcher>().Object;
        Play.Frames(1);

        (Message, bool, bool)[] steps = [(Message.SignIn, false, true), (Message.ToShop, true, true), (Message.ToGameMode, false, false)];
        foreach (var (message, showsShop, showsMenu) in steps)
        {
            hub.Reaction(message, []);
            Assert.Equal((showsShop, showsMenu), (shop.Active, menu.Active));
        }
    }
}
