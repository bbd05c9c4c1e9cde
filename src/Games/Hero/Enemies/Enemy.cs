namespace Vrex.HERO;

/// <summary>
/// A cross vegetable that hops on the spot. It flattens the hero when it comes down on him; his ram only shoves it.
/// Its shield, its axe and the bombs that he sticks to it stand in the file beside this one.
/// </summary>
public partial class Enemy : HoppingCharacter, IEnemyHero, IContactListener, ITriggerListener
{
    /// <summary>The speed that a ram gives.</summary>
    const float Shove = 22, ShieldShove = 26.4f, BomberShove = 4.4f;

    const float MillBlow = 10, CoinChance = 0.33f, FlashTime = 0.06f, ItemTime = 8;
    const int FastestItemSpin = 700, GloatingPercent = 50, PunchedPercent = 50, DyingPercent = 15;

    static readonly Vector2 lastBlow = new(0.5f, 3);

    public bool isBoss;
    public Clamper HP = new();
    public float jumpForceSmall = 5.5f;

    /// <summary>At 1 a ram gives it half the speed, at 2 a third.</summary>
    public float playerMovementDecrease;

    public Sprite enemySpriteRenderer = null!;
    public Picture? deathSplashSprite, deathFlySprite;

    /// <summary>Lights its picture up for a moment when it is hurt.</summary>
    public Sprite? flash;

    /// <summary>Plays at a ram and at a wound.</summary>
    public ParticleEmitter? hitEffect;

    /// <summary>It may squash with the picture. At half health it flies off, with that impulse.</summary>
    public SceneObject? bossDroppedItem;

    public Vector2 dropForce = new(4, 4);
    public SoundEventBase? smallOrcDeathSound, bigOrcDeathSound, itemDropSound, millSound;

    /// <summary>Degrees a second with which it tumbles after its last blow.</summary>
    public Clamper angVelocityByPlayerWeapon = new(-1440, -1440, -360), angVelocityByThrowingWeapon = new(-1440, -1440, -360);

    public Clamper angVelocityByMill = new(-1440, -1440, 1440), angVelocityByDeathZone = new(-1760, -1760, 1760);

    /// <summary>Seconds until its remains begin to fade, and for which they fade.</summary>
    public float startDeathTime = 1, deathTime = 1;

    bool initialized, itemDropped;

    public Enemy() => jumpForce = 18;

    public EnemyTypeHero Type { get; set; }
    public bool IsDead { get; private set; }
    public Transform TransformEmemy => Transform;
    public Body2D? EnemyRigidbody => Body;

    protected override Sprite? Skin => enemySpriteRenderer;
    protected override float SmallJumpForce => jumpForceSmall;
    protected override bool CanShowEmotion => PlayerData is { IsDead: false };

    public void AskForEmotion(EnemyEmotionTypeHero type, int posibilityPercent) => ShowEmotion((int)type, posibilityPercent);

    public void OnContact(in Contact contact)
    {
        if (IsDead || contact.Other.Object.Tag != Tags.Player) OnContactStays(contact);
        else if (contact.IsLanding()) LandOnHero();
        else if (contact.IsRam()) OnHitByPlayer(isBomber: Type == EnemyTypeHero.Bomber);
    }

    public void OnContactStays(in Contact contact)
    {
        if (IsDead) return;
        if (contact.Other.Object.Tag is Tags.Island or Tags.Bomb or Tags.FallingBricks or Tags.Chest) Land();
        else if (contact.Other.Object.Tag == Tags.DeathZone) Die(byDeathZone: false);
    }

