namespace Vrex.HERO;

/// <summary>The hero that the player controls. This file lets him appear, respawn and leave; the other files hold his movement, collisions and weapons.</summary>
public partial class PlayerHero : StaticBehaviour, IPlayerHero
{
    const float ArrivalTime = 0.5f, PuffTime = 0.35f, PuffBelow = 0.85f, PuffScale = 4, VictoryPause = 1;
    const long ShortBuzz = 100;

    /// <summary>Whether the hero's actions are logged.</summary>
    public bool debug;

    public Body2D playerRigidbody = null!;
    public Collider2D playerCollider = null!;
    public Sprite PlayerSkin { get; set; } = null!;

    /// <summary>Trail that every hero has, visible while the hero is.</summary>
    public SceneObject? trailLog;

    /// <summary>Id of the effect when the hero disappears; -1 for none.</summary>
    public int showSkinEffectId = -1;
    public SoundEventsContainerMono? soundsContainer;

    Routine? battleStart, hideRoutine;

    public override StaticType StaticType => StaticType.PlayerData;
    public override string Description { get => $"[Player] {Object.Name}"; set { } }

    public Transform TransformPlayer => Transform;
    public StageController? StageController { get; set; }

    /// <summary>Position at which the hero respawns: the start of the stage or a flag. On the first stage it is the last flag he touched, later the one after it.</summary>
    public Vector3 LastRespawnPosition { get; set; }

    /// <summary>Whether this is the first stage. There the hero is moved back instead of dying.</summary>
    static bool IsFirstStage => Stages.CurrentStage == 0;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ToBattle: ToBattle(); break;
            case Message.BossDie: WalkTo(parameters.Get<Vector3>(0)); break;
            case Message.Result: Victory(); break;
            case Message.Reload: Initialize(); break;
            case Message.ToHangar: ToHangar(); break;
            case Message.SetPage when parameters.Get<Page>(0) is Page.Main or Page.Base: Park(); break;
            case Message.SetWeapon: FindWeapon(parameters.Get<List<long>>(0) ?? []); break;
            case Message.ItemClick when parameters.Get<DataWeaponHero>(0) is { } weapon: TakeInHand(weapon); break;
            case Message.Reward when parameters.Get<ReferenceLootBox>(0) is { } box: PayOut(box, parameters); break;
        }
    }

    /// <summary>Resets the hero to full power and hides him until a run begins.</summary>
    public void Initialize()
    {
        Trace("is made ready");
        StopRoutines();
        DeactivateCurrentBonus();
        InitializeBattleData();
        isRescued = false;
        isCutscene = false;
        movingForvard = false;
        previousVelocityY = 0;
        TimeToUndie = 0;
        undieEffect?.Object.Active = false;
        SetPowerTo100();
        OnChangeSkin();
        if (currentUnit?.Reference is { } record) Wear(record.LoadPicture(), record.normalColliderSize, record.normalColliderOffset);
        Squash(0);
        if (!Battle.AfterRespawn) ResetWeapons();
        OnChangeWeapons();
        playerRigidbody.HasFixedRotation = true;
        playerRigidbody.AngularVelocity = 0;
        Transform.LocalRotation = Quaternion.Identity;
        SetPhysicsData();
        Vanish();
    }

    public void OnStart() => Initialize();

    public void Respawn() => Initialize();

    public void Revive()
    {
        Initialize();
        StartRoutine(UndieTimer(respawnUndieTime));
    }

    /// <summary>Stops the hero. He neither falls nor collides until <see cref="CanMove"/> is set to true.</summary>
    public void HoldStill()
    {
        playerRigidbody.Velocity = Vector2.Zero;
        playerRigidbody.Enabled = false;
    }

    public void PutAt(Vector3 place)
    {
        Transform.Position = place with { Z = 0 };
        playerRigidbody.Velocity = Vector2.Zero;
        previousVelocityY = 0;
        Footing = place.Y;
        currentTrail?.Get<DashTrail>()?.Clear();
    }

    public void SetCheckPoint(StageCheckPoint checkPoint)
    {
        if (IsDead) return;
        Battle.AfterRespawn = false;
        LastRespawnPosition = checkPoint.Position;
    }

    public void SetCheckPointPosition() => PutAt(LastRespawnPosition);

    public void SetStartPointPosition() => PutAt(StageController?.StartCheckPoint?.Position ?? Transform.Position);

    /// <summary>Starts a run at once, without camera movement and appearance effect.</summary>
    public void StartFastBattle()
    {
        TakeHisPlace();
        ShowHero();
    }

    public IEnumerator<Wait> StartBattle()
    {
        TakeHisPlace();
        yield return Wait.Until(CameraController?.CameraMove(Transform.Position, ArrivalTime, CameraSystemHero.SameSize, offset: true));
        Puff(show: true);
    }

    /// <summary>Makes the hero appear. He hops from then on, and the player can control him.</summary>
    public void ShowHero()
    {
        Trace("appears");
        EnableInput(true);
        playerRigidbody.HasFixedRotation = true;
        StartJumping();
        ShowTrails(true);
        EnableVisual(true);
    }

    public void EnableVisual(bool value)
    {
        PlayerSkin.Enabled = value;
        bonusSpriteRenderer.Enabled = value && currentWeaponLogic == null;
        currentWeaponLogic?.Object.Active = value;
        lightGO?.Active = value;
    }

    public void HideTrails() => ShowTrails(false);

    public void PlayHideEffect()
    {
        Effects?.Play(showSkinEffectId, Transform.Position - PuffBelow * Vector3.UnitY, Quaternion.Identity)?.LocalScale = new(PuffScale);
        deathEffect?.Object.Active = false;
    }

    /// <summary>Takes the hero from the end of a won stage to the menu.</summary>
    public void Victory() => StartRoutine(GoHome());

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Initialize();
        Heroes.OnChangedCollection += OnChangeSkin;
    }

    void ToBattle()
    {
        if (!Battle.AfterRespawn)
        {
            ResetWeapons();
            LastRespawnPosition = StageController?.StartCheckPoint?.Position ?? Transform.Position;
        }
        Vanish();
        if (IsFirstStage) StartFastBattle();
        else battleStart = StartRoutine(StartBattle());
    }

    void TakeHisPlace()
    {
        SetCheckPointPosition();
        hasFirstMove = false;
    }

    void Park()
    {
        Vanish();
        DeactivateCurrentBonus();
    }

    void ToHangar()
    {
        ResetWeapons();
        Battle.SessionSpawnedCoins = 0;
        Battle.Score = 0;
        hasFirstMove = false;
        deathEffect?.Object.Active = false;
    }

    /// <summary>Hides the hero at once and cancels everything that would show him again.</summary>
    void Vanish()
    {
        battleStart?.Stop();
        hideRoutine?.Stop();
        deathEffect?.Object.Active = false;
        HideTrails();
        EnableVisual(false);
        EnableInput(false);
        HoldStill();
    }

    Routine Puff(bool show)
    {
        hideRoutine?.Stop();
        Sound("respawn");
        return hideRoutine = StartRoutine(SwitchHero(show));
    }

    /// <summary>Shows or hides the hero in the middle of a puff of smoke.</summary>
    IEnumerator<Wait> SwitchHero(bool show)
    {
        HideTrails();
        PlayHideEffect();
        EnableInput(false);
        yield return Wait.Seconds(PuffTime);
        if (show) ShowHero();
        else EnableVisual(false);
        yield return Wait.Seconds(PuffTime);
    }

    IEnumerator<Wait> GoHome()
    {
        VibrationSystem?.Vibrate(ShortBuzz);
        yield return Wait.Seconds(VictoryPause);
        yield return Wait.Until(Puff(show: false));
        HoldStill();
        CameraCanMove = false;
        HeroServices.LevelController?.MoveMenuToEnd(nextLevel: true);
        HeroServices.LevelController?.MoveHeroToMenu();
        yield return Wait.Until(CameraController?.CameraMove(Transform.Position, ArrivalTime, CameraController.CalculatedOrtographicSize, offset: false));
        SendToUI(Message.Reload);
    }

    void ShowTrails(bool show)
    {
        currentTrail?.Active = show;
        trailLog?.Active = show;
    }

    void Wear(Picture? picture, Vector2 box, Vector2 middle)
    {
        PlayerSkin.Picture = picture;
        playerCollider.Size = box;
        playerCollider.Centre = middle;
    }

    void Sound(string name) => soundsContainer?.Play(name, Transform.Position);

    void Trace(string what)
    {
        if (debug) Log.Info($"The hero {what}", this);
    }
}

