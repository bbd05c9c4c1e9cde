namespace Vrex.HERO;

/// <summary>A weapon in flight that the hero has thrown. Flies straight for a moment and hurts enemies in its way.</summary>
public class ThrowingWeapon : MonoBehaviourBase, ITriggerListener
{
    const float UsualLifeTime = 0.27f, StuckDepth = 0.3f;

    /// <summary>Whether the weapon sticks to the first enemy, if it could have hit more than one.</summary>
    public bool stick;

    /// <summary>Sprite of the weapon. Its picture depends on the weapon's grade.</summary>
    public Sprite? look;

    public SceneObject? Tracer { get; set; }

    Routine? lifetime;
    float damage, penetrationRate;

    public void Initialize(ReferenceWeaponHero weapon)
    {
        var grade = WeaponLogicBase.GradeOf(weapon);
        var settings = weapon.GetSettings(grade);
        damage = settings.ValueOf(SettingName.Damage);
        penetrationRate = settings.ValueOf(SettingName.PenetrationRate);
        if (look?.Picture is { } plain) look.Picture = weapon.LoadPicture(plain.Name, grade) ?? plain;

        var body = Get<Body2D>()!;
        body.AngularVelocity = settings[SettingName.RotationSpeed].RandomValue();
        body.Velocity = new(settings.ValueOf(SettingName.FlySpeed) + (PlayerData?.Get<Body2D>()?.Velocity.X ?? 0), 0);
        lifetime = StartRoutine(Destroyer(settings[SettingName.LifeTime] is { max: not 0 } life ? life.RandomValue() : UsualLifeTime));
    }

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag != Tags.Enemy || Object.IsBeingDestroyed) return;
        DealDamage(other.Object, damage);
        UpdatePenetrations();
        if (stick && !Object.IsBeingDestroyed) StickToEnemy(other.Object);
    }

    public void DealDamage(SceneObject enemy, float amount) => enemy.GetAbove<IEnemyHero>()?.OnHitByThrowingWeapon(amount);

    public void UpdatePenetrations()
    {
        if (--penetrationRate <= 0) Object.Destroy();
    }

    public IEnumerator<Wait> Destroyer(float length)
    {
        yield return Wait.Seconds(length);
        Object.Destroy();
    }

    public void StickToEnemy(SceneObject enemy)
    {
        lifetime?.Stop();
        Tracer?.Active = false;
        Get<Body2D>()!.Enabled = Get<Collider2D>()!.Enabled = false;
        Transform.Position += StuckDepth * Vector3.UnitZ;
        Transform.SetParent(enemy.Transform);
    }
}
