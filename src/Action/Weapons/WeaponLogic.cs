namespace Vrex;

/// <summary>What all kinds of weapon share: the rate, the magazine, the reload and the aim. A kind adds the shot itself.</summary>
public abstract class WeaponLogic : Sender, IWeapon, ITeam
{
    /// <summary>A value with no higher <c>max</c> counts as one that the weapon does not have.</summary>
    public const float Unset = 0.1f;

    /// <summary>Seconds after a shot in which the next one strays, and by how much at most for each unit of <c>Radius</c>.</summary>
    const float ShakyTime = 0.5f, MostSpread = 0.05f;

    protected Settings settings = new();
    protected Transform? target;
    protected Transform[] points = [];
    protected LayerMask mask;
    protected HitType hit;
    protected int shellId = -1;

    readonly List<IWeaponAction> actions = [];
    object?[] ammoMessage = [];
    double useTime = -1;

    public override string Description { get => "[Weapon]"; set { } }
    public int PerformerId { get; set; } = -1;
    public int Team { get; set; }
    public IInventory? Inventory { get; private set; }

    /// <summary>The unit that carries it, which it never hits.</summary>
    public IUnitController? Holder { get; set; }

    public bool FollowsView { get; set; } = true;

    /// <summary>The number of the muzzle that fired last.</summary>
    public int CurrentPoint { get; private set; }
    public Transform Point => points[CurrentPoint];

