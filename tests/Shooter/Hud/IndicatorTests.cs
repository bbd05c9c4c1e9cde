using Vrex.UI;
using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

public class IndicatorTests
{
    static LoginContext PlateOf(INetPlayer player) => All<LoginContext>().Single(plate => plate.label.Text == player.NickName);

    [Fact]
    public void AnOpponentsNamePlateIsShownWhileAimedAtAndFollowsHisHitPoints()
    {
        using var game = WithIdleBots();
        var (plate, bar) = (PlateOf(Foe), The<HitPointsContext>().hp);
        Me.Transform.Position = new(-25.5f, 0, -10);
        Play.Wait(1);
        Assert.False(plate.Object.Active);

        Foe.Transform.Position = Camera.Main!.RayThrough(Display.Size / 2).At(7) with { Y = 0 };
        Play.Until(() => plate.Object.Active);
        Play.Hold(Key.MouseLeft);
        Play.Until(() => bar.Amount < 1);
        Play.LetGo(Key.MouseLeft);
        var hitPoints = Foe.Transform.Object.Get<HitPointsSystem>()!;
        Assert.Equal(hitPoints.HitPoints.Percent, bar.Amount, 3);
        Assert.NotEmpty(All<Vrex.UI.Damage>());

        hitPoints.Respawn(Scene.FindComponents<Spawn>().First(spawn => spawn.Team == 1).Transform);
        Play.Wait(1);
        Assert.Equal((false, 1), (plate.Object.Active, bar.Amount));
        Assert.Empty(All<Vrex.UI.Damage>());
    }

    [Fact]
    public void TheTargetMarkerStaysOnTheTankThatTheTurretFollowsAndJumpsToTheNext()
    {
        using var game = WithIdleBots("tank_pit");
        var sight = The<TurretTargetMarker>();
        Foe.Transform.Position = Me.Transform.Position + Me.Transform.Forward * 4;
        Play.Wait(1);
        Assert.InRange(sight.canvasGroup!.Opacity, 0.5f, 1);
        Assert.InRange(Vector2.Distance(sight.Transform.Offset, PlateOf(Foe).Transform.Offset), 0, 150);

        Kill(Foe, Me);
        Play.Frames(3);
        Assert.Equal(0, sight.canvasGroup.Opacity);

        Foe.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(Me.Transform.Position + Me.Transform.Forward * 4 + Me.Transform.Right * 1.5f, Quaternion.Identity);
        Play.Until(() => sight.canvasGroup.Opacity > 0);
        var first = sight.Transform.Offset;
        Play.Wait(0.3);
        Assert.InRange(Vector2.Distance(first, sight.Transform.Offset), 0, 5);
    }

    [Theory]
    [InlineData("sandpit", -1, 0)]
    [InlineData("tank_pit", 0, 1)]
    public void AnArrowPointsToAnOpponentWhoHasBeenOutOfSightForAWhile(string map, int x, int z)
    {
        using var game = WithIdleBots(map);
        var (arrow, ahead) = (The<EnemyArrow>(), new Vector3(-25.5f, 0, -10) + (map == "tank_pit" ? new Vector3(200, 0, 200) : Vector3.Zero));
        Me.Transform.Position = ahead;
        Foe.Transform.Position = ahead + new Vector3(x, 0, z) * 40;
        Play.Wait(1);
        Assert.Equal(0, arrow.group.Opacity);
        Play.Wait(arrow.patience);
        Assert.Equal(1, arrow.group.Opacity);
        Assert.InRange(arrow.Transform.Offset.X, -300, 300);
        Assert.Equal(map == "sandpit" ? -1 : 1, MathF.Sign(arrow.Transform.Offset.Y));

        Foe.Transform.Position = ahead + Vector3.UnitX * 6;
        Play.Wait(0.5);
        Assert.Equal(0, arrow.group.Opacity);
    }

    [Fact]
    public void OnlyTheNamePlateOfTheHitPlayerFlashes()
    {
        using var game = WithIdleBots("tank_pit", GameMode.Duet);
        var (struck, other) = (PlateOf(Foe), PlateOf(Players.Last(player => player.TeamID == 1)));
        var rest = struck.label.Color;
        for (var hit = 0; hit < 2; hit++)
        {
            Tell(Message.Hit, 37.9f, Foe.Transform.Position, Foe.Transform);
            Play.Wait(0.05);
            Assert.NotEqual(rest, struck.label.Color);
            Assert.Equal(rest, other.label.Color);
        }
        Assert.Equal(["37", "37"], All<Vrex.UI.Damage>().Select(number => number.label.Text));
        Play.Wait(0.3);
        Assert.Equal(rest, struck.label.Color);

        Tell(Message.Hit, 5f, Foe.Transform.Position); // without a unit
        var numbers = All<Vrex.UI.Damage>();
        Assert.InRange(Vector2.Distance(numbers[0].Transform.Offset, numbers[^1].Transform.Offset), 0, 5);
    }

