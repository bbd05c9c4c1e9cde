using static Vrex.SettingName;

namespace Action.Tests;

public sealed class WeaponTests : WeaponScene
{
    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void AHeldTriggerFiresAtTheSameRateAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        var rifle = Arm(Unit(Red), Weapon(null, (RPM, new(540)), (Cage, new(200))));
        for (var frame = 0; frame < 10 * rate; frame++)
        {
            Press(rifle);
            Play.Frames(1);
        }
        Assert.InRange(200 - Ammo(rifle).Cage, 90, 91);
    }

    [Theory]
    [InlineData(9, 9, 3, 6)]
    [InlineData(2, 9, 2, 0)]
    public void TheLastShotStartsAReloadFromTheReserve(float reserve, float most, float cage, float left)
    {
        var gun = Arm(Unit(Red), Weapon(null, (Cage, new(1, 3)), (Ammunition, new(reserve, most)), (Cooldown, new(2))));
        Press(gun);
        Play.Wait(1.9);
        Assert.False(gun.Use());
        Play.Wait(0.2);
        Assert.Equal((cage, left), Ammo(gun));
        Assert.True(gun.Use());
    }

    [Fact]
    public void AnEmptyWeaponWithoutAReserveReloadsOnceItGetsAmmunition()
    {
        var gun = Arm(Unit(Red), Weapon(null, (Cage, new(1, 3)), (Ammunition, new(0, 9))));
        Press(gun, ButtonMode.Down, ButtonKey.Reload);
        Assert.True(gun.Use());
        Play.Wait(5);
        Assert.False(gun.Use());
        gun.SettingsContainer.GetSetting(Ammunition).Plus(5);
        Play.Wait(1.1);
        Assert.Equal((3, 2), Ammo(gun));
    }

    [Fact]
    public void OnlyThePlayersWeaponFollowsTheCameraCausesRecoilAndShowsItsAmmunition()
    {
        var (seen, marked) = (Unit(Red, new(0, 0, 20)), Unit(Blue, new(20, 0, 20)));
        var (mine, other) = (Arm(Unit(Blue, isMine: true), Weapon(null, (RPM, new(250)))), Arm(Unit(Red, new(5, 0, 0)), Weapon()));
        foreach (var weapon in new[] { mine, other }) AimAt(weapon, new(20, 1, 20));
        hub.Heard.Clear();
        Press(other);
        Assert.Equal((0, 10, 0), (Lost(seen), Lost(marked), mainCamera.Kicks.Count));
        Assert.DoesNotContain(Of(hub.Heard, Message.ParameterChanged), told => told[0] is Cage);
        Press(mine);
        Assert.Equal((10, 10), (Lost(seen), Lost(marked)));
        Assert.Equal([1f], mainCamera.Kicks);
        Assert.Equal([Cage, 6f, 42f], Of(hub.Heard, Message.ParameterChanged)[^1]);
    }

    [Theory]
    [InlineData(1.0f, 10f, 10)]
    [InlineData(1.6f, 10f, 100)]
    [InlineData(1.0f, 0.9f, 10)]    // the muzzle is inside the victim
    public void AShotPassesItsShooterAndTriggersAndCanHitTheHeadInsideTheBody(float height, float distance, float damage)
    {
        var (holder, victim) = (Unit(Blue, isMine: true), Unit(Red, new(0, 0, distance)));
        Box(new(0, 1.3f, 5), trigger: true);
        var gun = Arm(holder, Weapon());
        mainCamera.PointFromCamera = new(0, height, distance - 0.4f);
        Press(gun);
        Assert.Equal((0, damage), (Lost(holder), Lost(victim)));
    }

    [Fact]
    public void AWallStopsAShotAndReportsItsSurface()
    {
        var victim = Unit(Red, new(0, 0, 10));
        var wall = Box(new(0, 1, 5));
        wall.Surface = new() { Name = "Wood" };
        var gun = Arm(Unit(Blue), Weapon());
        var heard = Listen(gun.Weapon);
        Press(gun);
        var hit = Assert.Single(Of(heard.Heard, Message.Hit));
        Assert.Equal((HitType.Bullet, "Wood", 0), (hit.Get<HitType>(0), hit.Get<PhysicsMaterial>(0)!.Name, Lost(victim)));
        Near.Equal(new(0, 1, 4.5f), hit.Get<Vector3>(0));
    }

    [Fact]
    public void OnlyAShotSoonAfterAnotherHasSpread()
    {
        var gun = Arm(Unit(Red), Weapon(null, (RPM, new(600)), (Radius, new(10)), (Scope, new(1))));
        var ray = (RayWeapon)gun.Weapon;
        gun.Reaction(Message.Targetting, [null]);
        Press(gun);
        Near.Equal(new(0, 1, 1.7f), ray.End);
        Play.Wait(0.2);
        Press(gun);
        Assert.InRange(Vector3.Distance(ray.End, new(0, 1, 1.7f)), 0.02f, 0.6f);
    }

    [Fact]
    public void AMeleeAttackHitsEachUnitOnceAndIsCreditedToTheAttacker()
    {
        var holder = Unit(Blue);
        var victim = Unit(Red, new(0, 0, 1.2f));
        var far = Unit(Red, new(0, 0, 4));
        var club = Arm(holder, Weapon(weapon => weapon.type = WeaponType.Melee, (Scope, new(1.5f)), (Cage, new(0, 1)), (Cooldown, new(-1, -1, 1))));
        Press(club, ButtonMode.Down, ButtonKey.Reload);
        Press(club);
        Assert.Equal((0, 10, 0), (Lost(holder), Lost(victim), Lost(far)));
        victim.HitPoints.current = 1;
        var heard = Listen(victim);
        Play.Wait(1);
        Press(club);
        Assert.Equal(holder.Player!.PlayerID, Assert.Single(Of(heard.Heard, Message.Destroy)).Get<int>(2));
    }

    [Fact]
    public void ADeadUnitCannotFireAndRespawnsWithFullAmmunition()
    {
        var holder = Unit(Red);
        var gun = Arm(holder, Weapon(null, (Ammunition, new(5, 42))));
        Press(gun);
        holder.DamageReceive(0, 0, FullHealth);
        Play.Wait(1);
        Press(gun);
        Assert.Equal((6, 5), Ammo(gun));
        Play.Wait(HitPointsSystem.RespawnSeconds);
        Assert.Equal((7, 42), Ammo(gun));
    }

    [Fact]
    public void AZoomedWeaponFiresByItselfAfterAimingAtAnEnemyForAMoment()
    {
        var victim = Unit(Red, new(0, 0, 20));
        victim.Object.SetLayerBelow(Layers.Named(UnitLayers.RemotePlayer));
        var gun = Arm(Unit(Blue, isMine: true), Weapon());
        hub.Reaction(Message.Zoom, [true]);
        foreach (var aim in new Vector3[] { new(0, 1, 20), new(9, 1, 20), new(0, 1, 20) })
        {
            mainCamera.PointFromCamera = aim;
            Play.Wait(0.8);
        }
        Assert.Equal(7, Ammo(gun).Cage);
        Play.Wait(0.3);
        Assert.Equal(10, Lost(victim));

        // Even without a delay, an enemy must be in the crosshair.
        gun.autoShotTime = new(0, 0, 0);
        mainCamera.PointFromCamera = new(9, 1, 20);
        Play.Wait(3);
        Assert.Equal(6, Ammo(gun).Cage);
    }

    [Theory]
    [InlineData(3, 0, 4, 4)]
    [InlineData(0, 1, 50, 8.7f)]    // looking ahead: below the end of its reach
    public void ATurretIsPlacedOnlyWhereItsMarkerIsShown(float x, float y, float z, float placedAt)
    {
        var spawner = Arm(Unit(Blue, isMine: true), Weapon(weapon => (weapon.type, weapon.mode) = (WeaponType.Spawner, ButtonMode.Up), (Scope, new(8))));
        foreach (var aim in new Vector3[] { new(0, 50, 50), new(x, y, z) })
        {
            Assert.Equal(7, Ammo(spawner).Cage);
            mainCamera.PointFromCamera = aim;
            Press(spawner);
            Press(spawner, ButtonMode.Up);
            Play.Frames(1);
        }
        Near.Equal(new(x, 0, placedAt), Play.Find("TurretWeapon").Transform.Position);
        Assert.Equal((6, null), (Ammo(spawner).Cage, Scene.Find("TurretHologram")));
    }

    [Fact]
    public void ABeamIsShownWhileTheTriggerIsHeldAndEndsAtTheFirstObstacle()
    {
        var gun = Weapon();
        var line = new SceneObject("Beam", gun.Transform).Add<Polyline>(polyline => polyline.Points = [default, default]);
        line.Object.Add<Beam>(beam =>
        {
            beam.weaponBehavior = gun;
            beam.line = line;
            beam.mask = UnitLayers.Shootable;
        });
        Arm(Unit(Red), gun);
        Press(gun, ButtonMode.Down, ButtonKey.Fire2);
        Assert.False(line.Object.Active);
        Press(gun, ButtonMode.Down);
        Play.Frames(1);
        Assert.Equal(50, line.Points[1].Z);
        Box(new(0, 1, 8));
        Play.Frames(1);
        Assert.Equal(7.5f, line.Points[1].Z, 0.01f);
        Press(gun, ButtonMode.Up);
        Assert.False(line.Object.Active);
    }

    [Fact]
    public void RecoilFallsThreeTimesAsSlowlyAsItRises()
    {
        var recoil = new Recoil();
        recoil.Start(mainCamera, 5);
        Play.Wait(1 / 6.0);
        Assert.Equal(5, recoil.Value, 0.2f);
        Play.Wait(0.25);
        Assert.Equal(2.5f, recoil.Value, 0.3f);
        Play.Wait(0.3);
        Assert.Equal(0, recoil.Value);
    }
}
