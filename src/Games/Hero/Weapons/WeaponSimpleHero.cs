namespace Vrex.HERO;

/// <summary>A weapon in the hero's hand. Its behaviour depends on the type in its configuration.</summary>
public class WeaponSimpleHero : WeaponSimpleMonoBase, ITriggerListener
{
    /// <summary>Point from which projectiles start. Null for a default position.</summary>
    public Transform? projectilePoint;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Enemy) OnColliderEnter(other.Object);
    }

    protected override WeaponLogicBase? Init() => weaponRef.GetRef<ReferenceWeaponHero>()?.WeaponType switch
    {
        WeaponHeroType.Shield => new WeaponLogicShield(),
        WeaponHeroType.Bomb => new WeaponLogicBomb(),
        WeaponHeroType.Sword => new WeaponLogicSword(),
        WeaponHeroType.Hammer => new WeaponLogicHammer(),
        WeaponHeroType.Mace => new WeaponLogicMace(),
        WeaponHeroType.Spear => new WeaponLogicSpear(),
        WeaponHeroType.Bow => new WeaponLogicBow(projectilePoint),
        WeaponHeroType.Axe => new WeaponLogicAxe(projectilePoint),
        WeaponHeroType.Shakram => new WeaponLogicShakram(projectilePoint),
        WeaponHeroType.Knives => new WeaponLogicKnives(projectilePoint),
        WeaponHeroType.MagicStick => new WeaponLogicMagicStick(projectilePoint),
        WeaponHeroType.ThrowingSpear => new WeaponLogicThrowingSpear(projectilePoint),
        _ => null,
    };
}

/// <summary>Base class of weapon objects. Passes the hero's actions on to the weapon's behaviour.</summary>
public class WeaponSimpleMonoBase : MonoBehaviourBase
{
    public ReferenceGetter weaponRef = new();

    /// <summary>Sprite that shows the weapon's picture for its grade.</summary>
    public Sprite? look;

    public WeaponLogicBase? WeaponLogic
    {
        get
        {
            if (field != null) return field;
            field = Init();
            field?.Init(weaponRef, this);
            return field;
        }
    }

    public virtual void OnColliderEnter(SceneObject collider) => WeaponLogic?.OnColliderEnter(collider);
    public virtual void OnDeath() => WeaponLogic?.OnDeath();
    public virtual void OnHit() => WeaponLogic?.OnHit();
    public virtual void OnJump() => WeaponLogic?.OnJump();
    public virtual void OnMove() => WeaponLogic?.OnMove();

    protected virtual WeaponLogicBase? Init() => null;
}
