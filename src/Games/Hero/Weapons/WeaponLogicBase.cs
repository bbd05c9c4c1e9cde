namespace Vrex.HERO;

/// <summary>What a weapon does when the hero dashes, hops or dies, and when it touches an enemy.</summary>
public class WeaponLogicBase
{
    protected ReferenceGetter weapon = null!;
    protected WeaponSimpleMonoBase behaviour = null!;

    public Transform Transform => behaviour.Transform;

    protected ReferenceWeaponHero Record => weapon.GetRef<ReferenceWeaponHero>()!;
    protected Settings Settings => Record.GetSettings(GradeOf(Record));

    /// <summary>The grade to which the hero has brought it in this run.</summary>
    public static long GradeOf(ReferenceWeaponHero weapon) => PlayerData?.DataWeapons?.GetWeapon(weapon.Id)?.Grade ?? 0;

    public virtual void Init(ReferenceGetter weapon, WeaponSimpleMonoBase behaviour) => (this.weapon, this.behaviour) = (weapon, behaviour);
    public virtual void DealDamage(SceneObject enemy, float damage) { }
    public virtual void OnColliderEnter(SceneObject collider) { }
    public virtual void OnMove() { }
    public virtual void OnJump() { }
    public virtual void OnDeath() { }
    public virtual void OnHit() { }

    protected void PlaySound() => Record.soundEvent?.Play(Transform.Position);
}

/// <summary>It works by being held: whoever strikes the hero asks for it.</summary>
public class WeaponLogicShield : WeaponLogicBase;

/// <summary>It works by being held: an enemy who is rammed takes one.</summary>
public class WeaponLogicBomb : WeaponLogicBase;
