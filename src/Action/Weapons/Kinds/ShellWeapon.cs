namespace Vrex;

/// <summary>Hits nothing by itself: it asks the <see cref="Shells"/> for a projectile.</summary>
public class ShellWeapon : WeaponLogic
{
    public override void Perform()
    {
        base.Perform();
        Event(Message.ShellRequest, Request(AimingPoint));
    }

    /// <summary>The shell leaves towards what is aimed at, wherever the hands have swung the muzzle.</summary>
    protected virtual object?[] Request(Vector3 aim) => Request(aim, aim - Point.Position);

    protected object?[] Request(Vector3 aim, Vector3 direction) =>
        [shellId, PerformerId, Point.Position, EulerAngles.LookRotation(direction), View == null ? target.AliveOrNull() : null, aim, settings, Team];
}