    /// <summary>Its body also hears the trigger of its axe, which may well reach into a mill.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (mine != Box) return;
        if (other.Object.Tag == Tags.DeathZone) FallIntoTheClouds();
        else if (other.Object.Tag == Tags.Mill) OnHitByMill();
    }

    public void OnHitByPlayerWeapon(float damage) => TakeBlow(damage, angVelocityByPlayerWeapon);

    public void OnHitByThrowingWeapon(float damage) => TakeBlow(damage, angVelocityByThrowingWeapon);

    public void GetDamage(float damage)
    {
        HeroServices.LevelController?.SpawnBlood(Transform.Position);
        ApplyDamageToSelf(damage);
    }

    public void ApplyDamageToSelf(float damage)
    {
        HP.current -= damage;
        if (bossDroppedItem != null && !itemDropped && HP.current <= HP.max / 2) StartRoutine(DropItem(bossDroppedItem));
        var wasAlive = !IsDead;
        if (HP.current <= 0) Succumb();
        if (wasAlive) ShowWound();
    }

    /// <summary>The shove of a ram.</summary>
    public void ApplyForceFromPlayer()
    {
        var shove = PlayerData?.CurrentBonus == WeaponHeroType.Shield ? ShieldShove : IsBomber ? BomberShove : Shove;
        Body?.Velocity = Body.Velocity with { X = shove / (1 + playerMovementDecrease) };
    }

    public void Kill() => Die(byDeathZone: true);

    protected override void OnEnabled()
    {
        if (!initialized) Initialize();
        foreach (var stuck in Object.GetAllBelow<ThrowingWeapon>(evenInactive: true)) stuck.Object.Destroy();
    }

    protected override void OnPhysics()
    {
        if (HasAxe && !IsDead) SwingAtTheTop();
        base.OnPhysics();
    }

    protected override void OnPlayerKilledMate(float deathPosition)
    {
        if (!IsDead) base.OnPlayerKilledMate(deathPosition);
    }

    void Initialize()
    {
        initialized = true;
        IsDead = false;
        HideBombs();
        weaponRotationObject?.Active = true;
        ResetJumping();
    }

    void Land()
    {
        RaiseShield();
        StartJumping();
    }

    void LandOnHero()
    {
        AskForEmotion(EnemyEmotionTypeHero.PlayerDeath, GloatingPercent);
        PlayerData?.OnEnemyDidLandedOnHead();
        StartJumping();
    }

    void OnHitByPlayer(bool isBomber)
    {
        var held = PlayerData?.CurrentBonus;
        AskForEmotion(EnemyEmotionTypeHero.BigPunched, PunchedPercent);
        ApplyForceFromPlayer();
        PlayerData?.OnHitEnemyInFront(isBomber);
        HeroServices.LevelController?.SpawnSlobber(Transform.Position);
        hitEffect?.Play();
        bombGotten = held == WeaponHeroType.Bomb && !bombGotten;
        if (bombGotten) GetBomb();
    }

    void TakeBlow(float damage, Clamper spin)
    {
        if (ShieldIsActive)
        {
            if (!IsDead) shieldSound?.Play(Transform.Position);
            return;
        }
        if (HP.current == 1 && Body is { } body) Tumble(body.Velocity + lastBlow, spin);
        GetDamage(damage);
    }

    void Succumb()
    {
        Battle.EnemyKillsLong++;
        Die(byDeathZone: false);
    }

    /// <summary>The picture is laid over itself as light. That keeps its own time, since death ends all routines here.</summary>
    void ShowWound()
    {
        hitEffect?.Play();
        flash?.Picture = enemySpriteRenderer.Picture;
        flash?.After(FlashTime, () => flash.Picture = null);
    }

    void FallIntoTheClouds()
    {
        Tumble(Vector2.Zero, angVelocityByDeathZone);
        Die(byDeathZone: true);
    }

    void OnHitByMill()
    {
        if (Body == null) return;
        if (!IsDead) millSound?.Play(Transform.Position);
        Tumble(new(0, -MillBlow), angVelocityByMill);
        Die(byDeathZone: false);
    }

    void Tumble(Vector2 velocity, Clamper spin)
    {
        if (Body is { } body)
        {
            body.Upright = false;
            body.AngularVelocity = spin.RandomValue();
            body.Velocity = velocity;
        }
    }

    /// <summary>It stays in the stage, and so goes with that, even if its owner dies before its time is up.</summary>
    IEnumerator<Wait> DropItem(SceneObject item)
    {
        itemDropped = true;
        item.Transform.SetParent(Transform.Parent);
        item.Transform.LocalScale = Vector3.One;
        item.Find("Tracer")?.Active = false;
        item.Get<Collider2D>()?.Enabled = true;
        var body = item.GetOrAdd<Body2D>();
        body.Kind = BodyKind2D.Dynamic;
        body.Upright = false;
        body.AngularVelocity = GameRandom.Source.Next(-FastestItemSpin, FastestItemSpin);
        body.ApplyImpulse(dropForce);
        itemDropSound?.Play(Transform.Position);
        yield return Wait.Seconds(ItemTime);
        item.Active = false;
    }

    void Die(bool byDeathZone)
    {
        if (IsDead) return;
        Battle.OnPlayerKilledSomebody?.Invoke(Transform.Position.X);
        IsDead = true;
        Box!.Trigger = true;
        enemySpriteRenderer.Picture = (byDeathZone ? deathFlySprite : deathSplashSprite) ?? enemySpriteRenderer.Picture;
        HeroServices.LevelController?.SpawnCollectedCoins(Transform.Position, Battle.GameSettings.CoinsFromEnemy, CoinChance, enemy: true);
        StopRoutines();
        StartRoutine(Fade());
        AskForEmotion(EnemyEmotionTypeHero.EnemyDeath, DyingPercent);
        Battle.AddDeath();
        (Type == EnemyTypeHero.Big ? bigOrcDeathSound : smallOrcDeathSound)?.Play();
    }

    /// <summary>With all that it holds.</summary>
    IEnumerator<Wait> Fade()
    {
        yield return Wait.Seconds(startDeathTime);
        var remains = Object.GetAllBelow<Sprite>();
        for (var opacity = 1f; opacity > 0; opacity -= Clock.Delta / deathTime)
        {
            foreach (var part in remains) part.Color = Color.White.Fade(opacity);
            yield return Wait.NextFrame;
        }
        Object.Destroy();
    }
}

/// <summary>An enemy, as weapons, bombs and flags know him.</summary>
public interface IEnemyHero
{
    EnemyTypeHero Type { get; }

    /// <summary>His axe is on its way forward. Only those who have one may be asked.</summary>
    bool IsAttacking { get; set; }

    bool IsDead { get; }
    Transform TransformEmemy { get; }

    void AskForEmotion(EnemyEmotionTypeHero type, int posibilityPercent);

    /// <summary>No shield keeps this off.</summary>
    void GetDamage(float damage);

    T? Get<T>() where T : class;
    void Kill();
    void OnHitByPlayerWeapon(float damage);
    void OnHitByThrowingWeapon(float damage);
}

public enum EnemyTypeHero
{
    None = 0, Bomber = 1, Big = 2, Shielder = 3, Simple = 4, Sword = 5, Axe = 6, Boss1 = 7, Boss2 = 8, Boss3 = 9, Boss4 = 10, Boss5 = 11,
    Bomb = 12, Helmet = 13, BigJaw = 14, Zinger = 15, KinHelmet = 16, Spear = 17, Kamikaze = 18, Mace = 19,
}

public enum EnemyEmotionTypeHero { PlayerDeath = 0, EnemyDeath = 1, NearDeath = 2, PlayerApproaching = 3, BigPunched = 4 }
