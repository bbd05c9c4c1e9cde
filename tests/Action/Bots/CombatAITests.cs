using Vrex.BOTS;

namespace Action.Tests;

/// <summary>Tests the fighting AI against dummies that stand still.</summary>
public sealed class CombatAITests : WeaponScene
{
    readonly Receiver shots = new();

    public CombatAITests() => GameRandom.Seed(11);

    int Shots => Of(shots.Heard, Message.WeaponUsed).Count;

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ABotFiresAfterAReactionTimeHitsOftenAndSparesItsTeam(int rate)
    {
        Play.FrameRate = rate;
        Bot(walks: false);
        var (friend, enemy) = (Unit(Blue, new(3, 0, 4)), Unit(Red, new(0, 0, 10)));
        Play.Wait(0.45);
        Assert.Equal(0, Shots);
        Play.Until(() => Shots > 0, 0.8);

        Play.Until(() => Shots >= 80, 40);
        Assert.InRange(Lost(enemy) / 10 / Shots, 0.3, 0.8);
        Assert.Equal(0, Lost(friend));
    }

    [Fact]
    public void ABotNeverSeesThroughWallsAndNoticesEnemiesBehindItOnlyAfterAHit()
    {
        var bot = Bot(walks: false);
        Wall(new(0, 1, 5));
        var (hidden, behind) = (Unit(Red, new(0, 0, 10)), Unit(Red, new(0, 0, -12)));
        Play.Wait(3);
        Assert.Equal(0, Shots);

        bot.Get<HitPointsSystem>()!.HitPoints.current--;
        Play.Until(() => Lost(behind) > 0, 5);
        Assert.Equal(0, Lost(hidden));
    }

    [Fact]
    public void ABotStopsFiringAndReloadsWhenItsEnemyIsDead()
    {
        var weapon = Bot(walks: false, (SettingName.Cage, new(10))).Object.GetBelow<WeaponBehavior>()!;
        var enemy = Unit(Red, new(0, 0, 10));
        Play.Until(() => Shots == 6);
        enemy.Damage(HitPointsSystem.Nobody, 0, FullHealth);
        Play.Wait(4);
        Assert.Equal((6, 10), (Shots, Ammo(weapon).Cage));
    }

    [Fact]
    public void ABotWithAShortRangeWalksAroundObstaclesToItsEnemy()
    {
        Wall(new(0, 1, 6), width: 12);
        new SceneObject("Walk").Add<NavigationArea>(walk =>
        {
            walk.size = new(60);
            walk.cell = 0.5f;
            walk.blockedBy = LayerMask.Of("Wall");
        });
        new SceneObject("Navigation").Add<NavigationSystemMesh>();
        foreach (var x in new[] { -6.8f, 6.8f }) Box(new(x, 0.5f, 6));
        Bot(walks: true, (SettingName.Scope, new(1.5f)));
        var enemy = Unit(Red, new(0, 0, 14));
        Play.Until(() => Lost(enemy) > 0, 25);
    }

    [Fact]
    public void AWoundedBotTakesCoverAndReturnsToTheFight()
    {
        Wall(new(3, 1, 2), width: 3);
        var bot = Bot(walks: true);
        var enemy = Unit(Red, new(0, 0, 13));
        bot.Get<PController>()!.Speed = 0;
        Play.Until(() => Shots > 0);
        var health = bot.Get<HitPointsSystem>()!.HitPoints;
        health.current = FullHealth / 3;
        Play.Until(() => (health.current -= 0.01f) > 0 && bot.State == CombatState.Hide, 30);

        bot.Get<PController>()!.Speed = 4;
        Play.Until(() => PhysicsWorld.RaycastBetween(enemy.Transform.Position + Vector3.UnitY, bot.Transform.Position + Vector3.UnitY, out _, LayerMask.Of("Wall")), 4);
        Play.Wait(1);
        var before = Shots;
        Play.Until(() => Shots > before, 15);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0.5f, true)]
    public void ABotFetchesAHealthBonusOnlyIfWounded(float health, bool fetches)
    {
        new SceneObject("Impacts").Add<ImpactFactory>();
        var heart = Resources.Load<Template>("arena/bonus")!.Create();
        heart.Transform.Position = new(-9, 1, -9);
        heart.Get<PickUpBonus>()!.type = ImpactType.Permanent;
        heart.Get<PickUpBonus>()!.interactorType = BuffInteractorType.Unit;
        heart.Get<SettingsContainer>()!.SetSetting(SettingName.HP, new(0.5f, 0.5f, 0.5f));
        Unit(Red, new(0, 0, 90));
        Bot(walks: true).Get<HitPointsSystem>()!.HitPoints.current *= health;
        Play.Wait(5);
        Assert.Equal(fetches, !heart.Active);
    }

    [Fact]
    public void ABotSwitchesWeaponsWhenItsAmmunitionIsUsedUp()
    {
        var bot = Bot(walks: false, (SettingName.RPM, new(60)));
        var hands = bot.Get<WeaponSwitcher>()!;
        var spare = hands.CurrentWeapon;
        var better = Arm(bot.Get<HitPointsSystem>()!, Weapon(null, (SettingName.Cage, new(3)), (SettingName.Ammunition, new(0, 0, 9))));
        Unit(Red, new(0, 0, 10));
        Play.Until(() => Shots > 0, 10);
        Assert.Equal((spare, 0), (hands.CurrentWeapon, Ammo(better).Cage));
    }

    [Fact]
    public void ATurretTurnsItsGunToTheEnemyBeforeItFires()
    {
        var turret = new SceneObject("Turret");
        var gun = Weapon();
        gun.Transform.SetParent(turret.Transform);
        gun.Transform.Position = Vector3.UnitY;
        gun.Get<WeaponInitializer>()!.Init();
        gun.AddSubscriber(shots);
        turret.Add<CombatAI>().head = gun.Transform;
        var enemy = Unit(Red, new(0, 0, -12));

        Play.Until(() => Shots > 0, 3);
        Assert.InRange(gun.Transform.Forward.Z, -1, -0.9);
        Assert.Equal(Quaternion.Identity, turret.Transform.Rotation);
        Play.Until(() => Lost(enemy) > 0);
    }

    [Fact]
    public void ABotUsesItsSidearmNowAndThenButNotAtTheStartOfAFight()
    {
        var sidearm = Weapon(weapon => weapon.keyShoot = ButtonKey.Grenade);
        Arm(Bot(walks: false).Get<HitPointsSystem>()!, sidearm);
        var uses = Listen(sidearm);
        Unit(Red, new(0, 0, 10)).HitPoints.current *= 10;
        foreach (var (seconds, count) in ((double, int)[])[(2, 0), (2, 1), (6, 1)])
        {
            Play.Wait(seconds);
            Assert.Equal(count, Of(uses.Heard, Message.WeaponUsed).Count);
        }
    }

    CombatAI Bot(bool walks, params (SettingName, Clamper)[] values)
    {
        var unit = Soldier(Blue, walks);
        Arm(unit, Weapon(null, [(SettingName.RPM, new(400)), (SettingName.Ammunition, new(500)), .. values])).AddSubscriber(shots);
        return unit.Object.Add<CombatAI>();
    }

    static void Wall(Vector3 at, float width = 4)
    {
        var wall = Box(at);
        wall.Size = new(width, 3, 1);
        wall.Object.Layer = Layers.Named("Wall");
    }
}
