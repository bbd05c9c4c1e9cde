using Vrex.UI;
using static Shooter.Tests.BattleScreen;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class PanelTests
{
    [Theory]
    [InlineData("sandpit", true, true)]
    [InlineData("playroom", true, true)]
    [InlineData("last_toy", true, true)]
    [InlineData("tank_pit", false, false)]
    [InlineData("pool", false, true)]
    public void EachMapShowsItsGoalAndTheHudPanelsForItsUnit(string map, bool hands, bool cross)
    {
        using var game = InBattle(map, GameMode.Duet);
        Assert.Equal((hands, !hands, cross), (IsShown<PanelWeaponInHand>(), IsShown<Ammunition>(), IsShown<Crosshair>()));
        Assert.Equal((map switch { "last_toy" => "goal_survive", "tank_pit" => "goal_tanks", _ => "goal_frags" }).Translate(), The<WindowBattleInformation>().label.Text);
        Assert.Equal((4, 3), (All<ItemBattleChat>().Count, All<LoginContext>().Count));
        Assert.Equal(cross ? 1 : 3, All<LoginContext>().Count(plate => plate.Object.Active));
        Assert.Equal("100%", TextOf("1_Hud/Health/Label"));
        Assert.Equal(hands && map != "last_toy", Scene.Find("UI/Windows/2_Board/Below/Hint/Keys/OnFoot/Berry") is { ActiveInScene: true });

        Play.Wait(1);
        var shots = hands ? Find("1_Hud/Arms/Hand/Shots/Magazine").Get<Label>()! : The<Ammunition>().shells;
        var full = shots.Text;
        Assert.Equal("4", The<PanelCountdown>().number.Text);
        Play.Hold(Key.MouseLeft);
        Play.Until(() => shots.Text != full, seconds: 3);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheCrosshairGrowsWithShotsAndIsHiddenByTheScope()
    {
        using var game = WithIdleBots("playroom");
        var (cross, scope) = (The<Crosshair>(), The<PanelCrosshair>());
        for (var i = 0; i < 10; i++) Tell(Message.Shot);
        Play.Frames(1);
        Assert.InRange(cross.Transform.LocalScale.X, 1 + cross.dumpForce - 0.05f, 1 + cross.dumpForce);
        Play.Wait(1);
        Assert.Equal((1, false), (cross.Transform.LocalScale.X, scope.Object.Active));

        Play.Strike(Key.MouseRight);
        Assert.Equal((false, true), (cross.image.Enabled, scope.Object.Active));
        Assert.Equal(MonoBehaviourBase.MainCamera!.Effecter!.ZoomFOV.Percent, scope.zoomValue!.Value);
        foreach (var (left, shown) in (ReadOnlySpan<(float, bool)>)[(4, false), (0, false), (-1, false), (2.5f, true)])
        {
            Tell(Message.AutoShotTimer, new Clamper(left, 4));
            Assert.Equal(shown, scope.timerImage!.Object.Active);
        }
        Assert.Equal(("2.50", 0.625f), (scope.timerText!.Text, scope.timerImage!.Value));
    }

    [Fact]
    public void TheDamageOverlayFollowsOnlyTheHitPoints()
    {
        using var game = WithIdleBots();
        Master.Damage(Foe.PlayerID, Me.PlayerID, 75, ColliderType.Body);
        Tell(Message.ParameterChanged, SettingName.Cage, 30f, 30f);
        Assert.Equal((0.75f, "25%"), (The<PanelDamage>().damageImage.Color.A, TextOf("1_Hud/Health/Label")));
    }

    [Fact]
    public void TheDamageOverlayIsHiddenWhileThePlayerIsDeadAndAfterTheMatch()
    {
        using var game = WithIdleBots();
        Master.Damage(Foe.PlayerID, Me.PlayerID, 75, ColliderType.Body);
        Play.Frames(1);
        Assert.True(IsShown<PanelDamage>());
        Kill(Me, Foe);
        Play.Frames(1);
        Assert.False(IsShown<PanelDamage>());

        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(Vector3.Zero, Quaternion.Identity);
        Master.Damage(Foe.PlayerID, Me.PlayerID, 75, ColliderType.Body);
        Play.Frames(1);
        Assert.Equal((true, 0.75f), (IsShown<PanelDamage>(), The<PanelDamage>().damageImage.Color.A));
        EndMatch();
        Play.Frames(1);
        Assert.False(IsShown<PanelDamage>());
    }

    [Fact]
    public void HitPointsAreShownInPercent()
    {
        using var game = WithIdleBots();
        foreach (var (left, text) in (ReadOnlySpan<(float, string)>)[(125, "50%"), (1, "1%"), (-20, "0%")])
        {
            Tell(Message.ParameterChanged, SettingName.HP, left, 250f);
            Assert.Equal(text, TextOf("1_Hud/Health/Label"));
        }
    }

    [Fact]
    public void TheHudShowsTheEffectOfABonusAtOnce()
    {
        using var game = WithIdleBots();
        HudExtensions.GetFromPlayer<IWeaponSwitcher>()!.CurrentWeapon!.SettingsContainer.GetSetting(SettingName.Ammunition).current = 0;
        foreach (var (player, bonus) in (ReadOnlySpan<(INetPlayer, string)>)[(Me, "health"), (Foe, "health"), (Me, "ammunition")])
        {
            if (bonus == "health") Master.Damage(-1, player.PlayerID, 75, ColliderType.Body);
            Resources.Load<Template>($"Packages/PickUps/{bonus}")!.Create().Transform.Position = player.Transform.Position;
            Play.Wait(0.2);
        }
        Assert.Equal(("75%", 0.75f, "45"), (TextOf("1_Hud/Health/Label"), The<HitPointsContext>().hp.Amount, TextOf("1_Hud/Arms/Hand/Shots/Reserve")));
    }

    [Fact]
    public void TheKillFeedShowsFourLinesForSixSecondsAndNamesWithoutMarkup()
    {
        using var game = WithIdleBots();
        Play.Wait(6.1);
        for (var i = 0; i < 4; i++) Tell(Message.BattleMessageRequest, $"Toy {i}", "", "label_connected", "", 1);
        Tell(Message.BattleMessageRequest, "<b>Far too long a name", "Fizz", "label_kill", "/Textures/BattleIcons/AssaultRifle01_Icon", 0);
        Play.Frames(1);
        var (joined, beat) = (All<ItemBattleChat>()[0], All<ItemBattleChat>()[3]);
        Assert.Equal(4, All<ItemBattleChat>().Count);
        Assert.Equal(("Toy 1".Color(joined.colors[1]), " <color=#FFFFFF>joins</color> "), (joined.performerText.Text, joined.actionText.Text));
        Assert.Equal((RichText.Escape("<b>Far too long ").Color(beat.colors[0]), "Fizz".Color(beat.colors[1])), (beat.performerText.Text, beat.victimText.Text));
        Assert.Equal((true, false), (joined.actionText.Object.Active, joined.weaponIcon!.Object.Active));
        Assert.Equal((false, true, false), (beat.actionText.Object.Active, beat.weaponIcon!.Object.Active, beat.headShotIcon!.Object.Active));
        Play.Wait(6.1);
        Assert.Empty(All<ItemBattleChat>());
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData("berry"), InlineData("pistol"), InlineData("rifle")]
    public void TheKillFeedShowsTheWeaponThatKilledNotTheOneInHand(string name)
    {
        using var game = WithIdleBots();
        var weapon = Me.Transform.Object.GetAllBelow<WeaponBehavior>(evenInactive: true).Find(weapon => weapon.Object.Name == name)!;
        var victim = Foe.Transform.Object.Get<HitPointsSystem>()!;
        while (!victim.IsDead) victim.Process(Me.PlayerID, victim.colliders[0], weapon.SettingsContainer.GetSettings(), default, Me.TeamID);
        Play.Frames(1);
        var entry = Catalogue.FindWeapon(name)!;
        Assert.Same(CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, entry.Icon), All<ItemBattleChat>()[^1].weaponIcon!.Picture);
    }

    [Fact]
    public void FragsRaiseScoreAndBattleRankAndTheScoreboardShowsTheTime()
    {
        using var game = WithIdleBots("tank_pit", GameMode.Squad);
        var foes = Players.Where(player => player.TeamID == 1).ToArray();
        Kill(foes[0], Me);
        Kill(foes[1], Me);
        Assert.Equal([true, true, false], All<ItemFrag>().Select(star => star.toggle.Checked));
        Kill(foes[2], Me);
        Play.Frames(1);
        Assert.Equal([false, false, false, false, false], All<ItemFrag>().Select(star => star.toggle.Checked));
        Assert.Equal(("Level 1", "3", "3"), (The<WindowBattleRankSystem>().level.Text, The<PanelKills>().killsAmountText.Text, TextOf("1_Hud/Scores/Blue/Label")));

        Tell(Message.SetTeamScore, 7, 9);
        Tell(Message.Timer, 75, GamePhase.Game);
        Tell(Message.FragUp, 0);
        Tell(Message.FragUp, 6);
        Assert.Equal(("01:15", "0"), (The<WindowResult>().battleTimer.Text, TextOf("1_Hud/Scores/Red/Label")));
        Assert.Equal(["Ladder to more frags! 5/5"], game.Errors);
    }

    [Fact]
    public void ANewPointsNoticeReplacesTheCurrentOne()
    {
        using var game = WithIdleBots();
        var notice = The<WindowBattleAchievements>();
        Assert.Equal(0, notice.group.Opacity);
        Tell(Message.BattleAchieveRequest, "iHit", 25);
        Play.Wait(1.05);
        Assert.Equal(("Hit", "+25", 1), (notice.action.Text, notice.points.Text, notice.group.Opacity));
        Play.Wait(3.5);
        Tell(Message.BattleAchieveRequest, "iHit", 8);
        Play.Wait(3);
        Assert.Equal(("+8", 1), (notice.points.Text, notice.group.Opacity));
        Play.Wait(3.3);
        Assert.Equal((0, false), (notice.group.Opacity, The<WindowBattleInformation>().label.Object.Active));
    }

    [Fact]
    public void TheWeaponBarHighlightsTheCurrentWeapon()
    {
        using var game = WithIdleBots();
        IEnumerable<string> Strip() => All<ItemStackElement>().Select(item => $"{item.itemNumberTitle!.Text}:{item.ID}{(item.toggle!.Checked ? " lit" : "")}");
        Assert.Equal(["1:2 lit", "2:1"], Strip());
        Tell(Message.StackWeaponTaken, WeaponSlot.Primary, 4, new List<StackItem> { new(3), new(4), new(-1), new(5) });
        Play.Frames(1);
        Assert.Equal(["1:3", "2:4 lit"], Strip());
        Tell(Message.StackWeaponTaken, WeaponSlot.Primary, -1, new List<StackItem>());
        Play.Frames(1);
        Assert.Empty(Strip());
    }

    [Fact]
    public void TheWeaponPanelShowsTheAmmunitionOfTheCurrentWeapon()
    {
        using var game = WithIdleBots();
        string Shots() => TextOf("1_Hud/Arms/Hand/Shots/Magazine") + "/" + TextOf("1_Hud/Arms/Hand/Shots/Reserve");
        Assert.Equal("30/90", Shots());
        Play.Scroll(-1);
        Play.Frames(2);
        Assert.Equal("12/60", Shots());
        Play.Wait(0.5);
        Play.Click();
        Play.Strike(Key.R);
        Assert.Equal(("11/60", true), (Shots(), The<PanelWeaponInHand>().icon.Greyed));
    }

    [Fact]
    public void TheWeaponListShowsEachWeaponOnceWithItsInitialAmmunition()
    {
        using var game = WithIdleBots("playroom");
        var list = Play.Find("UI/Windows").Add<PanelWeapons>();
        list.root = list.Transform;
        Play.Frames(1);
        var hands = HudExtensions.GetFromPlayer<WeaponSwitcher>()!;
        Play.Hold(Key.MouseLeft, 0.5);
        foreach (var place in (int[])[1, 0, 1]) hands.SetCurrent(place);
        Assert.Equal(["Gumballer 30 90", "Corker 12 60"], list.Object.GetAllBelow<ItemWeaponBattle>().Select(item => $"{item.title!.Text} {item.cage!.Text} {item.ammunition!.Text}"));
    }

    [Fact]
    public void AnAimLineIsStraightAndDisappearsAfterItsLifetime()
    {
        using var play = new Play();
        var (lines, muzzle) = (new SceneObject("Lines").Add<Lines>(), new SceneObject("Muzzle").Transform);
        muzzle.Position = new(1, 2, 3);
        var lasting = Lines.Create(muzzle, Color.White);
        lines.Reaction(Message.WeaponUsed, []);
        lines.Reaction(Message.WeaponUsed, [muzzle]);
        Assert.Equal([new(1, 2, 3), new(1, 2, 103)], Assert.Single(Scene.FindComponents<Polyline>(), line => line != lasting).Points);
        Play.Wait(10.2);
        Assert.Equal([lasting], Scene.FindComponents<Polyline>());
    }
}
