namespace Vrex;

/// <summary>Lobs a shell along an arc, which it announces while the trigger is held.</summary>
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

    /// <summary>Each shell has an arc of its own, since the next one may be worked out while it flies.</summary>
    protected override object?[] Request(Vector3 aim)
    {
        WorkOutArc(aim);
        return [.. Request(aim, trajectory[1] - trajectory[0]), trajectory.Clone()];
    }

    void WorkOutArc(Vector3 aim) =>
        BallisticAiming.GetBallisticTarget(ArcPoints, trajectory, Point.Position, Point.Forward, Point.Position, aim, Scope, steepest, lowest);
}
