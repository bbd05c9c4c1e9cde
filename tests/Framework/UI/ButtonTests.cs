using Vrex;

namespace Framework.Tests.UI;

public sealed class ButtonTests : IDisposable
{
    readonly Play play = new(("controls.json", """{ "buttons": { "Shop": ["B"] } }"""));
    readonly UIMain hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
    readonly Receiver others = new();

    public ButtonTests()
    {
        new SceneObject("Tweens").Add<TweenContainer>();
        new SceneObject("Players").Add<TweenAnimation>();
        hub.AddSubscriber(others);
        Play.Frames(1);
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(false, Page.None, new[] { Page.Shop })]
    [InlineData(false, Page.Main, new[] { Page.Shop, Page.Main })]
    [InlineData(true, Page.Main, new[] { Page.Shop, Page.Career })]
    public void APageButtonPressedTwiceRequestsItsPageOnce(bool sendLast, Page returning, Page[] request)
    {
        hub.Reaction(Message.RequestPage, [Page.Career]);
        others.Heard.Clear();
        var button = Create<UIButtonSetPage>(button =>
        {
            button.page = Page.Shop;
            button.returningPage = returning;
            button.sendLastPage = sendLast;
        });

        button.Clicked.Send();
        button.Clicked.Send();
        Assert.Empty(others.Heard);
        Play.Wait(0.3);

        Assert.Equal(request.Cast<object>(), others.Heard.Single(heard => heard.Message == Message.RequestPage).Parameters);
    }

    [Fact]
    public void AButtonWhosePressAnimationWasReplacedStillWorks()
    {
        var button = Create<UIButtonSetPage>(button => button.page = Page.Shop);
        button.Clicked.Send();
        button.Transform.StopAllTweens();
        button.Transform.TweenScale(null, TweenMode.PingPong, cycles: -1);
        button.Clicked.Send();
        Play.Wait(0.3);
        Assert.Equal(Page.Shop, hub.CurrentPage);
    }

    [Fact]
    public void AButtonHiddenDuringAPressWorksAgain()
    {
        var button = Create<UIButtonSetPage>(button => button.page = Page.Shop);
        button.Clicked.Send();
        button.Transform.StopAllTweens();
        button.Object.Active = false;
        button.Object.Active = true;
        button.Clicked.Send();
        Play.Wait(0.3);
        Assert.Equal(Page.Shop, hub.CurrentPage);
    }

    /// <summary>A close button beckons in the tutorial when the player presses Escape.</summary>
    [Fact]
    public void AButtonPressedWhileItPulsesAndThenHiddenReturnsToItsSizeAndDoesNothing()
    {
        var button = Create<UIButtonSetPage>(button => button.page = Page.Shop);
        button.Transform.TweenScale(null, 1.35f, 0.11f, TweenMode.PingPong, cycles: 3, callbackOnFinish: true);
        Play.Wait(0.1);
        button.Clicked.Send();
        Play.Frames(1);
        button.Object.Active = false;
        Play.Wait(1);
        Assert.Equal((Vector3.One, Page.None), (button.Transform.LocalScale, hub.CurrentPage));
    }

    [Theory]
    [InlineData("pressed at once", Page.Shop)]
    [InlineData("hidden", Page.Career)]
    [InlineData("greyed", Page.Career)]
    [InlineData("gone", Page.Career)]
    public void APressDoesNothingIfItsWindowHasClosed(string meanwhile, Page expected)
    {
        hub.Reaction(Message.RequestPage, [Page.Career]);
        var menu = new SceneObject("Menu");
        menu.Add<Window>(window => (window.pages, window.hideOnStart) = ([Page.Career], false));
        var (shop, quests) = (Create<UIButtonSetPage>(button => button.page = Page.Shop), Create<UIButtonSetPage>(button => button.page = Page.Quests));
        foreach (var button in new[] { shop, quests }) button.Transform.SetParent(menu.Transform, stay: false);

        if (meanwhile == "pressed at once") shop.Clicked.Send();
        Play.Frames(2);
        quests.Clicked.Send();
        Play.Frames(1);
        if (meanwhile == "hidden") menu.Active = false;
        if (meanwhile == "greyed") quests.Interactable = false;
        if (meanwhile == "gone") menu.Destroy();
        Play.Wait(0.3);
        Assert.Equal(expected, hub.CurrentPage);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AButtonIsShownAndHiddenByItsMessages()
    {
        var button = Create<UIButton>(button =>
        {
            button.messagesToShow = [Message.NewPopup];
            button.messagesToHide = [Message.HidePanels];
            button.messageOnClick = Message.ToShop;
        });
        Assert.False(button.Object.Active);
        hub.Reaction(Message.NewPopup, []);
        Assert.True(button.Object.Active);
        hub.Reaction(Message.HidePanels, []);
        Assert.False(button.Object.Active);

        hub.Reaction(Message.NewPopup, []);
        button.Clicked.Send();
        Play.Wait(0.3);
        Assert.False(button.Object.Active);
        Assert.Equal(Page.Shop, hub.CurrentPage);
    }

    [Fact]
    public void AHotkeyPressesItsButtonAtOnce()
    {
        Create<UIButtonSetPage>(button => (button.page, button.key) = (Page.Shop, "Shop"));
        Play.Frames(1);
        Play.Strike(Key.B);
        Assert.Equal(Page.Shop, hub.CurrentPage);
    }

    [Fact]
    public void AnInputButtonIsHeldUntilItIsReleasedOrHidden()
    {
        new SceneObject("Input").Add<InputController>().AddSubscriber(others);
        var button = Create<UIButtonInput>(button => button.buttonKey = ButtonKey.Jump);
        button.Get<UIButtonInput>()!.OnDown(default);
        Play.Frames(2);
        button.Object.Active = false;
        Play.Frames(2);

        Assert.Equal([ButtonMode.Down, ButtonMode.Press, ButtonMode.Press, ButtonMode.Lost],
            others.Heard.Where(heard => heard.Message == Message.Button).Select(heard => heard.Parameters.Get<ButtonMode>(0)));
    }

    static Button Create<T>(Action<T> prepare) where T : UIButtonBase, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        var button = thing.Add<Button>();
        thing.Add(prepare);
        Play.Frames(1);
        return button;
    }
}
