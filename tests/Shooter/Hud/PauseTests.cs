using Vrex.UI;
using static Shooter.Tests.BattleScreen;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class PauseTests
{
    const string Menu = "3_Pause/Menu/Panel/";

    static (Page Page, float Pace, bool Caught) State => (CurrentPage, Clock.Scale, InputState.IsLocked);

    static void LeaveEarly()
    {
        Play.Strike(Key.Escape);
        Tap(Menu + "Lobby");
        Tap("3_Pause/ApplyExit/Panel/Leave");
    }

    [Fact]
    public void TheMatchIsPausedAndIgnoresInputUntilTheLastWindowIsClosed()
    {
        using var game = WithIdleBots();
        Play.Wait(1);
        var magazine = HudExtensions.GetFromPlayer<IWeaponSwitcher>()!.CurrentWeapon!.SettingsContainer.GetSetting(SettingName.Cage);
        Play.Strike(Key.Escape);
        var (time, view) = (Clock.Time, Camera.Main!.Transform.Rotation);
        Play.MoveMouse(new(40, 0), frames: 30);
        Play.Strike(Key.LeftAlt);
        Tell(Message.LockCursor, true);
        Assert.Equal((Page.ExitMenu, 0, false), State);

        foreach (var (button, page) in (ReadOnlySpan<(string, Page)>)[("Settings", Page.Settings), ("Lobby", Page.ApplyExit), ("Quit", Page.ApplyExit)])
        {
            Tap(Menu + button);
            Assert.Equal((page, 0, false), State);
            Play.Wait(0.2);
            Play.Strike(Key.Escape);
            Assert.Equal(((Page.ExitMenu, 0, false), true), (State, IsShown<WindowBattleMenu>()));
        }
        Assert.Equal((time, view), (Clock.Time, Camera.Main.Transform.Rotation));
        Tap(Menu + "Return");
        Assert.Equal(((Page.Battle, 1, true), true), (State, magazine.Peaked));

        Play.Strike(Key.Escape);
        Tell(Message.EndPause);
        Assert.Equal((Page.Battle, 1, true), State);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheMatchIsPausedWhenTheGameLosesFocus()
    {
        using var game = WithIdleBots();
        Game.Focus(false);
        Play.Wait(1);
        Assert.Equal((Page.ExitMenu, 0, false), State);
        Tap(Menu + "Settings");
        Game.Focus(true);
        Game.Focus(false);
        Assert.Equal(Page.Settings, CurrentPage);
    }

    [Fact]
    public void TheMatchBeginsPausedIfTheGameHasLostFocusWhileTheMapWasLoading()
    {
        using var game = InLobby();
        Tell(Message.ToBattle, GameMode.Solo, true, "Packages/Scenes/sandpit");
        Play.Frames(2);
        Game.Focus(false);
        WaitForScene("Packages/Scenes/sandpit");
        Play.Wait(1);
        Game.Focus(true);
        Play.Wait(1);
        Assert.Equal((Page.ExitMenu, 0, false), State);
        Tap(Menu + "Return");
        Assert.Equal((Page.Battle, 1, true), State);
    }

    /// <summary>The menu that opens by itself would be closed again, and the match would continue at the return.</summary>
    [Fact]
    public void EscapeStruckJustBeforeTheLossOfFocusDoesNotCloseTheMenu()
    {
        using var game = WithIdleBots();
        InputState.KeyDown(Key.Escape);
        Game.Focus(false);
        Play.Wait(1);
        Game.Focus(true);
        Play.Wait(1);
        Assert.Equal((Page.ExitMenu, 0, false), State);
    }

    [Theory, InlineData(Key.LeftAlt), InlineData(Key.B)]
    public void AClickDoesNotShootWhileAKeyFreesThePointer(Key key)
    {
        using var game = WithIdleBots();
        Play.Wait(2);
        var magazine = HudExtensions.GetFromPlayer<IWeaponSwitcher>()!.CurrentWeapon!.SettingsContainer.GetSetting(SettingName.Cage);
        Play.Hold(key);
        Play.Hold(Key.MouseLeft, 0.5);
        Assert.True(magazine.Peaked);
        Play.LetGo(key);
        Play.Hold(Key.MouseLeft, 0.5);
        Assert.False(magazine.Peaked);
    }

    /// <summary>Many desktops switch windows with the key that frees the pointer.</summary>
    [Fact]
    public void ThePointerIsFreeInTheMenuAfterALossOfFocusWithTheCursorKeyHeld()
    {
        using var game = WithIdleBots();
        Play.Hold(Key.LeftAlt);
        Assert.False(InputState.IsLocked);
        Game.Focus(false);
        Play.Wait(1);
        Game.Focus(true);
        Play.Wait(1);
        Tap(Menu + "Settings");
        Assert.Equal((Page.Settings, 0, false), State);
        Play.Strike(Key.Escape);
        Tap(Menu + "Return");
        Assert.Equal((Page.Battle, 1, true), State);
    }

    /// <summary>The loss of the focus ends all presses, which would otherwise place the turret and show another throw.</summary>
    [Fact]
    public void HeldTurretAndGrenadeKeysDoNothingWhenTheGameLosesFocus()
    {
        using var game = WithIdleBots();
        Play.Wait(2);
        Play.Hold(Key.G);
        Play.Wait(2);
        Play.Hold(Key.T);
        Play.Wait(0.5);
        Game.Focus(false);
        Play.Wait(0.5);
        Tell(Message.EndPause);
        Game.Focus(true);
        Play.Wait(0.2);
        Assert.NotEqual("throw", Me.Transform.Object.GetBelow<Animator>()!.CurrentClip(1));
        Assert.Empty(Scene.FindComponents<PlacedTurret>());
        Play.Hold(Key.T, 0.5);
        Assert.Single(Scene.FindComponents<PlacedTurret>());
    }

    [Fact]
    public void LeavingABattleEarlyPaysNothingAndTheNextOneStartsNormally()
    {
        using var game = WithIdleBots();
        var credits = Account.Credits;
        Kill(Foe, Me);
        LeaveEarly();
        WaitForScene("scenes/lobby");
        Assert.Equal(((Page.Base, 1, false), credits), (State, Account.Credits));

        Fight("playroom");
        var start = Me.Transform.Position;
        Play.Hold(Key.S, 0.5);
        Assert.Equal(((Page.Battle, 1, true), "0"), (State, The<PanelKills>().killsAmountText.Text));
        Assert.InRange(Vector3.Distance(start, Me.Transform.Position), 0.3f, float.MaxValue);
        Assert.Empty(All<PanelControls>());
        Assert.Empty(game.Errors);
    }

    [Fact(Explicit = true)]
    public void TwelveBattlesEndedInDifferentWaysPayCorrectlyAndDoNotLeak()
    {
        string[] maps = ["sandpit", "playroom", "last_toy", "tank_pit"];
        using var game = InLobby();
        List<(int Listeners, long Bytes)> afterwards = [];
        for (var round = 0; round < 12; round++)
        {
            var (credits, way) = (Account.Credits, round % 3);
            Fight(maps[round % maps.Length]);
            RunningGame.Wait(7);
            Kill(Me, Foe);
            if (way == 0) LeaveEarly();
            else EndMatch();
            Play.Frames(1);
            var pay = way == 0 ? 0 : int.Parse(TextOf("2_Board/Board/Panel/Numbers/Credits/Value").TrimEnd('$'));
            if (way == 1) Tap("2_Board/Board/Panel/Leave");
            if (way == 2) RunningGame.Wait(25);
            WaitForScene("scenes/lobby");
            Assert.Equal(((Page.Base, 1, false), credits + pay), (State, Account.Credits));
            Assert.Empty(game.Errors);
            game.Lines.Clear();
            afterwards.Add((MonoBehaviourBase.UI!.Subscribers.Count, GC.GetTotalMemory(forceFullCollection: true)));
        }
        TestContext.Current.TestOutputHelper?.WriteLine(string.Join(' ', afterwards));
        Assert.InRange(afterwards[11].Listeners, 0, afterwards[3].Listeners);
        Assert.InRange(afterwards[11].Bytes, 0, afterwards[3].Bytes * 1.15);
    }

    [Theory, InlineData("Lobby"), InlineData("Quit")]
    public void TheQuestionBeforeLeavingWarnsOfTheLostRewardOnlyDuringTheMatch(string button)
    {
        using var game = WithIdleBots();
        Assert.Equal((true, false), Ask());
        EndMatch();
        Assert.Equal((false, false), Ask());
        Play.Strike(Key.Escape);
        Tap(Menu + button);
        Tap("3_Pause/ApplyExit/Panel/Leave");
        Assert.Equal(button == "Quit", Device.QuitRequested);

        (bool Warns, bool Quits) Ask()
        {
            Play.Wait(0.5);
            Play.Strike(Key.Escape);
            Tap(Menu + button);
            var answer = (Shows("3_Pause/ApplyExit/Panel/Unpaid"), Device.QuitRequested);
            Play.Wait(0.2);
            Escape();
            Escape();
            return answer;
        }
    }

    [Fact]
    public void TheKeyHintIsHiddenWhileThePauseMenuListsTheKeys()
    {
        using var game = WithIdleBots();
        const string Hint = "2_Board/Below/Hint";
        Assert.True(Shows(Hint));
        Escape();
        Assert.Equal((false, true), (Shows(Hint), Shows("3_Pause/Menu/Keys")));
        Play.Strike(Key.Escape);
        Assert.True(Shows(Hint));
    }

    [Fact]
    public void TheBattleScreenIsTranslatedWhenTheLanguageChanges()
    {
        using var game = WithIdleBots();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            Tell(Message.BattleAchieveRequest, "iHit", 5);
            Kill(Me, Foe);
            EndMatch();
            Play.Strike(Key.Escape);
        }));
    }
}
