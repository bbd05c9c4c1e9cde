namespace Vrex.HERO;

/// <summary>Throws a projectile ahead with every dash.</summary>
public class WeaponLogicProjectile(Transform? projectilePoint) : WeaponLogicBase
{
    protected static readonly Vector3 UsualOffset = new(2, 0.5f, 0);

    public virtual Vector3 Offset => projectilePoint?.LocalPosition ?? UsualOffset;

    public override void OnMove() => Launch(Offset);

    /// <summary>Throws a projectile that starts at this offset from the weapon, in metres.</summary>
    public void Launch(Vector3 offset)
    {
        if (Resources.Load<Template>(Record.projectile)?.Create() is not { } thrown) return;
        thrown.Transform.Position = Transform.Position + offset;
        thrown.Get<ThrowingWeapon>()?.Initialize(Record);
        behaviour.Get<Animator>()?.Trigger("attack");
        PlaySound();
    }
}

/// <summary>Behaviour of the bow. Every few dashes it shoots a second arrow.</summary>
public class WeaponLogicBow(Transform? projectilePoint) : WeaponLogicProjectile(projectilePoint)
{
    int tapBonusCounter;

    public override Vector3 Offset => UsualOffset;

    public override void OnMove()
    {
        base.OnMove();
        if (++tapBonusCounter % Settings.ValueOf(SettingName.LaunchTapRate) == 0) Launch(Offset);
    }
}

/// <summary>Base class for weapons that are thrown themselves. The hero has the weapon back in his hand at once.</summary>
public abstract class WeaponLogicReturning(Transform? projectilePoint) : WeaponLogicProjectile(projectilePoint)
{
    public override void OnMove()
    {
        base.OnMove();
        behaviour.Object.Active = true;
    }
}

public class WeaponLogicAxe(Transform? projectilePoint) : WeaponLogicReturning(projectilePoint);

public class WeaponLogicShakram(Transform? projectilePoint) : WeaponLogicReturning(projectilePoint);

public class WeaponLogicKnives(Transform? projectilePoint) : WeaponLogicProjectile(projectilePoint);

public class WeaponLogicMagicStick(Transform? projectilePoint) : WeaponLogicProjectile(projectilePoint);

public class WeaponLogicThrowingSpear(Transform? projectilePoint) : WeaponLogicProjectile(projectilePoint);
