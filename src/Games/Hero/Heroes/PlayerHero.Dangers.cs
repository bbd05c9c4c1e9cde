namespace Vrex.HERO;

// The hero's collisions, and how he dies.
public partial class PlayerHero : IContactListener, ITriggerListener
{
    const float DeadWeight = 10, FastestTumble = 1440, SlowestTumble = 360, HardBlow = 10, SoftBlow = 5;

    /// <summary>Speed in metres per second at which the hero climbs over an edge. Without it he would hop beside the edge, with nothing under him.</summary>
    const float ClimbSpeed = 2;

    /// <summary>Metres from the hero's middle to his toes. If the ground touches him only there, he climbs onto it.</summary>
    const float Toes = 0.6f;

    /// <summary>Seconds after a death until the hero falls through the ground, and from then until he stops.</summary>
    const float LyingTime = 1, FallingTime = 2;

    static readonly List<VibroPattern> deathRattle = [new(500, 4), new(300, 4), new(100, 4)];

    /// <summary>Seconds for which the hero is invulnerable after being revived.</summary>
    public long respawnUndieTime = 5;
    public ParticleEmitter? deathEffect, undieEffect, undieEndEffect;

    Routine? freeze;

    /// <summary>X position of the edge that the hero climbs over; null if he doesn't climb.</summary>
    float? climbGoal;

    public bool IsDead { get; private set; }
    public Picture? HeroDeathSprite { get; private set; }
    public Action? OnPlayerDeath { get; set; }

    /// <summary>Remaining seconds of invulnerability.</summary>
    public long TimeToUndie { get; private set; }

    bool IsSafe => TimeToUndie > 0 || isRescued || IsDead;

    public void OnContact(in Contact contact)
    {
        if (contact.Normal.Y > 0 && !IsDead) landingEffect?.Play();
        OnContactStays(contact);
    }

    /// <summary>Reacts to ground, walls and enemies. A slanted contact counts neither as a wall nor as ground.</summary>
    public void OnContactStays(in Contact contact)
    {
        if (contact.Mine != playerCollider || Suffers(contact.Other.Object)) return;
        var tag = contact.Other.Object.Tag;
        var normal = contact.Normal;
        var isGround = tag is Tags.Island or Tags.Tower or Tags.FallingBricks;
        if (isGround || tag is Tags.Enemy or Tags.Chest) SetPowerTo100();
        if (isGround) TouchGround(contact);
        if (tag == Tags.Enemy) VibrationSystem?.Vibrate(ShortBuzz);
        if (tag != Tags.Enemy || normal is { X: 0, Y: > 0 }) StartJumping();
    }