    /// <summary>It is being reloaded. Switching this off ends that without adding shots.</summary>
    public bool Cooldown
    {
        get;
        set
        {
            field = value;
            if (!value) MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);
        }
    }

    public bool HasMagazine { get; private set; }
    public bool CanUse => !Cooldown && Clock.Time - useTime > Interval;

    /// <summary>Whether a shot would do anything. One that would not is not spent.</summary>
    public virtual bool IsPrepared => true;

    /// <summary>Whether a reload could ever end.</summary>
    public bool CanReload => HasMagazine && settings.ValueOf(SettingName.Cooldown) >= 0 && HasReserve;

    /// <summary>The player's weapon aims where the camera does; any other at its target, or else straight ahead.</summary>
    public Vector3 AimingPoint => View?.PointFromCamera ?? target.AliveOrNull()?.Position ?? Point.Position + Point.Forward * (Scope - 1);

    /// <summary>What is added to the direction of a shot that follows another quickly.</summary>
    public Vector3 Dispersion => GameRandom.PointInSphere() * Math.Clamp(ShakyTime - (float)(Clock.Time - useTime), 0, MostSpread) * settings.ValueOf(SettingName.Radius);

    /// <summary>The main camera, if it is the player's weapon.</summary>
    protected IMainCamera? View => FollowsView && Holder is { IsMine: true } ? MonoBehaviourBase.MainCamera : null;
    protected float Scope => settings.ValueOf(SettingName.Scope);

    bool HasReserve => settings[SettingName.Ammunition] is { max: <= Unset } or { current: >= 1 };

    /// <summary>Endless for a weapon without a rate.</summary>
    double Interval => 60.0 / settings.ValueOf(SettingName.RPM);

    public static WeaponLogic Create(int performerId, WeaponType type, Transform[] points, Settings settings, LayerMask mask, HitType hit, int shellId, IInventory? inventory)
    {
        WeaponLogic logic = type switch
        {
            WeaponType.Melee => new MeleeWeapon(),
            WeaponType.Shell => new ShellWeapon(),
            WeaponType.Grenader => new GrenadeLauncher(),
            WeaponType.Spawner => new SpawnerWeapon(),
            _ => new RayWeapon(),
        };
        logic.Init(performerId, points, settings, mask, hit, shellId, inventory);
        return logic;
    }

    /// <summary>Shots are counted only if the magazine holds some when these settings are first seen.</summary>
    public void Init(int performerId, Transform[] points, Settings settings, LayerMask mask, HitType hit, int shellId, IInventory? inventory)
    {
        HasMagazine = settings.ValueOf(SettingName.Cage) > 0 || (HasMagazine && settings == this.settings);
        PerformerId = performerId;
        this.points = points;
        this.settings = settings;
        this.mask = mask;
        this.hit = hit;
        this.shellId = shellId;
        Inventory = inventory;
        CurrentPoint %= points.Length;
        actions.Clear();
        actions.AddRange(new WeaponUse(this), new WeaponUpdateTimer(this));
        if (HasMagazine) actions.Add(new WeaponChangeCage(this));
    }

    /// <summary>Lets the services that show hits and make shells hear of its shots.</summary>
    public void Subscribe()
    {
        AddSubscriber(MonoBehaviourBase.Effects);
        if (shellId >= 0) AddSubscriber(Shells.Instance);
        SendAmmo();
    }

    public void SetTarget(Transform? target) => this.target = target;

    public void Use()
    {
        foreach (var action in actions) action.Execute();
        Event(Message.UpdateAmmo);
    }

    public void UpdateTimer() => useTime = Clock.Time;

    /// <summary>What the trigger does before the shot.</summary>
    public virtual void Prepare() { }

    /// <summary>Takes back what <see cref="Prepare"/> shows.</summary>
    public virtual void CancelPrepare() { }

    public virtual void Perform() => NextPoint();

    public void NextPoint() => CurrentPoint = (CurrentPoint + 1) % points.Length;

    public void ChangeCage()
    {
        if (--settings[SettingName.Cage].current <= 0) new WeaponReload(this).Execute();
        SendAmmo();
    }

    /// <summary>With a negative reload time it stays empty until it is refreshed.</summary>
    public void Reload()
    {
        Cooldown = true;
        Event(Message.AnimationRequest, AnimationType.Reload, true);
        if (settings.ValueOf(SettingName.Cooldown) is >= 0 and var time) MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, ReloadTimer(time));
        Event(Message.SoundRequest, EffectTarget.Reloading);
    }

    public void SendAmmo() => Event(Message.UpdateAmmo, ammoMessage is [var told] && told == settings ? ammoMessage : ammoMessage = [settings]);

    IEnumerator<Wait> ReloadTimer(float time)
    {
        while (!HasReserve) yield return Wait.NextFrame;
        var (cage, reserve) = (settings[SettingName.Cage], settings[SettingName.Ammunition]);
        var count = (int)(cage.max - cage.current);
        if (reserve.max > Unset) count = (int)Math.Min(reserve.current, count);
        yield return Wait.Seconds(time);
        reserve.Plus(-count);
        cage.Plus(count);
        Cooldown = false;
        SendAmmo();
    }

    sealed class WeaponUse(WeaponLogic logic) : IWeaponAction
    {
        public void Execute() => logic.Perform();
    }

    /// <summary>A shot that fell due within this frame counts from then, or a held trigger's rate would depend on the display.</summary>
    sealed class WeaponUpdateTimer(WeaponLogic logic) : IWeaponAction
    {
        public void Execute()
        {
            var due = logic.useTime + logic.Interval;
            logic.useTime = due <= Clock.Time && Clock.Time - due <= Clock.Delta ? due : Clock.Time;
        }
    }

    sealed class WeaponChangeCage(WeaponLogic logic) : IWeaponAction
    {
        public void Execute() => logic.ChangeCage();
    }

    sealed class WeaponReload(WeaponLogic logic) : IWeaponAction
    {
        public void Execute() => logic.Reload();
    }
}

/// <summary>Fires shots at a rate.</summary>
public interface IWeapon
{
    void Use();

    /// <summary>The wait for the next shot begins now.</summary>
    void UpdateTimer();
}

/// <summary>One step of a shot.</summary>
public interface IWeaponAction
{
    void Execute();
}

/// <summary>How a weapon reaches its target.</summary>
public enum WeaponType { Melee = 0, Ray = 1, Shell = 2, Grenader = 3, Spawner = 4 }
