namespace Vrex;

/// <summary>Places a turret on the ground. While the trigger is held, a marker shows where.</summary>
public class SpawnerWeapon : WeaponLogic
{
    const string Hologram = "Units/TurretHologram", Turret = "Units/TurretWeapon";

    /// <summary>Least upward part of a surface's normal on which a turret can stand, 0 to 1.</summary>
    const float LeastFlatness = 0.7f;

    /// <summary>
    /// <c>Clearance</c>: metres that a turret keeps from a wall. <c>LongestDrop</c>: most metres from the end of the aiming
    /// ray down to the ground.
    /// </summary>
    const float Clearance = 0.6f, LongestDrop = 3;

    Transform? turretHologram;

    /// <summary>The turret that was placed last; null before the first one.</summary>
    public Transform? TurretWeapon { get; private set; }
    public override bool IsPrepared => turretHologram.IsAlive();

    /// <summary>Moves the marker to the spot that the player aims at. Called in every frame in which the trigger is held.</summary>
    public override void Prepare()
    {
        var towards = Vector3.Normalize(AimingPoint - Point.Position);
        if (FindSpot(new(Point.Position, towards)) is not { } spot)
        {
            CancelPrepare();
            return;
        }
        turretHologram = turretHologram.AliveOrNull() ?? Resources.Load<Template>(Hologram)?.Create().Transform;
        turretHologram?.Position = spot;
        turretHologram?.Rotation = EulerAngles.LookRotation(towards with { Y = 0 });
    }

    public override void CancelPrepare()
    {
        turretHologram.AliveOrNull()?.Object.Destroy();
        turretHologram = null;
    }

    public override void Perform()
    {
        if (turretHologram.AliveOrNull() is { } marker && Resources.Load<Template>(Turret)?.Create() is { } turret)
        {
            TurretWeapon = turret.Transform;
            (TurretWeapon.Position, TurretWeapon.Rotation) = (marker.Position, marker.Rotation);
            turret.Get<PlacedTurret>()?.PlacedBy(PerformerId, Team);
        }
        CancelPrepare();
        base.Perform();
    }

    /// <summary>Returns a flat spot where the ray meets the ground, or else below the end of the ray; null if there is none.</summary>
    Vector3? FindSpot(Ray ray)
    {
        var isStopped = Meets(ray, Scope, out var found);
        if (isStopped && found.Normal.Y >= LeastFlatness) return found.Point;
        var end = ray.At(isStopped ? found.Distance - Clearance : Scope);
        return Meets(new(end, -Vector3.UnitY), LongestDrop, out found) && found.Normal.Y >= LeastFlatness ? found.Point : null;
    }

    bool Meets(Ray ray, float length, out Hit found) => LineOfFire.Cast(ray, length, mask & ~UnitLayers.Living, Holder?.Transform, out found);
}
