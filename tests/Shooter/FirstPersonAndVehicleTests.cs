using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>The first-person unit of the playroom, and the vehicles of the tank pit and the pool.</summary>
public class FirstPersonAndVehicleTests
{
    static SceneObject Player => Scene.FindComponent<BattleSetup>()!.Player!;
    static ShipsLoader Ships => (ShipsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!;

    /// <summary>Waits for the end of the countdown, and places the player and an idle enemy. The positions are relative to the middle of the map. Returns the enemy.</summary>
    static HitPointsSystem PlaceUnits(Vector3 own, Vector3 other)
    {
        Play.Until(() => ActionServices.Master is LocalMaster { Phase: GamePhase.Game });
        foreach (var brain in Scene.FindComponents<CombatAI>()) brain.Enabled = false;
        var enemy = Scene.FindComponents<CombatAI>().First(brain => brain.Get<HitPointsSystem>()!.Team == 1).Get<HitPointsSystem>()!;
        var middle = NavigationArea.Current!.Transform.Position;
        (Player.Transform.Position, enemy.Transform.Position) = (middle + own, middle + other);
        Play.Wait(0.5);
        return enemy;
    }

    static void AimAt(Vector3 point)
    {
        for (var i = 0; i < 8; i++)
        {
            var (view, wanted) = (Camera.Main!.Transform.WorldAngles, EulerAngles.From(EulerAngles.LookRotation(point - Camera.Main.Transform.Position)));
            Play.MoveMouse(new Vector2(MathF.IEEERemainder(wanted.Y - view.Y, 360), MathF.IEEERemainder(view.X - wanted.X, 360)) * 10);
            Play.Frames(1);
        }
    }

    static string[] SeenBy(Camera camera, SceneObject below) =>
        [.. below.GetAllBelow<MeshView>().Where(view => view.IsOn && camera.VisibleLayers.Has(view.Object.Layer)).Select(view => view.Object.Name)];

    [Fact]
    public void InFirstPersonAShotHitsTheScreenCentreAndAReloadReplacesTheMagazine()
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        var enemy = PlaceUnits(new(-19, 0, -1.4f), new(-12, 0, -3.5f));
        var (hands, weapon) = (Player.GetBelow<HandsAnimator>()!, (WeaponBehavior)Player.Get<WeaponSwitcher>()!.CurrentWeapon!);
        var (cage, left) = (hands.WeaponModel!.ModulesController.GetModule(ModuleSlot.Cage)!.CurrentTransform!, hands.cagePoint!.Parent!);
        Assert.Same(weapon, ActionServices.GameManager!.Current!.WeaponSwitcher?.CurrentWeapon);
        AimAt(enemy.Transform.Position + Vector3.UnitY);
        Play.Click();
        Assert.InRange(enemy.HitPoints.current, 88, 92);

        Play.Strike(Key.R);
        Play.Until(() => cage.Parent == hands.cagePoint, seconds: 1);
        Play.Until(() => !weapon.Weapon.Cooldown);
        Play.Wait(0.1);
        Assert.True(cage.IsBelow(hands.WeaponModel.Transform));
        Assert.InRange(Vector3.Distance(left.Position, hands.WeaponModel.Transform.FindRecursively("Left")!.Position), 0, 0.02f);
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData(20), InlineData(60), InlineData(144)]
    public void ABurstClimbsOutOfTheTargetEquallyFastAtAnyFrameRate(int rate)
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        Play.FrameRate = rate;
        var enemy = PlaceUnits(new(-19, 0, -1.4f), new(-12, 0, -3.5f));
        enemy.HitPoints.max = enemy.HitPoints.current = 10_000;
        AimAt(enemy.Transform.Position + Vector3.UnitY);
        var weapon = (WeaponBehavior)Player.Get<WeaponSwitcher>()!.CurrentWeapon!;
        var (hits, last) = (0, enemy.HitPoints.current);
        for (Play.Hold(Key.MouseLeft); !weapon.Weapon.Cooldown; Play.Frames(1))
        {
            if (enemy.HitPoints.current < last) hits++;
            last = enemy.HitPoints.current;
        }
        Assert.InRange(hits, 16, 20);
    }

    [Fact]
    public void TheScopeTurnsToANearbyEnemyAndTheWeaponFiresAutomatically()
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        var enemy = PlaceUnits(new(-22, 0, -14.6f), new(-8, 0, -14.6f));
        AimAt(enemy.Transform.Position + new Vector3(0, 1, 0.7f));
        Play.Wait(2);
        Assert.True(enemy.HitPoints.Peaked);
        Play.Strike(Key.MouseRight);
        Play.Until(() => !enemy.HitPoints.Peaked, seconds: 3);
    }

    [Fact]
    public void TheFlashOfAShotLooksNoLargerCloseToAWall()
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        PlaceUnits(new(-19, 0, -1.4f), new(20, 0, 10));
        var eye = Camera.Main!.Transform;
        var usual = FlashInView();
        Assert.InRange(usual, 0.2f, 0.45f); // Rapid fire would flash over too much of the view if it were larger.
        Assert.True(PhysicsWorld.Raycast(new(eye.Position, eye.Forward), 50, out var wall, UnitLayers.Level));
        Player.Transform.Position += eye.Forward * (wall.Distance - 0.6f);
        Play.Wait(0.5);
        Assert.InRange(FlashInView(), usual * 0.9f, usual * 1.1f);

        float FlashInView()
        {
            Play.Click();
            var flash = ((WeaponBehavior)Player.Get<WeaponSwitcher>()!.CurrentWeapon!).Points[0].Object.GetBelow<ParticleEmitter>()!.Transform;
            return flash.WorldScale.X / Vector3.Distance(flash.Position, eye.Position);
        }
    }

    [Fact]
    public void TheCarriedRocketStaysInvisibleInFirstPersonWhenItIsFiredAndReloaded()
    {
        using var game = ShooterGame.InLobby();
        WeaponStack.Fill(WeaponStack.Rocket);
        ShooterGame.Fight("playroom", GameMode.Solo);
        PlaceUnits(new(-19, 0, -1.4f), new(20, 0, 10));
        var weapon = (WeaponBehavior)Player.Get<WeaponSwitcher>()!.CurrentWeapon!;
        var rocket = weapon.Object.GetBelow<LoadedAmmoVisual>()!.Object;
        Play.Click();
        Assert.False(rocket.Active);
        Play.Until(() => rocket.Active);
        Assert.Empty(SeenBy(Camera.Main!, weapon.Object));
    }

    [Fact]
    public void ADroppedWeaponIsVisibleInFirstPersonAndTheNewOneIsInTheHands()
    {
        using var game = ShooterGame.InLobby();
        WeaponStack.Fill(WeaponStack.Gumballer, WeaponStack.Corker, WeaponStack.Horn);
        ShooterGame.Fight("playroom", GameMode.Solo);
        PlaceUnits(new(-19, 0, -1.4f), new(20, 0, 10));
        var weapons = Player.Get<WeaponSwitcher>()!;
        var (former, lying) = (((WeaponBehavior)weapons.CurrentWeapon!).Object, Resources.Load<Template>("Packages/Weapons/sniper")!.Create());
        ActionServices.WeaponsLoader!.PrepareModelToSpawn(lying);
        Assert.True(weapons.GetWeapon(lying, dropCurrent: true));
        Play.Wait(0.5);
        Assert.Contains("Model", SeenBy(Camera.Main!, former));
        Assert.Empty(SeenBy(Camera.Main!, lying));
        Assert.Equal("sniper", Player.GetBelow<HandsAnimator>()!.WeaponModel!.Transform.Object.Name);
    }

    [Fact]
    public void TheFirstPersonHandsShowOnlyTheCurrentWeaponAlsoAfterARespawn()
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        PlaceUnits(new(-19, 0, -1.4f), new(20, 0, 10));
        var (eye, weapons) = (Player.GetBelow<FirstPersonCamera>()!, Player.Get<WeaponSwitcher>()!);
        Play.Strike(Key.R, Key.C);
        Play.Wait(0.3);
        Play.Scroll(1);
        Play.MoveMouse(new(300, 200));
        Player.Get<IPlayerData>()!.Suicide();
        Play.Until(() => !Player.Get<HitPointsSystem>()!.IsDead);
        Assert.InRange(Vector3.Distance(Player.Transform.Forward, eye.Transform.Forward), 0, 0.01f);
        Play.Wait(2);

        Assert.Equal(weapons.Weapons[1].Name, Assert.Single(eye.handsCamera!.Object.GetAllBelow<ModelWeapon>()).Object.Name);
        Assert.Single(SeenBy(eye.handsCamera, Player), "Cage");
        Assert.Empty(SeenBy(eye.Camera!, Player));
        Assert.True(eye.Camera!.VisibleLayers.Has(weapons.Weapons[1].GetBelow<Polyline>(evenInactive: true)!.Object.Layer));
        Assert.InRange(Vector3.Distance(Player.Transform.Forward, eye.Transform.Forward), 0, 0.01f);
        Assert.Equal(1.55f, eye.Transform.LocalPosition.Y, 0.05f);
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData(GameMode.Duet, Key.MouseLeft, 8, 1), InlineData(GameMode.Solo, Key.MouseLeft, 8, 1), InlineData(GameMode.Solo, Key.MouseRight, -5, 0)]
    public void TheTurretHitsAnEnemyAheadAndTheRearGunOneBehind(GameMode mode, Key trigger, float ahead, float aside)
    {
        using var game = ShooterGame.InBattle("tank_pit", mode);
        Player.Transform.Rotation = EulerAngles.LookRotation(Vector3.UnitX);
        var enemy = PlaceUnits(new(-15, 0, 0), new(-15 + ahead, 0, aside));
        Play.Hold(trigger, 0.8);
        Assert.InRange(enemy.HitPoints.current, 1, 90);
        Assert.True(Player.Get<HitPointsSystem>()!.HitPoints.Peaked);
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData("tank_pit", -25, 0, 1), InlineData("pool", -15, 1, 0)]
    public void ADestroyedVehicleLosesItsTopAndStopsUntilItRespawns(string map, float x, float forwardX, float forwardZ)
    {
        using var game = ShooterGame.InBattle(map, GameMode.Duet);
        PlaceUnits(new(x, 0, map == "pool" ? 12 : 6), new(25, 0, 10));
        var (top, start) = (Player.FindByName("Top")!.Transform, Player.Transform.Position);
        Play.Hold(Key.W);
        Play.Wait(1);
        Assert.InRange(Vector3.Dot(Player.Transform.Position - start, new(forwardX, 0, forwardZ)), 2, 11);

        Player.Get<IPlayerData>()!.Suicide();
        Play.Wait(4);
        Assert.False(top.IsBelow(Player.Transform));
        Assert.InRange(Player.Get<Body>()!.Velocity.Length(), 0, 0.2f);
        Play.Until(() => top.IsBelow(Player.Transform));
        Play.Wait(0.6);
        Assert.InRange(Player.Get<Body>()!.Velocity.Length(), 0.5f, 11);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheGunOfAShipFiresWhereThePlayerLooks()
    {
        using var game = ShooterGame.InBattle("pool", GameMode.Solo);
        var enemy = PlaceUnits(new(-33, 0, -10), new(-33, 0, 10));
        AimAt(enemy.Transform.Position + Vector3.UnitY);
        Play.Wait(0.5);
        Play.Click();
        Play.Wait(1);
        Assert.InRange(enemy.HitPoints.current, 70, 78);
        Assert.InRange(Player.FindByName("Main Turret")!.Transform.Forward.Z, 0.98f, 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AShotIntoThePoolMakesASplash()
    {
        using var game = ShooterGame.InBattle("pool", GameMode.Solo);
        PlaceUnits(new(-33, 0, -10), new(33, 0, 10));
        AimAt(new(-33, -1, 2));
        Play.Wait(0.5);
        Play.Click();
        Play.Until(() => Scene.Find("hit-water") != null, seconds: 2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheSimpleFirstPersonRigTurnsWithTheMouseAndItsHandsReactToTheKeys()
    {
        using var gallery = new ShooterGallery("arms");
        Play.Wait(1.2);
        var (eye, rifle) = (Scene.FindComponent<FPCamera>()!.Object, Scene.FindComponent<HandsAnimation>()!.Object);
        Play.MoveMouse(new(300, -2000), frames: 5);
        Play.Strike(Key.R);
        Play.Hold(Key.G, Key.MouseRight);
        Play.Wait(0.5);
        Assert.InRange(Vector2.Distance(new(85, 30), eye.Transform.LocalAngles.AsVector2()), 0, 0.1f);
        Assert.Contains(rifle.Get<Animator>()!.CurrentClip(1), (string[])["toss", "shake"]);
        Assert.Equal((true, 0.25f), (eye.Find("Berry/Hand")!.Active, rifle.Find("Model")!.Get<MeshView>()!.Material.Color.A));
        Assert.Empty(gallery.Errors);
    }

    [Fact]
    public void TheNextShipIsSelectedInTurnSavedSeparatelyAndUsedInTheBattle()
    {
        using var game = ShooterGame.InLobby("scenes/boats");
        foreach (var ship in (string[])["2_flagship", "3_ferry", "1_tug", "2_flagship"])
        {
            Tell(Message.NextUnit);
            Assert.Equal(ship, Ships.CurrentUnit!.Name);
        }
        Assert.Equal((1, 0), (SaveKey.Ship.Get(0), SaveKey.Unit.Get(0)));

        ShooterGame.Fight("pool", GameMode.Solo);
        Tell(Message.NextUnit);
        Assert.Equal(("2_flagship", Player), (Player.Name, Ships.CurrentUnit));
        Assert.Null(Ships.Create(0, isMine: false, ai: true));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void SpawnedEnemyShipsHaveAnAIAndAMissingStartPointIsReported()
    {
        using var game = ShooterGame.InLobby("scenes/boats");
        new SceneObject("Buoy", new SceneObject("Buoys").Transform).Transform.Position = new(4, 0, 4);
        (Ships.spawnsParentName, Ships.probability) = ("Buoys", 1);
        Ships.Spawn();
        var enemy = Assert.Single(Scene.FindComponents<ShipController>(), ship => ship.Enabled);
        Assert.Equal((new Vector3(4, 0, 4), UnitLayers.Enemy, true), (enemy.Transform.Position, Layers.NameOf(enemy.Object.Layer), enemy.AI is AI));

        Ships.SetStartPoint();
        Assert.StartsWith("Start Points is null!", Assert.Single(game.Errors));
    }
}
