using Vrex;

namespace Framework.Tests.UI;

public sealed class WindowTests : IDisposable
{
    readonly Play play = new();
    readonly UIMain hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
    readonly Receiver others = new();

    public WindowTests() => hub.AddSubscriber(others);
    public void Dispose() => play.Dispose();

    [Fact]
    public void AWindowIsShownOnItsPagesAndReportsOpeningAndClosingOnce()
    {
        var shop = Open("Shop", window => (window.type, window.pages) = (WindowType.Menu, [Page.Shop, Page.GemShop]));
        Assert.False(shop.Object.Active);
        others.Heard.Clear();

        foreach (var page in new[] { Page.Shop, Page.GemShop, Page.Career, Page.Quests }) Request(page);

        Assert.False(shop.Object.Active);
        Assert.Equal([Message.WindowOpened, Message.WindowClosed], others.Heard.Select(heard => heard.Message).Where(message => message is Message.WindowOpened or Message.WindowClosed));
        Assert.Equal([WindowType.Menu, Page.Shop], others.Heard.Single(heard => heard.Message == Message.WindowClosed).Parameters);
    }

    [Fact]
    public void ClosingAWindowOpensThePageThatTheRequestNamed()
    {
        var shop = Open("Shop", window => (window.pages, window.pageOnClose) = ([Page.Shop], Page.Main));
        Request(Page.Shop, Page.Career);
        shop.Close(-1);
        Assert.Equal(Page.Career, hub.CurrentPage);
        Assert.False(shop.Object.Active);

        Request(Page.Shop);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Main, hub.CurrentPage);
    }

    /// <summary>Quick presses were meant for the window before. A calm one closes even a window that has just opened.</summary>
    [Theory, InlineData(0.1, 2, Page.LevelUp), InlineData(0.1, 9, Page.LevelUp), InlineData(0.4, 2, Page.Base)]
    public void QuickPressesOnEscapeCloseNoWindowThatOpensInBetween(double pause, int presses, Page left)
    {
        Open("Wheel", window => (window.pages, window.pageOnClose) = ([Page.Roulette], Page.LevelUp));
        Open("NewRank", window => window.pages = [Page.LevelUp]);
        Request(Page.Roulette);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.LevelUp, hub.CurrentPage);
        for (var press = 1; press < presses; press++)
        {
            Play.Wait(pause);
            Play.Strike(Key.Escape);
        }
        Assert.Equal(left, hub.CurrentPage);

        Play.Wait(0.5);
        Request(Page.LevelUp);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, hub.CurrentPage);
    }

    [Fact]
    public void AWindowClosesAfterItsDelayUnlessClosedBefore()
    {
        var note = Open("Note", window => window.pages = [Page.LevelUp]);
        Request(Page.LevelUp);
        note.Close(1);
        Play.Wait(0.9);
        Assert.True(note.Object.Active);
        Play.Wait(0.2);
        Assert.Equal(Page.Base, hub.CurrentPage);

        Request(Page.LevelUp);
        note.Close(1);
        note.Close(-1);
        Request(Page.LevelUp);
        Play.Wait(2);
        Assert.Equal(Page.LevelUp, hub.CurrentPage);
    }

    [Fact]
    public void AWindowWithoutANextPageStaysOpen()
    {
        var consent = Open("Consent", window => (window.pages, window.pageOnClose) = ([Page.PrivacyPolicy], Page.None));
        Request(Page.PrivacyPolicy);
        Play.Strike(Key.Escape);
        Assert.True(consent.Object.Active);
        Assert.Equal(Page.PrivacyPolicy, hub.CurrentPage);
    }

    static Window Open(string name, Action<Window> prepare)
    {
        var window = new SceneObject(name).Add(prepare);
        Play.Frames(1);
        return window;
    }

    void Request(params object[] pages) => hub.Reaction(Message.RequestPage, pages);
}