/// <summary>The hero as enemies, objects and windows see him.</summary>
public interface IPlayerHero : IStatic
{
    Transform TransformPlayer { get; }

    /// <summary>Picture of the hero at his last death, or null.</summary>
    Picture? HeroDeathSprite { get; }

    bool IsDead { get; }

    /// <summary>Whether the camera may follow the hero. True from his first dash on.</summary>
    bool CameraCanMove { get; set; }

    /// <summary>Called when the hero dies. His death effect plays only if somebody listens.</summary>
    Action? OnPlayerDeath { get; set; }

    Sprite PlayerSkin { get; }

    /// <summary>Kind of the weapon in the hero's hand.</summary>
    WeaponHeroType CurrentBonus { get; }

    DataWeaponsHero? DataWeapons { get; }

    /// <summary>Lets the shield fall. It loses one grade.</summary>
    void DropShield();

    /// <summary>Hits an enemy that touches the hero with the weapon in his hand.</summary>
    void OnBonusCollidedEnemy(SceneObject enemy);

    /// <summary>Kills the hero, unless a shield or invulnerability protects him.</summary>
    void OnEnemyDidHitWithAxe();
    void OnHitChestInFront();
    void OnHitEnemyInFront(bool isBomber);
    void OnEnemyDidLandedOnHead();
    void OnHitByBombExplosion();

    /// <summary>Puts a weapon in the hero's hand.</summary>
    /// <param name="fromStart">Whether to save the weapon as the last one used.</param>
    void ApplyBonus(WeaponHeroType bonusType, bool fromStart);

    /// <summary>Dashes forward, if the hero has enough power. Called for each tap.</summary>
    void PerformMovement();

    T? Get<T>() where T : class;
    void DropCurrentWeapon();

    /// <summary>Revives the hero after an ad. For a while only falling into the clouds can kill him.</summary>
    void Revive();
}
