namespace Vrex;

/// <summary>Shows a marker on the ground that it aims at, and places a turret there.</summary>
public class SpawnerWeapon : WeaponLogic
{
    const string Hologram = "Units/TurretHologram", Turret = "Units/TurretWeapon";

    /// <summary>The least upward part of a surface's normal on which a turret stands.</summary>
    const float LeastFlatness = 0.7f;

    Transform? turretHologram;

    public Transform? TurretWeapon { get; private set; }
    public override bool IsPrepared => turretHologram.IsAlive();

    /// <summary>Comes in every frame in which the trigger is held.</summary>
    public override void Prepare()
    {
        var (from, towards) = (Point.Position, AimingPoint - Point.Position);
        if (!LineOfFire.Cast(new(from, towards), Scope, mask & ~UnitLayers.Living, Holder?.Transform, out var found) || found.Normal.Y < LeastFlatness)
        {
            Lower();
            return;
        }
        turretHologram = turretHologram.OrNone() ?? Resources.Load<Template>(Hologram)?.Create().Transform;
        turretHologram?.Position = found.Point;
        turretHologram?.Rotation = Angles.Along(towards with { Y = 0 });
    }

    public override void Lower()
    {
        turretHologram.OrNone()?.Object.Destroy();
        turretHologram = null;
    }

    public override void Perform()
    {
        if (turretHologram.OrNone() is { } marker && Resources.Load<Template>(Turret)?.Create() is { } turret)
        {
            TurretWeapon = turret.Transform;
            (TurretWeapon.Position, TurretWeapon.Rotation) = (marker.Position, marker.Rotation);
            turret.Get<PlacedTurret>()?.PlacedBy(PerformerId, Team);
        }
        Lower();
        base.Perform();
    }
}
