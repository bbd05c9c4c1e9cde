using System.Runtime.CompilerServices;

namespace Vrex.HERO;

// An enemy's shield and axe, and the hero's bombs that stick to it.
public partial class Enemy
{
    /// <summary>Seconds after a big hop during which touching the ground doesn't raise the shield.</summary>
    const float ShieldPause = 0.1f;

    /// <summary>Largest swing in degrees that the axe takes back. A longer one is a full turn.</summary>
    const float AlmostRound = 354;

    const float EarShot = 13, BombDepth = 0.5f, BombThrow = 7;

    public SceneObject? shieldObject;

    /// <summary>Centre of the axe's rotation, and the trail that is visible during a swing.</summary>
    public SceneObject? weaponRotationObject, tracerAxe;

    /// <summary>Angle of a swing of the axe, in degrees.</summary>
    public long rotationMaxAngle = 360;

    /// <summary>Seconds that the axe takes to swing back. The swing forward takes half as long.</summary>
    public float secondsPerAtack = 0.5f;

    /// <summary>Rotation of the axe at rest, in degrees.</summary>
    public Vector3 startRotationState;

    /// <summary>Pictures of the hero's bombs on this enemy. Their number limits how many can stick to it at once.</summary>
    public SceneObject[] playerBomb = [];

    public Template? explosionFX;
    public SoundEventBase? enemyBombExplosionSound, axeSound, shieldSound;

    /// <summary>Shortest pause between two swings of the axe, in seconds.</summary>
    public float axeAD;

    /// <summary>Not used.</summary>
    public float attackDelay;

    /// <summary>Not used.</summary>
    public float attackLength;

    /// <summary>Not used.</summary>
    public float attackRadius;

    /// <summary>Value of <see cref="ShieldMovementDecrease"/>, which is not used.</summary>
    public float shieldMD;

    /// <summary>Value of <see cref="BombActivationDistance"/>, which is not used.</summary>
    public float bombAD;

    /// <summary>Value of <see cref="BombExplosionDelay"/>, which is not used.</summary>
    public float bombED;

    /// <summary>Value of <see cref="AxeAttackLength"/>, which is not used.</summary>
    public float axeAL;

    Routine? shieldDrop;
    float previousSpeedY;
    int activeBombNum;
    bool isAttacking, readyToAttack = true, bombGotten;

    public ReferenceWeaponsHero? Weapons => field ??= ExtensionsBase.GetRefs<ReferenceWeaponsHero>(ReferenceType.Weapons);
    public ReferenceWeaponHero? BombWeapon => field ??= Weapons?.GetWeapon(WeaponHeroType.Bomb);
    public bool ShieldIsActive { get; private set; }

    public bool IsAttacking { get => Owned(isAttacking, HasAxe); set => Change(ref isAttacking, value, HasAxe); }

    /// <summary>Shortest pause between two swings of the axe, in seconds. Logs an error for enemies without an axe.</summary>
    public float AxeAttackDelay { get => Owned(axeAD, HasAxe); set => Change(ref axeAD, value, HasAxe); }

    /// <summary>Not used. Logs an error for enemies without an axe.</summary>
    public float AxeAttackLength { get => Owned(axeAL, HasAxe); set => Change(ref axeAL, value, HasAxe); }

    /// <summary>Not used. Logs an error for enemies that are neither big nor a boss and have no shield.</summary>
    public float ShieldMovementDecrease { get => Owned(shieldMD, IsSturdy); set => Change(ref shieldMD, value, IsSturdy); }

    /// <summary>Not used. Logs an error for enemies without a bomb.</summary>
    public float BombActivationDistance { get => Owned(bombAD, IsBomber); set => Change(ref bombAD, value, IsBomber); }

    /// <summary>Not used. Logs an error for enemies without a bomb.</summary>
    public float BombExplosionDelay { get => Owned(bombED, IsBomber); set => Change(ref bombED, value, IsBomber); }

    bool HasAxe => Type is EnemyTypeHero.Axe or EnemyTypeHero.Boss1 or EnemyTypeHero.Boss2;
    bool IsSturdy => isBoss || Type is EnemyTypeHero.Big or EnemyTypeHero.Shielder;
    bool IsBomber => Type == EnemyTypeHero.Bomber;

    public void AxeAttack()
    {
        IsAttacking = true;
        if (isAttacking && weaponRotationObject is { } axe) StartRoutine(AxeRotation(axe.Transform));
    }

    /// <summary>Sticks one of the hero's bombs to this enemy and starts its fuse.</summary>
    public void GetBomb()
    {
        if (activeBombNum < playerBomb.Length && BombWeapon is { } weapon) StartRoutine(ExplosionController(weapon));
    }

