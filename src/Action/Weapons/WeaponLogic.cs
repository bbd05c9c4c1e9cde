namespace Vrex;

/// <summary>Base of all weapon types: rate of fire, magazine, reload and aim. A derived class adds the shot itself.</summary>
public abstract class WeaponLogic : Sender, IWeapon, ITeam
{
    /// <summary>A setting whose <c>max</c> is no higher than this counts as missing.</summary>
    public const float Unset = 0.1f;

    /// <summary>
    /// <c>ShakyTime</c>: seconds after a shot during which the next one strays. <c>MostSpread</c>: largest spread for each
    /// unit of the <c>Radius</c> setting.
    /// </summary>
    const float ShakyTime = 0.5f, MostSpread = 0.05f;

    protected Settings settings = new();
    protected Transform? target;

    /// <summary>Muzzles, which fire in turn.</summary>
    protected Transform[] points = [];
    protected LayerMask mask;
    protected HitType hit;

    /// <summary>Id of the projectile that the weapon fires; -1 if it fires none.</summary>
    protected int shellId = -1;

    readonly List<IWeaponAction> actions = [];
    object?[] ammoMessage = [];
    double useTime = -1;

    public override string Description { get => "[Weapon]"; set { } }

    /// <summary>Network id of the player credited with the hits; -1 if there is none.</summary>
    public int PerformerId { get; set; } = -1;
    public int Team { get; set; }
    public IInventory? Inventory { get; private set; }

    /// <summary>The unit that carries the weapon. Its own shots never hit it.</summary>
    public IUnitController? Holder { get; set; }

    /// <summary>Whether the player's weapon aims where the camera looks.</summary>
    public bool FollowsView { get; set; } = true;

    /// <summary>Index of the muzzle that fired last.</summary>
    public int CurrentPoint { get; private set; }

    /// <summary>The muzzle that fired last.</summary>
    public Transform Point => points[CurrentPoint];

    /// <summary>Whether the weapon is reloading. Setting this to false ends the reload without adding shots.</summary>
    public bool Cooldown
    {
        get;
        set
        {
            field = value;
            if (!value) MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);
        }
    }

    /// <summary>Whether shots are taken from a magazine. If not, the weapon never runs out.</summary>
    public bool HasMagazine { get; private set; }

    /// <summary>Whether the weapon can fire now: it isn't reloading, and enough time has passed since the last shot.</summary>
    public bool CanUse => !Cooldown && Clock.Time - useTime > Interval;

    /// <summary>Whether a shot would have any effect. If not, none is spent.</summary>
    public virtual bool IsPrepared => true;

    /// <summary>Whether a reload can succeed: the weapon has a magazine, a reload time and ammunition in reserve.</summary>
    public bool CanReload => HasMagazine && settings.ValueOf(SettingName.Cooldown) >= 0 && HasReserve;

    /// <summary>
    /// The point that the weapon aims at: where the camera looks for the player's weapon, otherwise the target, or straight
    /// ahead without one.
    /// </summary>
    public Vector3 AimingPoint => View?.PointFromCamera ?? target.AliveOrNull()?.Position ?? Point.Position + Point.Forward * (Scope - 1);

    /// <summary>Random offset to the direction of a shot that quickly follows another. Zero if the last shot was long enough ago.</summary>
    public Vector3 Dispersion => GameRandom.PointInSphere() * Math.Clamp(ShakyTime - (float)(Clock.Time - useTime), 0, MostSpread) * settings.ValueOf(SettingName.Radius);

    /// <summary>The main camera, if the weapon aims with it; otherwise null.</summary>
    protected IMainCamera? View => FollowsView && Holder is { IsMine: true } ? MonoBehaviourBase.MainCamera : null;

    /// <summary>Range of the weapon in metres.</summary>
    protected float Scope => settings.ValueOf(SettingName.Scope);

    /// <summary>Whether there is ammunition for a reload. A weapon without a reserve setting never runs out of it.</summary>
    bool HasReserve => settings[SettingName.Ammunition] is { max: <= Unset } or { current: >= 1 };

    /// <summary>Seconds between two shots; infinite for a weapon without a rate of fire.</summary>
    double Interval => 60.0 / settings.ValueOf(SettingName.RPM);

    /// <summary>Creates the logic of a weapon type.</summary>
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

    /// <summary>
    /// Sets everything that the logic needs from outside. A weapon whose magazine is empty when its settings are first passed
    /// counts as one without a magazine, and never runs out.
    /// </summary>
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

    /// <summary>Subscribes the services that show hits and create projectiles.</summary>
    public void Subscribe()
    {
        AddSubscriber(MonoBehaviourBase.Effects);
        if (shellId >= 0) AddSubscriber(Shells.Instance);
        SendAmmo();
    }

    public void SetTarget(Transform? target) => this.target = target;

    /// <summary>Fires a shot without checking whether the weapon is ready.</summary>
    public void Use()
    {
        foreach (var action in actions) action.Execute();
        Event(Message.UpdateAmmo);
    }

    /// <summary>Starts the wait for the next shot now.</summary>
    public void UpdateTimer() => useTime = Clock.Time;

    /// <summary>Does what the trigger does before the shot, such as showing the arc of a grenade.</summary>
    public virtual void Prepare() { }

    /// <summary>Removes what <see cref="Prepare"/> shows.</summary>
    public virtual void CancelPrepare() { }

    /// <summary>Fires the shot itself. The base class only goes on to the next muzzle.</summary>
    public virtual void Perform() => NextPoint();

    /// <summary>Goes on to the next muzzle.</summary>
    public void NextPoint() => CurrentPoint = (CurrentPoint + 1) % points.Length;

    /// <summary>Takes a shot from the magazine, and reloads after the last one.</summary>
    public void ChangeCage()
    {
        if (--settings[SettingName.Cage].current <= 0) new WeaponReload(this).Execute();
        SendAmmo();
    }

    /// <summary>Starts a reload. If the reload time is negative, the weapon stays empty until it is refreshed.</summary>
    public void Reload()
    {
        Cooldown = true;
        Event(Message.AnimationRequest, AnimationType.Reload, true);
        if (settings.ValueOf(SettingName.Cooldown) is >= 0 and var time) MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, ReloadTimer(time));
        Event(Message.SoundRequest, EffectTarget.Reloading);
    }

    /// <summary>Sends the settings, which hold the ammunition, to all subscribers.</summary>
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

    /// <summary>
    /// Starts the wait for the next shot. If the shot was due within this frame, the wait counts from that moment.
    /// Otherwise the rate of a held trigger would depend on the frame rate.
    /// </summary>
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

/// <summary>A weapon with a limited rate of fire.</summary>
public interface IWeapon
{
    void Use();

    /// <summary>Starts the wait for the next shot now.</summary>
    void UpdateTimer();
}

/// <summary>One step of firing a shot.</summary>
public interface IWeaponAction
{
    void Execute();
}

/// <summary>How a weapon reaches its target: with a blow, a ray, a projectile, a thrown arc, or by placing a turret.</summary>
public enum WeaponType { Melee = 0, Ray = 1, Shell = 2, Grenader = 3, Spawner = 4 }
