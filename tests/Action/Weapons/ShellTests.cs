using static Vrex.SettingName;

namespace Action.Tests;

public sealed class ShellTests : WeaponScene
{
    const int Missile = 0, Grenade = 1, PhysicsGrenade = 2;

    readonly Receiver blasts;

    public ShellTests() => blasts = Listen(ExtensionsBase.Instance(StaticType.ExplosionSystem)!);

    List<object?[]> Blasts => Of(blasts.Heard, Message.Explosion);

    [Theory]
    [InlineData(Missile, 8, 4, 30, 0.5f)]
    [InlineData(Grenade, 0, 0, 8, 1.5f)]
    [InlineData(Grenade, 6, 0, 18, 1.5f)]
    [InlineData(Grenade, 0, 0, 24, 1.5f)]
    [InlineData(Grenade, 0, 4, 12, 1.5f)]
    [InlineData(PhysicsGrenade, -4, 0, 14, 1f)]
    public void ThePlayersProjectilesHitWhereTheCameraAims(int shell, float x, float height, float z, float within)
    {
        var aim = mainCamera.PointFromCamera = new(x, height, z);
        if (height > 0) Box(aim + Vector3.UnitZ / 2).Size = new(3, 3, 1);
        Press(Launcher(Unit(Blue, isMine: true), shell));
        Play.Wait(5);
        Near.Equal(aim, Assert.Single(Blasts).Get<Vector3>(0), within);
    }

    [Fact]
    public void AProjectilePassesTeammatesAndTriggersAndExplodesOnce()
    {
        var (friend, enemy) = (Unit(Blue, new(0, 0, 3)), Unit(Red, new(0, 0, 20)));
        Box(new(0, 1, 9), trigger: true);
        Box(new(0, 1, 20.1f));
        var holder = Unit(Blue);
        Press(Launcher(holder, Missile));
        Play.Wait(5);
        var blast = Assert.Single(Blasts);
        Assert.Equal((holder.Player!.PlayerID, Blue, 0, 10), (blast.Get<int>(0), blast.Get<int>(1), Lost(friend), Lost(enemy)));
        Assert.Empty(Scene.FindComponents<ShellBehavior>());
    }

    [Fact]
    public void DestroyingAScenesOwnProjectileServiceRestoresTheCommonOne()
    {
        new SceneObject("The scene's own").Add<Shells>().Object.Destroy();
        Play.Frames(1);
        Press(Launcher(Unit(Blue), Missile));
        Assert.Single(Scene.FindComponents<ShellBehavior>());
    }

    [Fact]
    public void AProjectileThatHitsNothingExplodesAfterItsLifetime()
    {
        mainCamera.PointFromCamera = new(0, 500, 500);
        Press(Launcher(Unit(Blue, isMine: true), Missile));
        Play.Wait(3.9);
        Assert.Empty(Blasts);
        Play.Wait(0.2);
        Assert.Null(Assert.Single(Blasts).Get<Collider>(0));
    }

    [Fact]
    public void AGrenadeKeepsItsArcWhenTheNextShotIsPrepared()
    {
        var launcher = Launcher(Unit(Blue, isMine: true), Grenade);
        var heard = Listen(launcher.Weapon);
        mainCamera.PointFromCamera = new(0, 0, 20);
        Press(launcher);
        Play.Wait(0.6);
        mainCamera.PointFromCamera = new(0, 0, 90);
        launcher.Prepare();
        Near.Equal(new(0, 0, 20), Of(heard.Heard, Message.ShellRequest).Single().Get<Vector3[]>(0)![^1]);
        Near.Equal(new(0, 1, 25.7f), Of(heard.Heard, Message.WeaponPrepared).Single().Get<Vector3[]>(0)![^1]);
    }

    [Theory]
    [InlineData(5, 0, 70, 1.309f)]
    [InlineData(5, 0, 1, 0.262f)]
    [InlineData(5, 9, 70, 0)]
    public void AThrowTakesTheHighArcUnlessItIsTooSteepOrOutOfReach(float length, float height, float steepest, float angle) =>
        Assert.Equal(angle, BallisticAiming.GetAngle(length, height, MathF.Sqrt(98), -20, steepest), 0.001f);

