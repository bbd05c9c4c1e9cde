using Vrex;

namespace Framework.Tests.UI;

public sealed class HubTests : IDisposable
{
    static readonly object?[] warning = ["Leave the battle?", Page.Base];

    readonly Play play = new(
        ("UI/Parts/Loading/Progress.json", "{}"),
        ("UI/Parts/Base/Menu.json", "{}"),
        ("UI/Parts/Battle/Arena.json", "{}"),
        ("UI/Parts/Common/Toasts.json", "{}"));

    readonly UIMain hub = new SceneObject("UI").Add<UIMain>();
    readonly Receiver window = new();

    public HubTests()
    {
        hub.AddSubscriber(window);
        Play.Frames(1);
        window.Heard.Clear();
    }

    public void Dispose() => play.Dispose();

    public static TheoryData<Message, object?[], Page, object?[]> Ways => new()
    {
        { Message.SignIn, [], Page.Base, [Page.Base] },
        { Message.ToShop, [], Page.Shop, [Page.Shop] },
        { Message.ToGameMode, [], Page.GameMode, [Page.GameMode] },
        { Message.ToSettings, [], Page.Settings, [Page.Settings] },
        { Message.ToEquipment, [], Page.Equipment, [Page.Equipment] },
        { Message.ExitMenu, [], Page.ExitMenu, [Page.ExitMenu] },
        { Message.ExitMenuReturn, [], Page.Battle, [Page.Battle] },
        { Message.ApplyExitWindow, warning, Page.ApplyExit, [Page.ApplyExit, warning] },
        { Message.RequestPage, [Page.Shop, Page.Career], Page.Shop, [Page.Shop, Page.Career] },
    };

    [Theory]
    [MemberData(nameof(Ways), DisableDiscoveryEnumeration = true)]
    public void AMessageIsPassedOnAndThenOpensItsPage(Message message, object?[] parameters, Page page, object?[] announced)
    {
        hub.Reaction(message, parameters);

        Assert.Equal((message, parameters), window.Heard[0]);
        Assert.Equal(Message.SetPage, window.Heard[^1].Message);
        Assert.Equal(announced, window.Heard[^1].Parameters);
        Assert.Equal(page, hub.CurrentPage);
    }

    [Fact]
    public void CancellingReturnsToThePreviousPage()
    {
        new SceneObject("Pages").Add<GameStateHandler>();
        Play.Frames(1);
        Request(Page.ExitMenu);
        Request(Page.Settings);
        hub.Reaction(Message.OptionOk, []);
        Assert.Equal(Page.ExitMenu, hub.CurrentPage);

        Request(Page.Shop);
        hub.Reaction(Message.SetPage, [Page.Career]);
        Assert.Equal(Page.Career, hub.CurrentPage);
        hub.Reaction(Message.ApplyWindowCancel, []);
        Assert.Equal(Page.Shop, hub.CurrentPage);
    }

    [Fact]
    public void APageRequestedWhileAnotherOpensFollowsIt()
    {
        hub.AddSubscriber(new Impatient(hub));
        var last = new Receiver();
        hub.AddSubscriber(last);
        Request(Page.Shop);
        Assert.Equal(Page.Quests, hub.CurrentPage);
        foreach (var receiver in new[] { window, last })
            Assert.Equal([Page.Shop, Page.Quests], receiver.Heard.Where(heard => heard.Message == Message.SetPage).Select(heard => heard.Parameters.Get<Page>(0)));
    }

    [Fact]
    public void ChangingThePartOfTheGameReplacesItsWindowsButNotTheCommonOnes()
    {
        Assert.Equal(["Progress"], Parts());
        Request(Page.Base);
        Assert.Equal(["Menu", "Toasts"], Parts());
        var menu = Play.Find("Menu");

        Request(Page.Shop);
        Request(Page.Base);
        Assert.Same(menu, Play.Find("Menu"));

        Request(Page.Battle);
        Assert.Equal(["Toasts", "Arena"], Parts());
        Request(Page.Base);
        Assert.Equal(["Toasts", "Menu"], Parts());
    }

    [Theory]
    [InlineData(Page.GameMode, true)]
    [InlineData(Page.Battle, true)]
    [InlineData(Page.Fail, true)]
    [InlineData(Page.Base, false)]
    [InlineData(Page.Congratulation, false)]
    [InlineData(Page.Result, false)]
    public void WithoutFocusOrBehindAnAdOnlyARoundAndTheOfferToContinueItArePaused(Page page, bool pauses)
    {
        Game.Focus(false);
        Request(page);
        Assert.Equal(pauses ? 0 : 1, Clock.Scale);
        Game.Focus(true);
        Assert.Equal(1, Clock.Scale);

        var ad = new SceneObject("Ad");
        ad.Add<HouseAd>();
        Play.Frames(2);
        Assert.Equal(pauses ? 0 : 1, Clock.Scale);
        ad.Destroy();
        Play.Frames(2);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void OfTwoPartsRequestedInOneFrameOnlyTheLastIsCreated()
    {
        hub.Reaction(Message.RequestPage, [Page.Battle]);
        hub.Reaction(Message.RequestPage, [Page.LoadingScreen]);
        Play.Frames(1);
        Assert.Equal(["Progress"], Parts());
    }

    [Fact]
    public void ASecondHubIsDestroyedWithItsWindows()
    {
        var second = new SceneObject("Second");
        var inner = new SceneObject("Windows", second.Transform).Add<UIMain>();
        Play.Frames(2);

        Assert.Same(hub, ExtensionsBase.Instance(StaticType.UI));
        Assert.False(inner.IsAlive());
        Assert.Equal(["Progress"], Parts());
    }

    void Request(Page page)
    {
        hub.Reaction(Message.RequestPage, [page]);
        Play.Frames(1);
    }

    /// <summary>Requests another page as soon as the shop opens.</summary>
    sealed class Impatient(UIMain hub) : ISubscriber
    {
        public string Description { get; set; } = "";

        public void Reaction(Message message, object?[] parameters)
        {
            if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Shop) hub.Reaction(Message.RequestPage, [Page.Quests]);
        }
    }

    static IEnumerable<string> Parts() => Scene.FindComponent<UIMain>()!.Transform.Children.Select(child => child.Object.Name);
}
