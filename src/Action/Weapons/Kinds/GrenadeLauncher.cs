namespace Vrex;

/// <summary>Fires a projectile along an arc, and announces the arc while the trigger is held.</summary>
public class GrenadeLauncher : ShellWeapon
{
    const int ArcPoints = 12;

    static readonly float steepest = float.DegreesToRadians(70), lowest = float.DegreesToRadians(-20);

    readonly Vector3[] trajectory = new Vector3[ArcPoints];
    object?[]? announcement;

    public override void Prepare()
    {
        WorkOutArc(AimingPoint);
        Event(Message.WeaponPrepared, announcement ??= [trajectory]);
    }

    /// <summary>
    /// Adds the arc to the request for a projectile. Each request gets a copy, since the next arc may be calculated while
    /// the projectile flies.
    /// </summary>
    protected override object?[] Request(Vector3 aim)
    {
        WorkOutArc(aim);
        return [.. Request(aim, trajectory[1] - trajectory[0]), trajectory.Clone()];
    }

    void WorkOutArc(Vector3 aim) =>
        BallisticAiming.GetBallisticTarget(ArcPoints, trajectory, Point.Position, Point.Forward, Point.Position, aim, Scope, steepest, lowest);
}