    [Fact]
    public void AThrowWithoutRangeStaysAtTheMuzzle() =>
        Assert.All(BallisticAiming.GetBallisticTarget(3, new Vector3[3], Vector3.One, Vector3.UnitZ, Vector3.One, new(1, 1, 5), 0, 1, 0), point => Assert.Equal(Vector3.One, point));

    [Fact]
    public void AnExplosionHitsEachUnitOnceAndDistantOnesLater()
    {
        var near = Unit(Red);
        var far = Unit(Blue, new(50, 0, 0));
        var safe = Unit(Red, new(70, 0, 0));
        var gone = Unit(Red, new(0, 0, 40));
        Play.Frames(1);
        ((IExplosionSystem)ExtensionsBase.Instance(StaticType.ExplosionSystem)!).Explosion(-1, -1, new Vector3(0, 1.6f, 0), new Settings { [Radius] = new(60), [SettingName.Damage] = new(10, 10, 10) });
        gone.Object.Destroy();
        Assert.Equal(0, Lost(near));
        Play.Wait(0.4);
        Assert.Equal((10, 0), (Lost(near), Lost(far)));
        Play.Wait(0.2);
        Assert.Equal((10, 10, 0), (Lost(near), Lost(far), Lost(safe)));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AnExplosionWithoutARadiusHitsOnlyTheUnitAtItsCentre()
    {
        var (struck, beside) = (Unit(Red), Unit(Red, new(1, 0, 0)));
        Play.Frames(1);

        ActionServices.ExplosionSystem!.Explosion(-1, -1, new Vector3(0.2f, 1, 0), new Settings { [SettingName.Damage] = new(10, 10, 10) });
        Play.Wait(0.1);

        Assert.Equal((10, 0, 1), (Lost(struck), Lost(beside), Blasts.Count));
    }

    [Fact]
    public void LoosePartsFlyOffAtAUnitsDeathAndReturnAtItsRespawn()
    {
        var unit = Unit(Red);
        var hat = new SceneObject("Hat", unit.Transform).Add<Collider>(collider => collider.Enabled = false);
        hat.Transform.LocalPosition = new(0, 2.5f, 0);
        unit.Object.Add<Detonator>().parts = [hat];
        Play.Frames(1);
        unit.DamageReceive(0, 0, FullHealth);
        Play.Wait(1);
        Assert.Null(hat.Transform.Parent);
        Assert.InRange(Vector3.Distance(hat.Transform.Position, new(0, 2.5f, 0)), 1, float.MaxValue);
        Play.Wait(HitPointsSystem.RespawnSeconds);
        Near.Equal(new(0, 2.5f, 0), hat.Transform.Position);
        Assert.Equal((unit.Transform, false, null), (hat.Transform.Parent, hat.Enabled, hat.Get<Body>()));
    }

    [Theory, InlineData("Default", false), InlineData("Unit", true)]
    public void ALayerTriggerDestroysItsObjectsAfterItsDelay(string layer, bool stays)
    {
        var plank = new SceneObject("Plank");
        var prop = Box(new(9, 0, 0));
        Box(new(0, 1, 0), trigger: true).Object.Add<PhysicsLayerDestroyer>(trap =>
        {
            trap.layer = layer;
            trap.time = 1;
            trap.gameObjects = [plank];
            trap.colliders = [prop];
        });
        Box(new(0, 1.5f, 0)).Object.Add<Body>();
        Play.Wait(0.9);
        Assert.True(plank.IsAlive() && prop.IsAlive());
        Play.Wait(0.3);
        Assert.Equal((stays, stays, true), (plank.IsAlive(), prop.IsAlive(), prop.Object.IsAlive()));
    }

    static WeaponBehavior Launcher(HitPointsSystem holder, int shell) => Arm(holder, Weapon(
        weapon => (weapon.type, weapon.shellId) = (shell == Grenade ? WeaponType.Grenader : WeaponType.Shell, shell),
        (Speed, new(shell switch { Missile => 60, Grenade => 30, _ => 14 })), (AngularSpeed, new(shell == Grenade ? 12 : 4)),
        (Scope, new(25)), (Radius, new(3)), (LifeTime, new(4, 4, 4))));
}