    protected override void OnJumped(bool big)
    {
        if (Type != EnemyTypeHero.Shielder) return;
        if (big) shieldDrop = StartRoutine(DropShield());
        else ShowShield(true);
    }

    T Owned<T>(T value, bool isOwned, [CallerMemberName] string what = "") where T : struct
    {
        if (!isOwned) Log.Error($"An enemy of the kind {Type} has no {what}", this);
        return isOwned ? value : default;
    }

    void Change<T>(ref T kept, T value, bool isOwned, [CallerMemberName] string what = "") where T : struct
    {
        if (Owned(true, isOwned, what)) kept = value;
    }

    void RaiseShield()
    {
        if (Type == EnemyTypeHero.Shielder && !shieldDrop.IsAlive()) ShowShield(true);
    }

    IEnumerator<Wait> DropShield()
    {
        yield return Wait.FrameEnd;
        ShowShield(false);
        yield return Wait.Seconds(ShieldPause);
    }

    void ShowShield(bool up)
    {
        ShieldIsActive = up;
        shieldObject?.Active = up;
    }

    void SwingAtTheTop()
    {
        var speed = Body?.Velocity.Y ?? 0;
        if (previousSpeedY > 0 && speed <= 0 && readyToAttack) AxeAttack();
        previousSpeedY = speed;
    }

    /// <summary>Swings the axe once. Its trigger is active only on the way down. A hero already inside an active trigger would not be noticed.</summary>
    IEnumerator<Wait> AxeRotation(Transform axe)
    {
        var edge = axe.Object.Get<Collider2D>();
        readyToAttack = false;
        tracerAxe?.Active = true;
        if (IsHeroWithin(EarShot)) axeSound?.Play(Transform.Position);
        edge?.Enabled = true;
        yield return Wait.Until(StartRoutine(Turn(axe, 0, rotationMaxAngle, secondsPerAtack / 2)));
        edge?.Enabled = false;
        isAttacking = false;

        var comesBack = rotationMaxAngle <= AlmostRound;
        if (comesBack) yield return Wait.Seconds(secondsPerAtack / 2);
        tracerAxe?.Active = false;
        if (comesBack) yield return Wait.Until(StartRoutine(Turn(axe, rotationMaxAngle, 0, secondsPerAtack)));
        axe.LocalAngles = startRotationState;
        yield return Wait.Seconds(axeAD);
        readyToAttack = true;
    }

    IEnumerator<Wait> Turn(Transform axe, float from, float to, float seconds)
    {
        var steps = Math.Max(1, (int)(seconds / Clock.PhysicsStep));
        for (var step = 1; step <= steps; step++)
        {
            axe.LocalAngles = startRotationState + Vector3.UnitZ * float.Lerp(from, to, (float)step / steps);
            yield return Wait.PhysicsStep;
        }
    }

    void GetBombVisually()
    {
        var bomb = playerBomb[activeBombNum];
        activeBombNum++;
        bomb?.Transform.LocalPosition = bomb.Transform.LocalPosition with { Z = enemySpriteRenderer.Transform.LocalPosition.Z - BombDepth };
        bomb?.Active = true;
    }

    IEnumerator<Wait> ExplosionController(ReferenceWeaponHero weapon)
    {
        GetBombVisually();
        yield return Wait.Seconds(SettingsOf(weapon)[SettingName.ExplosionDelay].current);
        Explode(SettingsOf(weapon));
    }

    static Settings SettingsOf(ReferenceWeaponHero weapon) => weapon.GetSettings(WeaponLogicBase.GradeOf(weapon));

    void Explode(Settings bomb)
    {
        var radius = bomb[SettingName.ExplosionRadius].current;
        var damage = bomb[SettingName.Damage];
        HideBombs();
        Explosion.Show(explosionFX, Transform.Position);
        enemyBombExplosionSound?.Play(PlayerData?.TransformPlayer.Position);
        foreach (var enemy in Explosion.FindInRadius<Enemy>(this, radius))
        {
            Explosion.KnockBack(enemy, this, BombThrow);
            enemy.GetDamage(damage.RandomValue());
        }
        GetDamage(damage.RandomValue());
        foreach (var other in Explosion.FindInRadius<EnemyBomb>(this, radius))
        {
            Explosion.KnockBack(other, this, BombThrow);
            other.CallExplode(0);
        }
    }

    void HideBombs()
    {
        foreach (var bomb in playerBomb) bomb?.Active = false;
        activeBombNum = 0;
    }
}
