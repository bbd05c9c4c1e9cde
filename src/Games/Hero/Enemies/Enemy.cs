namespace Vrex.HERO;

/// <summary>Enemy that hops on the spot. It kills the hero by landing on him; if he rams it, it is only pushed back.</summary>
public partial class Enemy : HoppingCharacter, IEnemyHero, IContactListener, ITriggerListener
{
    /// <summary>Speed in metres per second of an enemy after the hero has dashed into it.</summary>
    const float Shove = 22;

    /// <summary>Speed in metres per second of an enemy after the hero has dashed into it with a shield.</summary>
    const float ShieldShove = 26.4f;

    /// <summary>Speed in metres per second of an enemy with a bomb after the hero has dashed into it without a shield.</summary>
    const float BomberShove = 4.4f;

    const float MillBlow = 10, CoinChance = 0.33f, FlashTime = 0.06f, ItemTime = 8;
    const int FastestItemSpin = 700, GloatingPercent = 50, PunchedPercent = 50, DyingPercent = 15;

    static readonly Vector2 lastBlow = new(0.5f, 3);

    public bool isBoss;
    public Clamper HP = new();

    /// <summary>Upward speed that a small hop adds, in metres per second.</summary>
    public float jumpForceSmall = 5.5f;

    /// <summary>Resistance to the hero's push. At 1 the enemy gets half the speed, at 2 a third.</summary>
    public float playerMovementDecrease;

    public Sprite enemySpriteRenderer = null!;

    /// <summary>Pictures of a dead enemy: usual, and after it fell into the clouds or touched a flag.</summary>
    public Picture? deathSplashSprite, deathFlySprite;

    /// <summary>Sprite that lights up the enemy for a moment when it is hurt.</summary>
    public Sprite? flash;

    /// <summary>Particles when the enemy is rammed or hurt.</summary>
    public ParticleEmitter? hitEffect;

    /// <summary>Item that a boss loses at half health.</summary>
    public SceneObject? bossDroppedItem;

    /// <summary>Impulse with which a boss's item flies off.</summary>
    public Vector2 dropForce = new(4, 4);
    public SoundEventBase? smallOrcDeathSound, bigOrcDeathSound, itemDropSound, millSound;

    /// <summary>Range of the spin in degrees per second after the last blow, by its cause.</summary>
    public Clamper angVelocityByPlayerWeapon = new(-1440, -1440, -360), angVelocityByThrowingWeapon = new(-1440, -1440, -360);

    /// <summary>Range of the spin in degrees per second after touching a mill or falling into the clouds.</summary>
    public Clamper angVelocityByMill = new(-1440, -1440, 1440), angVelocityByDeathZone = new(-1760, -1760, 1760);

    /// <summary>Seconds until the dead enemy starts to fade, and duration of the fade.</summary>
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

    /// <summary>Reacts to hazards. The body also reports the axe's trigger, which is ignored since it may reach into a mill.</summary>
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

    /// <summary>Reduces the enemy's health. Unlike <see cref="GetDamage"/>, it shows no blood.</summary>
    public void ApplyDamageToSelf(float damage)
    {
        HP.current -= damage;
        if (bossDroppedItem != null && !itemDropped && HP.current <= HP.max / 2) StartRoutine(DropItem(bossDroppedItem));
        var wasAlive = !IsDead;
        if (HP.current <= 0) Succumb();
        if (wasAlive) ShowWound();
    }

    /// <summary>Pushes the enemy away after the hero has rammed it.</summary>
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

    /// <summary>Lights up the enemy for a moment. The flash runs its own timer, because death stops all routines of the enemy.</summary>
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
            body.HasFixedRotation = false;
            body.AngularVelocity = spin.RandomValue();
            body.Velocity = velocity;
        }
    }

    /// <summary>Lets a boss's item fall off. It moves to the stage, so that it is removed with the stage if the boss dies first.</summary>
    IEnumerator<Wait> DropItem(SceneObject item)
    {
        itemDropped = true;
        item.Transform.SetParent(Transform.Parent);
        item.Transform.LocalScale = Vector3.One;
        item.Find("Tracer")?.Active = false;
        item.Get<Collider2D>()?.Enabled = true;
        var body = item.GetOrAdd<Body2D>();
        body.Kind = BodyKind2D.Dynamic;
        body.HasFixedRotation = false;
        body.AngularVelocity = GameRandom.Generator.Next(-FastestItemSpin, FastestItemSpin);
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

    /// <summary>Fades out the dead enemy with everything attached to it, and destroys it.</summary>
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

/// <summary>Enemy as weapons, bombs and flags see it.</summary>
public interface IEnemyHero
{
    EnemyTypeHero Type { get; }

    /// <summary>Whether the axe is swinging forward. Logs an error for enemies without an axe.</summary>
    bool IsAttacking { get; set; }

    bool IsDead { get; }
    Transform TransformEmemy { get; }

    /// <summary>Shows a symbol for an emotion above the enemy, with a chance in percent.</summary>
    void AskForEmotion(EnemyEmotionTypeHero type, int posibilityPercent);

    /// <summary>Hurts the enemy. A shield doesn't protect from this.</summary>
    void GetDamage(float damage);

    T? Get<T>() where T : class;
    void Kill();

    /// <summary>Hurts the enemy with the weapon in the hero's hands, unless a shield is raised.</summary>
    void OnHitByPlayerWeapon(float damage);

    /// <summary>Hurts the enemy with a thrown weapon, unless a shield is raised.</summary>
    void OnHitByThrowingWeapon(float damage);
}

public enum EnemyTypeHero
{
    None = 0, Bomber = 1, Big = 2, Shielder = 3, Simple = 4, Sword = 5, Axe = 6, Boss1 = 7, Boss2 = 8, Boss3 = 9, Boss4 = 10, Boss5 = 11,
    Bomb = 12, Helmet = 13, BigJaw = 14, Zinger = 15, KinHelmet = 16, Spear = 17, Kamikaze = 18, Mace = 19,
}

public enum EnemyEmotionTypeHero { PlayerDeath = 0, EnemyDeath = 1, NearDeath = 2, PlayerApproaching = 3, BigPunched = 4 }
