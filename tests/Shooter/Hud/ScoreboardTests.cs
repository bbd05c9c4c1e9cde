using Vrex.UI;
using static Shooter.Tests.BattleScreen;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class ScoreboardTests
{
    static WindowResult Board => The<WindowResult>();
    static (bool Open, bool Caught) State => (IsShown<WindowResult>(), InputState.IsLocked);
    static IEnumerable<string> Rows => All<ItemTeamPlayer>().Select(row => $"{row.frags!.Text} {row.deaths!.Text} {row.respawns!.Text}{(row.higlighterBlue!.Object.Active ? " me" : "")}");

    static float[] Behind => [.. All<HiddenByBoard>().Select(part => part.Get<WidgetGroup>()!.Opacity)];

    static string ValueOf(StatisticParameter parameter) => Board.stats.First(row => row.Parameter == parameter).value.Text;

    [Fact]
    public void TabShowsTheScoreboardButDoesNotCloseTheOneOfADeadPlayer()
    {
        using var game = WithIdleBots();
        Kill(Foe, Me);
        Play.Hold(Key.Tab);
        Play.Frames(2);
        Assert.Equal(((true, true), false), (State, Board.respawnButton.Object.Active));
        Assert.Equal(["1 0 0 me", "0 1 0"], Rows);
        Assert.Equal([0, 0, 0], Behind);
        Assert.Equal("0", All<ItemTeamPlayer>()[0].ping!.Text);
        Play.LetGo(Key.Tab);
        Play.Frames(1);
        Assert.Equal((false, true), State);
        Assert.Equal([1, 1, 1], Behind);

        Play.Hold(Key.Tab);
        Play.Frames(1);
        Kill(Me, Foe);
        Play.LetGo(Key.Tab);
        Play.Wait(2.5);
        Play.Strike(Key.Tab);
        Tell(Message.Result, true, ResultContext.TabPressed);
        Tell(Message.Result, false, ResultContext.TabPressed);
        Assert.Equal(((true, false), "Back in 5", false), (State, The<RespawnCountdown>().label.Text, Board.respawnButton.Interactable));
        Assert.Equal(["1 1 0 me", "1 1 0"], Rows);
        Assert.Equal("0%", TextOf("1_Hud/Health/Label"));

        RunningGame.Wait(5);
        Assert.Equal(((false, true), "Back in the fight!"), (State, TextOf("1_Hud/Notices/Announcement/Ribbon/Label")));
        Play.Hold(Key.Tab);
        Play.Frames(2);
        Assert.Equal(["1 1 1 me", "1 1 1"], Rows);
    }

    [Fact]
    public void TheInventoryClosesWhenThePlayerDiesAndWhenTheMatchEnds()
    {
        using var game = WithIdleBots();
        foreach (var happens in (ReadOnlySpan<Action>)[() => Kill(Me, Foe), EndMatch])
        {
            Play.Strike(Key.I);
            Assert.Equal(["30/90", "12/60", "2", "1"], All<ItemSetting>().Select(row => row.value!.Text));
            happens();
            Play.Frames(1);
            Assert.Equal((false, (true, false)), (IsShown<WindowInventory>(), State));
            RunningGame.Wait(HitPointsSystem.RespawnSeconds + 0.2);
        }
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData("sandpit"), InlineData("playroom"), InlineData("tank_pit"), InlineData("pool")]
    public void SwitchingToALevelCameraHidesTheScoreboardUntilThePlayerRespawns(string map)
    {
        using var game = WithIdleBots(map);
        var own = Camera.Main;
        Kill(Me, Foe);
        Play.Frames(2);
        HashSet<string> seen = [];
        for (var press = 0; press < 3; press++)
        {
            Play.Strike(Key.V);
            Play.Frames(2);
            Assert.Equal(((false, true), "CameraSlot"), (State, Camera.Main!.Object.Tag));
            seen.Add(Camera.Main.Object.Name);
        }
        RunningGame.Wait(HitPointsSystem.RespawnSeconds);
        Assert.Equal((3, own, false), (seen.Count, Camera.Main, IsShown<WindowResult>()));
    }

    [Fact]
    public void APlayerWithoutRespawnsCanCloseTheScoreboardAndWatch()
    {
        using var game = WithIdleBots("last_toy", GameMode.Duet);
        Kill(Me, Foe);
        Play.Frames(2);
        Tap("2_Board/Board/Panel/Respawn");
        Assert.Equal((false, true), State);
        Play.Strike(Key.V);
        Assert.Equal(("CameraSlot", "watch_hint".Translate()), (Camera.Main!.Object.Tag, The<WindowBattleInformation>().label.Text));
        EndMatch();
        Assert.Equal(((true, false), "Defeat"), (State, Board.titleText.Text));
    }

    [Fact]
    public void TheResultShowsTheRewardAndClosesOnlyByItsButton()
    {
        using var game = WithIdleBots();
        var credits = Account.Credits;
        Kill(Foe, Me);
        EndMatch();
        Tell(Message.Result, false);
        Tell(Message.Result, ResultContext.PlayerDead, true);
        Tell(Message.Result, ResultContext.CalculatedResult, true);
        Tell(Message.LockCursor, true);
        Escape();
        Escape();
        Assert.Equal(((true, false), "Victory!", 2), (State, Board.titleText.Text, Rows.Count()));
        Assert.Equal([0, 0, 0], Behind);
        Assert.Equal(($"{Account.Credits - credits}$", "1", "0%"), (ValueOf(StatisticParameter.Credits), ValueOf(StatisticParameter.Frags), ValueOf(StatisticParameter.Accuracy)));
        Assert.Equal("RIFLE", ValueOf(StatisticParameter.Weapon));

        Board.InitStats(BattleResult.Draw, [new(StatisticParameter.Accuracy, 0.4567f)]);
        Assert.Equal(("45.67%", "-"), (ValueOf(StatisticParameter.Accuracy), ValueOf(StatisticParameter.Frags)));
        Assert.Contains("ACCURACY", Board.stats.Select(row => row.label.Text));

        credits = Account.Credits;
        Play.Tap("UI/Windows/2_Board/Board/Panel/Leave");
        Play.Until(() => Scene.Name == "scenes/lobby", seconds: 2);
        Play.Frames(3);
        Assert.Equal((credits, false), (Account.Credits, InputState.IsLocked));
        Assert.Empty(game.Errors);
    }
}
