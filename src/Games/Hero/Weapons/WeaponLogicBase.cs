namespace Vrex.HERO;

/// <summary>Base class for the behaviour of weapons: what they do when the hero dashes, hops or dies, and when they touch an enemy.</summary>
public class WeaponLogicBase
{
    protected ReferenceGetter weapon = null!;
    protected WeaponSimpleMonoBase behaviour = null!;

    public Transform Transform => behaviour.Transform;

    protected ReferenceWeaponHero Record => weapon.GetRef<ReferenceWeaponHero>()!;
    protected Settings Settings => Record.GetSettings(GradeOf(Record));

    /// <summary>Returns the grade of a weapon in this run, or 0 if the hero doesn't have it.</summary>
    public static long GradeOf(ReferenceWeaponHero weapon) => PlayerData?.DataWeapons?.GetWeapon(weapon.Id)?.Grade ?? 0;

    public virtual void Init(ReferenceGetter weapon, WeaponSimpleMonoBase behaviour) => (this.weapon, this.behaviour) = (weapon, behaviour);
    public virtual void DealDamage(SceneObject enemy, float damage) { }

    /// <summary>Called when the weapon touches an enemy.</summary>
    public virtual void OnColliderEnter(SceneObject collider) { }

    /// <summary>Called when the hero dashes.</summary>
    public virtual void OnMove() { }

    /// <summary>Called when the hero hops.</summary>
    public virtual void OnJump() { }
    public virtual void OnDeath() { }
    public virtual void OnHit() { }

    protected void PlaySound() => Record.soundEvent?.Play(Transform.Position);
}

/// <summary>Behaviour of the shield. It does nothing itself; attackers check whether the hero holds one.</summary>
public class WeaponLogicShield : WeaponLogicBase;

/// <summary>Behaviour of the bomb. It does nothing itself; an enemy that the hero rams takes a bomb.</summary>
public class WeaponLogicBomb : WeaponLogicBase;
