namespace Vrex;

/// <summary>Hits at once the first thing between the muzzle and the point aimed at.</summary>
public class RayWeapon : WeaponLogic
{
    /// <summary>Metres behind the muzzle at which the ray starts, since at close range the muzzle reaches into the target.</summary>
    const float Barrel = 0.6f;

    /// <summary>End of the last shot in world space, whether it hit something or not.</summary>
    public Vector3 End { get; private set; }

    public override void Perform()
    {
        base.Perform();
        var ray = Sight();
        var found = LineOfFire.Cast(ray, Scope + Barrel, mask, Holder?.Transform, out var struck);
        End = found ? struck.Point : ray.At(Scope + Barrel);
        if (!found) return;
        Event(Message.Hit, hit, struck.Collider.Surface, struck.Point, struck.Normal);
        if (ActionServices.CollidersContainer == null) Log.Error($"Please, put 'CollidersContainer' to SystemInstantiator! {Point.Object.Name}", Point.Object);
        LineOfFire.OwnerOf(struck.Collider)?.Process(PerformerId, struck.Collider, settings, struck.Point, Team);
    }

    Ray Sight()
    {
        var (from, aim) = (Point.Position, AimingPoint);
        var (towards, ahead) = (aim - from, View?.Camera?.Transform.Forward ?? Point.Forward);
        // The point aimed at may be nearer than the muzzle. The shot must not turn back for it.
        if (towards == Vector3.Zero || (View != null && Vector3.Dot(towards, ahead) <= 0)) (from, towards) = (aim, ahead);
        var direction = Vector3.Normalize(Vector3.Normalize(towards) + Dispersion);
        return new(from - direction * Barrel, direction);
    }
}
