using Framework.Tests.Services;
using Vrex;

namespace Framework.Tests.UI;

/// <summary>Tests for the windows that every game gets from the common content.</summary>
public sealed class CommonWindowsTests : IDisposable
{
    readonly ServedGame game = new ServedGame().Start();
    readonly Receiver others = new();

    public CommonWindowsTests() => Hub.AddSubscriber(others);

    static IUI Hub => MonoBehaviourBase.UI!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Ok")]
    [InlineData("Close")]
    public void AWarningStaysOpenUntilItIsAnsweredAndDoesNotChangeThePage(string button)
    {
        Hub.Reaction(Message.Warning, [new WarningMsg("Oh", "No connection", "no_connection")]);
        Hub.Reaction(Message.RequestPage, [Page.Settings]);
        Play.Wait(1);
        Assert.Equal("No connection", TextOf("WarningWindow/Panel/Text"));
        Tap($"WarningWindow/Panel/{button}");
        Assert.False(Shows("WarningWindow"));
        Assert.Equal(Page.Settings, Hub.CurrentPage);
    }

    [Fact]
    public void EscapeClosesTheWarningFirstAndThenTheWindowBelow()
    {
        Hub.Reaction(Message.RequestPage, [Page.Settings]);
        Hub.Reaction(Message.Warning, [new WarningMsg("Oh", "No connection", "no_connection")]);
        Play.Wait(1);
        Play.Strike(Key.Escape);
        Play.Wait(1);
        Assert.False(Shows("WarningWindow"));
        Assert.Equal(Page.Settings, Hub.CurrentPage);
        Play.Strike(Key.Escape);
        Play.Wait(1);
        Assert.NotEqual(Page.Settings, Hub.CurrentPage);
    }

    [Theory]
    [InlineData("Leave", true)]
    [InlineData("Stay", false)]
    [InlineData("Close", false)]
    public void OnlyTheLeaveButtonLeavesTheBattle(string button, bool leaves)
    {
        Hub.Reaction(Message.ApplyExitWindow, ["Give up?", Page.Base]);
        Play.Wait(1);
        Tap($"ApplyExit/Panel/{button}");
        Assert.False(Shows("ApplyExit"));
        Assert.Equal(leaves, others.Heard.Exists(heard => heard.Message == Message.Disconnect));
    }

    [Fact]
    public void AnAnnouncementIsShownOnRequestAndLetsClicksThrough()
    {
        Assert.False(Shows("Announcement"));
        Hub.Reaction(Message.Annoncement, ["Go!"]);
        Play.Wait(1);
        Assert.False(Play.CanTap(Find("Announcement/Ribbon")));
    }
}