    /// <summary>The player has two grenades, so the third press throws nothing.</summary>
    [Theory]
    [InlineData("sandpit", 0.05), InlineData("sandpit", 2.5)]
    [InlineData("playroom", 0.05), InlineData("playroom", 2.5)]
    public void EachGrenadeIsThrownWithOneFullMovementHoweverLongTheKeyIsHeld(string map, double held)
    {
        using var game = WithIdleBots(map);
        Play.Wait(1.1);
        var hand = Me.Transform.Object.Get<FirstPersonRig>()?.throwingHand;
        var figure = Me.Transform.Object.Get<Animator>();
        List<int> movements = [];
        for (var press = 0; press < 3; press++)
        {
            Play.Hold(Key.G);
            for (var (frame, moved) = (0, false); frame < 240; frame++)
            {
                if (frame == (int)(held * 60)) Play.LetGo(Key.G);
                else Play.Frames(1);
                var moves = hand?.Object.Active ?? figure?.CurrentClip(1) == "throw";
                if (moves && !moved) movements.Add(0);
                if (moves) movements[^1]++;
                moved = moves;
            }
        }
        Assert.Equal(2, movements.Count);
        Assert.All(movements, frames => Assert.InRange(frames, 25, 35));
    }

    [Fact]
    public void TheGrenadeCounterGoesDownWithEachThrowAndIsRestoredOnRespawn()
    {
        using var game = WithIdleBots();
        var counter = The<InteractiveItemController>();
        (string, string, Color, Color) Shown() => (counter.grenadeCount.Text, counter.turretCount.Text, counter.grenadeImage.Color, counter.turretImage.Color);
        var (ready, spent) = (Color.White, new Color(1, 0, 0));
        Me.Transform.Position = new(-25.5f, 0, -10);
        Play.Wait(1.1);
        Assert.Equal(("2", "1", ready, ready), Shown());
        Play.Strike(Key.G);
        Play.Frames(1);
        Assert.Equal("3", The<InteractiveTimer>().timerText.Text);
        Play.Wait(3.2);
        Assert.Empty(All<InteractiveTimer>());
        Play.Strike(Key.G);
        Play.Frames(1);
        Assert.Equal(("0", "1", spent, ready), Shown());

        Kill(Me, Foe);
        RunningGame.Wait(HitPointsSystem.RespawnSeconds + 0.2);
        Assert.Equal(("2", "1", ready, ready), Shown());

        Tell(Message.TurretUse, 0, 3, "", Foe.Transform);
        Assert.Empty(All<InteractiveTimer>());
        Tell(Message.TurretUse, 1, 3, "", Foe.Transform);
        Play.Wait(2.5);
        Assert.Equal(("1", ("2", "0", ready, spent)), (The<InteractiveTimer>().timerText.Text, Shown()));
    }

    [Fact]
    public void AKeyHintIsShownNearAChestAndTheKeyOpensTheInventory()
    {
        using var game = WithIdleBots("last_toy");
        var start = Me.Transform.Position;
        Me.Transform.Position = Scene.FindComponent<InteractiveReactorSetPage>()!.Transform.Position + new Vector3(0, 1.1f, 0);
        Play.Until(() => IsShown<InteractiveButtonContext>());
        Play.Strike(Key.E);
        Play.Until(() => IsShown<WindowInventory>());
        Assert.Equal(["Corker 12/60"], All<ItemSetting>().Select(row => $"{row.key!.Text} {row.value!.Text}"));
        Assert.Equal((false, 1), (InputState.IsLocked, Clock.Scale));

        foreach (var (key, page) in (ReadOnlySpan<(Key, Page)>)[(Key.I, Page.Battle), (Key.I, Page.Inventory), (Key.Escape, Page.Battle)])
        {
            Play.Strike(key);
            Assert.Equal(page, CurrentPage);
        }
        Me.Transform.Position = start + Vector3.UnitY * 30;
        Play.Until(() => !IsShown<InteractiveButtonContext>(), seconds: 0.2);
    }

    [Theory, InlineData("defeat"), InlineData("result"), InlineData("pause"), InlineData("inventory")]
    public void NothingIsMarkedForUseOrAsATargetWhileThePlayerHasNoControl(string reason)
    {
        using var game = WithIdleBots("last_toy");
        Me.Transform.Position = new(-25.5f, 0, -10);
        Scene.FindComponent<InteractiveReactorSetPage>()!.Transform.Position = Me.Transform.Position - 2 * Vector3.UnitX;
        Play.Wait(1);
        Foe.Transform.Position = Camera.Main!.RayThrough(Display.Size / 2).At(7) with { Y = 0 };
        Play.Until(() => Marks() == (2, true));
        switch (reason)
        {
            case "defeat": Kill(Me, Foe); break;
            case "result": EndMatch(); break;
            case "pause": Play.Strike(Key.Escape); break;
            case "inventory": Play.Strike(Key.I); break;
        }
        Play.Frames(2);
        Assert.Equal((0, false), Marks());
        if (reason is "defeat" or "result") return;
        Play.Wait(0.3);
        Play.Strike(Key.Escape);
        Play.Frames(2);
        Assert.Equal((2, true), Marks());

        static (int Rings, bool Key) Marks() => (Scene.FindComponents<Highlight>().Count(thing => ((IHighlightable)thing).IsOn), IsShown<InteractiveButtonContext>());
    }

    [Fact]
    public void TheEndOfTheMatchReleasesAHeldTriggerWithoutAShot()
    {
        using var game = ShooterGame.InLobby();
        BotMatch.Enter("sandpit", GameMode.Solo, setup => setup.weapons = ["lobber"]);
        ((GameRules)ActionServices.GameRules!).OnStartGame();
        Play.Wait(2);
        var arc = Me.Transform.Object.GetBelow<LocalLine>()!.Get<Polyline>()!;
        Play.Hold(Key.MouseLeft);
        Play.Until(() => arc.Points.Count > 0);
        EndMatch();
        Play.Frames(2);
        Assert.Empty(arc.Points);
        Play.LetGo(Key.MouseLeft);
        Assert.Empty(Scene.FindComponents<ShellBehavior>());
    }
}