    /// <summary>Reacts to hazards. The body also reports the weapon's triggers, which are ignored since they may reach into a mill.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (mine == playerCollider) Suffers(other.Object);
    }

    public void OnHitEnemyInFront(bool isBomber)
    {
        Bounce(isBomber ? BomberRecoil : Recoil);
        Sound("hit");
        CameraController?.Shake(isDeath: false);
    }

    public void OnHitChestInFront() => Bounce(Recoil);

    public void OnEnemyDidLandedOnHead()
    {
        if (IsFirstStage) PutBack();
        else if (!IsSafe) Fall(DeathType.Splash, -HardBlow, spin: 0);
    }

    public void OnEnemyDidHitWithAxe()
    {
        if (IsFirstStage) PutBack();
        else if (!IsSafe && !IsShielded()) Fall(DeathType.EnemyHit, -SoftBlow, RandomBetween(SlowestTumble, FastestTumble));
    }

    public void OnHitByBombExplosion()
    {
        if (!IsSafe) Fall(DeathType.Bang, SoftBlow, RandomBetween(-FastestTumble, FastestTumble));
    }

    public void OnHitByMill()
    {
        if (!IsSafe) Fall(DeathType.HitMill, -HardBlow, RandomBetween(-FastestTumble, FastestTumble));
    }

    public void InitializeBattleData() => IsDead = false;

    public void Die(bool withShaker, DeathType type)
    {
        if (IsDead || isRescued) return;
        Trace($"dies: {type}");
        StopRoutines();
        currentWeaponLogic?.OnDeath();
        EnableInput(false);
        DropWeapon(type);
        IsDead = true;
        playerRigidbody.GravityScale = DeadWeight;
        LookDead(type);
        ShowDeath(withShaker);
        Report(type);
        freeze = StartRoutine(Freeze());
        SendToUI(Message.PlayerDie);
    }

    /// <summary>Applies the effect of a hazard. Returns false if the object is none.</summary>
    bool Suffers(SceneObject other)
    {
        switch (other.Tag)
        {
            case Tags.DeathZone when IsFirstStage || isRescued: PutBack(); return true;
            case Tags.DeathZone: Die(withShaker: false, DeathType.Fly); return true;
            case Tags.Mill when !IsShielded(): OnHitByMill(); return true;
            default: return other.Tag == Tags.Mill;
        }
    }

    /// <summary>Whether a shield protects the hero from a blow. The shield is lost.</summary>
    bool IsShielded()
    {
        if (CurrentBonus != WeaponHeroType.Shield) return false;
        DropShield();
        return true;
    }

    /// <summary>Lets the hero run up a wall at the end of a dash, and climb over an edge that he only just touches.</summary>
    void TouchGround(in Contact contact)
    {
        if (contact.Normal.Y > 0) Footing = Transform.Position.Y;
        if (movingForvard && contact.Normal is { X: < 0, Y: 0 })
        {
            Jump(jumpSettings.jumpForce);
            movingForvard = false;
        }
        if (movingForvard || !canJump || contact.Normal.Y < 0 || contact.Point.X <= Transform.Position.X + Toes) return;
        climbGoal = contact.Point.X;
        Velocity = Velocity with { X = ClimbSpeed };
    }

    void PutBack()
    {
        if (IsDead) return;
        SetCheckPointPosition();
        PlayHideEffect();
        Sound("respawn");
    }

    void Fall(DeathType type, float speed, float spin)
    {
        Velocity = new(0, speed);
        playerRigidbody.HasFixedRotation = spin == 0;
        playerRigidbody.AngularVelocity = spin;
        Die(withShaker: true, type);
    }

    void LookDead(DeathType type)
    {
        Squash(0);
        if (type == DeathType.None || currentUnit?.Reference is not { } record) return;
        if (type is DeathType.Fly or DeathType.Bang) PlayerSkin.Picture = record.LoadPicture("dead_fly");
        else Wear(record.LoadPicture("dead_splash"), record.splashedColliderSize, record.splashedColliderOffset);
        HeroDeathSprite = PlayerSkin.Picture;
    }

    void ShowDeath(bool withShaker)
    {
        HideTrails();
        undieEffect?.Object.Active = false;
        VibrationSystem?.Vibrate(deathRattle);
        HeroServices.LevelController?.SpawnBlood(Transform.Position);
        if (OnPlayerDeath != null) deathEffect?.Object.Active = true;
        OnPlayerDeath.InvokeSafely();
        if (withShaker) CameraController?.Shake(isDeath: true);
        CameraController?.OnPlayerDeath();
        Sound("death");
    }

    void Report(DeathType type)
    {
        Analytics?.SendEvent("player_death", new()
        {
            ["death_type"] = type.ToString(),
            ["points"] = Battle.Score,
            ["unit"] = currentUnit?.ReferenceId,
            ["orientation"] = Display.IsWide ? "Landscape" : "Portrait",
            ["enemy_kills"] = Battle.EnemyKillsLong,
            ["got_coins"] = Battle.CoinsGotLong,
        });
        Battle.EnemyKillsLong = 0;
        Battle.CoinsGotLong = 0;
    }

    IEnumerator<Wait> Freeze()
    {
        yield return Wait.Seconds(LyingTime);
        playerCollider.Enabled = false;
        yield return Wait.Seconds(FallingTime);
        HoldStill();
    }

    /// <summary>Makes the hero invulnerable for some seconds.</summary>
    public IEnumerator<Wait> UndieTimer(long time)
    {
        undieEffect?.Object.Active = true;
        for (TimeToUndie = time; TimeToUndie > 0; TimeToUndie--) yield return Wait.Seconds(1);
        undieEffect?.Object.Active = false;
        undieEndEffect?.Play();
        Sound("undieEnd");
    }
}

public enum DeathType { None = -1, Splash = 0, Fly = 1, Bang = 2, HitMill = 3, EnemyHit = 4 }
