namespace Vrex;

/// <summary>Fires projectiles. It hits nothing itself, but asks <see cref="Shells"/> to create a projectile.</summary>
public class ShellWeapon : WeaponLogic
{
    public override void Perform()
    {
        base.Perform();
        Event(Message.ShellRequest, Request(AimingPoint));
    }

    /// <summary>
    /// Returns the parameters of <see cref="Message.ShellRequest"/>. The projectile starts towards the point aimed at,
    /// since animations may turn the muzzle away from it.
    /// </summary>
    protected virtual object?[] Request(Vector3 aim) => Request(aim, aim - Point.Position);

    /// <summary>Returns the parameters of <see cref="Message.ShellRequest"/> for a projectile that starts in this direction.</summary>
    protected object?[] Request(Vector3 aim, Vector3 direction) =>
        [shellId, PerformerId, Point.Position, EulerAngles.LookRotation(direction), View == null ? target.AliveOrNull() : null, aim, settings, Team];
}
