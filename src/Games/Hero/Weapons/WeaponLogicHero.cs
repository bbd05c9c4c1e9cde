/*
 * Melee weapons act on contact: a touch triggers the attack animation, rolls damage from the
 * current grade's settings, passes it to the enemy and plays the sound. Init has to run first,
 * because it stores the weapon and its object, which the other methods read. The sword adds a turn
 * that runs as a routine on that object, while hammer, mace and spear use the shared behaviour
 * unchanged.
 */
namespace Vrex.HERO;

/// <summary>Base class for the behaviour of melee weapons.</summary>
public class WeaponLogicHero : WeaponLogicBase
{
    const long Buzz = 100;

    public override void DealDamage(SceneObject enemy, float damage)
    {
        // An object without an enemy component gets no damage and causes no vibration.
        if (enemy.GetAbove<IEnemyHero>() is not { } struck) return;
        struck.OnHitByPlayerWeapon(damage);
        MonoBehaviourBase.VibrationSystem?.Vibrate(Buzz);
    }
}

/// <summary>Hits each enemy it touches and plays an attack animation.</summary>
public class WeaponLogicAnimation : WeaponLogicHero
{
    const string State = "State";

    Animator? Animator => behaviour.Get<Animator>();

    public override void Init(ReferenceGetter weapon, WeaponSimpleMonoBase behaviour)
    {
        base.Init(weapon, behaviour);
        Animator?.Set(State, 0);
    }

    public override void OnColliderEnter(SceneObject collider)
    {
        Animator?.Trigger("attack");
        DealDamage(collider, Settings[SettingName.Damage].RandomValue());
        PlaySound();
    }

    public override void OnDeath()
    {
        Animator?.Set(State, -1);
        Animator?.Enabled = false;
    }
}

/// <summary>Behaviour of the sword. It also makes a full turn around the hero with each hit, with a second sound.</summary>
public class WeaponLogicSword : WeaponLogicAnimation
{
    const float SpinTime = 0.22f, FullTurn = -360;

    SceneObject? currentWeaponTracer;
    Routine? spin;

    public override void Init(ReferenceGetter weapon, WeaponSimpleMonoBase behaviour)
    {
        base.Init(weapon, behaviour);
        currentWeaponTracer = behaviour.Object.FindByName("Tracer");
    }

    public override void OnColliderEnter(SceneObject collider)
    {
        base.OnColliderEnter(collider);
        PlaySound();
        RotateSword();
    }

    public override void OnJump() => currentWeaponTracer?.Active = false;

    public void RotateSword()
    {
        // A hit during a turn still deals its damage but doesn't restart the turn.
        if (!spin.IsAlive() && behaviour.IsOn) spin = behaviour.StartRoutine(Spin());
    }

    IEnumerator<Wait> Spin()
    {
        currentWeaponTracer?.Active = true;
        // The share grows with elapsed time, whatever the frame rate: after 0.11 s it is 0.5, an
        // angle of -180.
        for (var share = 0f; share < 1; share += Clock.Delta / SpinTime)
        {
            Transform.LocalAngles = new(0, 0, FullTurn * share);
            yield return Wait.NextFrame;
        }
        currentWeaponTracer?.Active = false;
        // The loop ends before drawing a share of 1, so the rest position is set here.
        Transform.LocalRotation = Quaternion.Identity;
    }
}

public class WeaponLogicHammer : WeaponLogicAnimation;

public class WeaponLogicMace : WeaponLogicAnimation;

public class WeaponLogicSpear : WeaponLogicAnimation;
