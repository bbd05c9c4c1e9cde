using Vrex.UI;

namespace Action.Tests;

/// <summary>Tests the parts of the battle screen that several games share.</summary>
public sealed class BattlePanelTests : IDisposable
{
    readonly Play play = new();
    readonly Hub hub = new SceneObject("Hub").Add<Hub>();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(-5, "00:00")]
    [InlineData(59, "00:59")]
    [InlineData(3600, "01:00:00")]
    public void TimerAndKillCounterAreUpdatedWhileHidden(int seconds, string time)
    {
        var clock = new SceneObject("Clock").Add<PanelTimer>(panel => panel.timer = new SceneObject("Time").Add<Label>());
        var kills = new SceneObject("Kills").Add<PanelKills>(panel => panel.killsAmountText = new SceneObject("Count").Add<Label>());
        Play.Frames(1);

        hub.Reaction(Message.HidePanels, [true]);
        hub.Reaction(Message.Timer, [seconds]);
        hub.Reaction(Message.Kills, [3]);
        Assert.False(clock.Object.Active || kills.Object.Active);

        hub.Reaction(Message.HidePanels, [false]);
        Assert.Equal((true, time, true, "3"), (clock.Object.Active, clock.timer.Text, kills.Object.Active, kills.killsAmountText.Text));
    }

    [Fact]
    public void TheBattleButtonWorksOnceForEachVisitToTheBasePage()
    {
        var button = new SceneObject("Play").Add<Button>();
        var start = button.Object.Add<ButtonToBattle>(start => (start.button, start.gameMode) = (button, GameMode.Duet));
        Play.Frames(1);
        hub.Reaction(Message.SetPage, [Page.Battle]);
        Assert.False(start.Object.Active);

        hub.Reaction(Message.SetPage, [Page.Base]);
        start.ToBattle(3);
        Assert.Equal([3, GameMode.Duet, true], hub.Heard.Single(heard => heard.Message == Message.ToBattle).Parameters);
        Assert.Equal((true, false), (start.Object.Active, button.Interactable));

        hub.Reaction(Message.SetPage, [Page.Base]);
        Assert.True(button.Interactable);
    }
}
