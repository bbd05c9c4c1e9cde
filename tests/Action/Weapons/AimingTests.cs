using ZuTools;

namespace Action.Tests;

public sealed class AimingTests : WeaponScene
{
    [Theory, InlineData(29, 29, 1), InlineData(-29, 331, 1), InlineData(31, 0, 0)]
    public void ATurretTurnsOnlyToATargetInFrontAndAnnouncesItOnce(float bearing, float turn, int announcements)
    {
        var (turret, heard) = Turret(Unit(Red), bearing);
        Play.Wait(2);
        Near.Equal(new(0, turn, 0), turret.Transform.LocalAngles, 0.1f);
        Assert.Equal(announcements, heard.Heard.Count);
    }

    [Fact]
    public void ATurretDoesNotAimWhileItsUnitIsDead()
    {
        var unit = Unit(Red);
        var (turret, _) = Turret(unit, 20);
        unit.DamageReceive(0, 0, FullHealth);
        Play.Wait(2);
        Assert.Equal(0, turret.Transform.LocalAngles.Y);
        Play.Wait(HitPointsSystem.RespawnSeconds);
        Assert.Equal(20, turret.Transform.LocalAngles.Y, 0.1f);
    }

    [Fact]
    public void AManualTurretPointsOppositeToTheInput()
    {
        var turret = new SceneObject("Turret").Add<AimingSystemManual>();
        turret.obj = turret.Transform;
        turret.Reaction(Message.Axis, [Axis.Horizontal, 1f]);
        turret.Reaction(Message.Axis, [Axis.Vertical, 0f]);
        Play.Wait(2);
        Near.Equal(-Vector3.UnitX, turret.Transform.Forward);
    }

    [Fact]
    public void AutoAimFollowsTheVisibleTargetNearestToTheMiddleOfTheView()
    {
        var root = new SceneObject("Root").Transform;
        var aimer = new AutoAimer { mask = UnitLayers.Level };
        root.Position = new(0, 1, 0);
        aimer.Init(root, new SceneObject("View", root).Transform);
        var targets = new (float Bearing, float Distance)[] { (0, 9), (-1, 60), (5, 30), (3, 30), (2, 30) }
            .Select(place => Mark(place.Bearing, place.Distance, height: 1).Object.Add<AimingTarget>()).ToArray();
        Box(new(-1, 1, 55));
        Play.Frames(1);
        aimer.Check();
        Assert.Same(targets[^1], aimer.Target);
        for (var step = 0; step < 100; step++) aimer.Update(recoil: 0);
        Assert.Equal(2, root.LocalAngles.Y, 0.05f);
        targets[^1].Send();
        Assert.False(aimer.Active);
        aimer.Check();
        root.LocalAngles = new(0, 20, 0);
        aimer.Update(recoil: 0);
        Assert.False(aimer.Active);
    }

    [Fact]
    public void ARayThroughAPixelHitsOnlyTheFirstObject()
    {
        new SceneObject("Camera").Add<Camera>().Transform.Position = new(0, 1, 0);
        var (near, far) = (Box(new(0, 1, 5)), Box(new(0, 1, 9)));
        Assert.Equal((true, false), (ZuToolBox.RayCastHit(Display.Size / 2, near.Object), ZuToolBox.RayCastHit(Display.Size / 2, far.Object)));
        Assert.Null(ZuToolBox.RayCastHit(Display.Size));
    }

    [Theory, InlineData(0.8f, true), InlineData(3, false)]
    public void ASplashLiesOnTheGroundBelowOrIsRemoved(float height, bool stays)
    {
        var view = Mark(0, 0, height).Object.Add<MeshView>(view => view.Mesh = Mesh.FromText("flat size=2,0,2"));
        view.Object.Add<Blood>(blood => blood.mask = UnitLayers.Level);
        Play.Frames(2);
        Assert.Equal(stays, view.IsAlive());
        if (stays) Assert.All(view.Mesh!.Vertices.ToArray(), corner => Assert.Equal(0.03f, view.Transform.PointToWorld(corner.Position).Y, 0.001f));
    }

    static (AimingSystemAuto, Receiver) Turret(HitPointsSystem unit, float bearing)
    {
        var turret = new SceneObject("Main Turret", unit.Transform).Add<AimingSystemAuto>(turret => turret.controller = unit.Get<PController>());
        turret.Init(unit.Transform);
        Play.Frames(1);
        unit.Get<PController>()!.Event(Message.Targetting, Mark(bearing, 20, height: 3));
        return (turret, Listen(turret));
    }

    static Transform Mark(float bearing, float distance, float height)
    {
        var mark = new SceneObject("Mark").Transform;
        mark.Position = Vector3.Transform(new Vector3(0, height, distance), EulerAngles.ToRotation(new(0, bearing, 0)));
        return mark;
    }
}
