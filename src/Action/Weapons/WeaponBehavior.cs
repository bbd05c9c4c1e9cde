namespace Vrex;

/// <summary>A weapon in the scene. It turns button presses into shots of its <see cref="WeaponLogic"/>, and plays their sounds, effects and recoil.</summary>
public class WeaponBehavior : SenderBehaviour, IWeaponBehaviour
{
    const string Muzzle = "use_point";

    /// <summary>Shots per minute at which the view recoils with a power of 1. Slower weapons kick harder.</summary>
    const float UsualRate = 250;

    /// <summary>Limits of the power with which the view recoils.</summary>
    const float LeastRecoil = 0.75f, MostRecoil = 3;

    /// <summary>How the weapon reaches its target, such as with a ray or a projectile.</summary>
    public WeaponType type = WeaponType.Ray;

    /// <summary>Key that fires the weapon.</summary>
    public ButtonKey keyShoot = ButtonKey.Fire1;

    /// <summary>What the key must do to fire. Anything else that the key does prepares the shot.</summary>
    public ButtonMode mode = ButtonMode.Press;

    /// <summary>Kind of hit. It selects the effect that is shown where a shot hits.</summary>
    public HitType hit = HitType.Bullet;

    /// <summary>Muzzles, which fire in turn. By default the child objects named "use_point", or else the weapon itself.</summary>
    public Transform[] Points { get; set; } = [];

    /// <summary>Layers that the weapon can hit. By default those of the level and of living units.</summary>
    public LayerMask mask;

    /// <summary>Id of the projectile that the weapon fires; -1 if it fires none.</summary>
    public int shellId = -1;

    /// <summary>Whether the player's weapon aims where the camera looks. If not, it aims at its target or straight ahead, as a turret does.</summary>
    public bool followsView = true;

    /// <summary>Slot of the player's profile from which the weapon takes its settings and model. None keeps those of the content file.</summary>
    public WeaponSlot slot;

    /// <summary>Place where the model of the profile's weapon is shown.</summary>
    public WeaponPoint? modelPoint;

    /// <summary>Whether the weapon may fire without a press while the player zooms in.</summary>
    public bool autoShotEnabled = true;

    /// <summary>Seconds that the zoomed view must rest on an enemy player before the weapon fires automatically.</summary>
    public Clamper autoShotTime = new(0, 1, 1);

    WeaponLogic? weapon;
    IInventory? inventory;
    IHitPointsSystem? holderHealth;
    int? performerId, team;
    object?[]? timerMessage, flashMessage;

    /// <summary>Whether the weapon fires automatically now, since the player zooms in.</summary>
    public bool AutoShot { get; set; }
    public IWeaponData? WeaponData { get; set; }
    public ISettingsContainer SettingsContainer => field ??= Get<ISettingsContainer>() ?? Object.Add<SettingsContainer>();
    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>
    /// Rules of the weapon: rate of fire, magazine, reload and aim. Replaced only if the weapon's type changes, so that a
    /// reload goes on. A new one takes over the subscribers.
    /// </summary>
    public WeaponLogic Weapon
    {
        get => weapon ?? MakeLogic();
        set
        {
            weapon?.Cooldown = false;
            foreach (var subscriber in weapon?.Subscribers ?? [this]) value.AddSubscriber(subscriber);
            weapon = value;
            weapon.Subscribe();
        }
    }

    /// <summary>Network id of the player credited with the hits. By default the holder's; -1 if there is no holder.</summary>
    public int PerformerId
    {
        get => performerId ?? (Player is { } player ? player.Sync?.ViewID ?? player.PlayerID : -1);
        set
        {
            performerId = value;
            Weapon.PerformerId = value;
        }
    }

    /// <summary>Team for which the weapon fights. By default the holder's.</summary>
    public int Team
    {
        get => team ?? Player?.TeamID ?? Holder?.Team ?? 0;
        set
        {
            team = value;
            Weapon.Team = value;
        }
    }

    /// <summary>The unit that carries the weapon; null if nobody does.</summary>
    public IUnitController? Holder => Object.GetAbove<IUnitController>();

    /// <summary>Whether the weapon has a key of its own, so that it is used without being drawn.</summary>
    public bool IsSidearm => keyShoot != ButtonKey.Fire1;

    INetPlayer? Player => Holder?.Transform.Object.Get<INetPlayer>();
    bool IsMine => Holder is { IsMine: true };

    /// <summary>Whether the weapon can be used now: its object is active and its holder isn't dead.</summary>
    bool IsAtHand => Object.ActiveInScene && holderHealth.AliveOrNull() is not { IsDead: true };

    /// <summary>Sets the type of weapon and of hit. The logic is only replaced if the type has changed.</summary>
    public void Init(WeaponType type, HitType hit, IInventory? inventory)
    {
        var sameKind = type == this.type;
        this.type = type;
        this.hit = hit;
        this.inventory = inventory;
        if (weapon == null || !sameKind) MakeLogic();
        else Connect();
    }

    /// <summary>Fires a shot if the weapon is ready.</summary>
    /// <returns>Whether a shot was fired.</returns>
    public bool Use()
    {
        if (!Weapon.CanUse || !Weapon.IsPrepared) return false;
        UseByNet();
        return true;
    }

    /// <summary>Fires without checking whether the weapon is ready, for shots that another participant has decided.</summary>
    public void UseByNet()
    {
        FollowHolder();
        Weapon.Use();
    }

    /// <summary>Does what the trigger does before the shot, such as showing the arc of a grenade.</summary>
    public void Prepare()
    {
        if (!Weapon.CanUse) return;
        FollowHolder();
        Weapon.Prepare();
        Event(Message.WeaponPrepared);
    }

    /// <summary>Fills the magazine and ends a reload. A weapon without a magazine still never runs out.</summary>
    public void Refresh()
    {
        if (Weapon.HasMagazine) SettingsContainer.GetSetting(SettingName.Cage).Refresh();
        Weapon.Cooldown = false;
        Weapon.SendAmmo();
    }

    /// <summary>Fills the magazine and the reserve.</summary>
    public void Restock()
    {
        if (Weapon.HasMagazine) SettingsContainer.GetSetting(SettingName.Ammunition).Refresh();
        Refresh();
    }

    /// <summary>Resets everything that the weapon took over from its holder. Called when the weapon is dropped.</summary>
    public void ClearHolder()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
        performerId = null;
        team = null;
        AutoShot = false;
        Weapon.SetTarget(null);
        Weapon.CancelPrepare();
        FollowHolder();
    }

    public void SetParent(Transform? parent, bool worldPositionStays) => Transform.SetParent(parent, worldPositionStays);
    public void SetActive(bool active) => Object.Active = active;
    public void AddSubscriberToWeapon(ISubscriber subscriber) => Weapon.AddSubscriber(subscriber);

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button: ButtonProcess(parameters); break;
            case Message.Targetting: Weapon.SetTarget(parameters.Get<Transform>(0)); break;
            case Message.UpdateAmmo: SendMagazine(); break;
            case Message.ImpactApplied: Weapon.SendAmmo(); break;
            case Message.Zoom when autoShotEnabled && !IsSidearm: AutoShot = parameters.Get<bool>(0); break;
            // The hands hold another weapon while a sidearm reloads.
            case Message.AnimationRequest when !IsSidearm: Event(message, parameters); break;
            case Message.SoundRequest when Object.ActiveInScene: Get<ISoundSettings>()?.Play(parameters.Get<EffectTarget>(0), Transform.Position); break;
            case Message.Destroy when !IsAtHand: ReleaseTrigger(); break;
            case Message.Respawn when holderHealth != null: Restock(); break;
        }
    }

    /// <summary>Handles a button of the player: fires, prepares a shot or reloads.</summary>
    public void ButtonProcess(object?[] parameters)
    {
        var (key, how) = (parameters.Get<ButtonKey>(0), parameters.Get<ButtonMode>(0));
        if (!IsAtHand) return;
        if (key == keyShoot)
        {
            Event(Message.Button, parameters);
            if (how == ButtonMode.Lost) Weapon.CancelPrepare();
            else if (how != mode) Prepare();
            else if (Use()) ShowShot();
        }
        if (key == ButtonKey.Reload && how == ButtonMode.Down && Weapon.CanReload) Weapon.Reload();
    }

    /// <summary>Shows the ammunition on the screen, if this is the weapon in the player's hand.</summary>
    public void SendMagazine()
    {
        if (!IsMine || IsSidearm || !Object.ActiveInScene) return;
        var settings = SettingsContainer.GetSettings();
        SendToUI(Message.ParameterChanged, SettingName.Cage, settings.ValueOf(SettingName.Cage), settings.ValueOf(SettingName.Ammunition));
    }

    protected override void OnCreated()
    {
        if (slot == WeaponSlot.None || ActionServices.Profile is not { } profile) return;
        if (ActionServices.Entities?.GetWeaponByID(profile.GetWeaponIdInSlot(slot)) is not { } entity) return;
        SettingsContainer.SetSettings(entity.Settings);
        modelPoint?.InstantiateModel(entity);
    }

    protected override void OnEnabled() => Weapon.UpdateTimer();

    protected override void OnFirstFrame()
    {
        this.AddSubscriberFromChildren<IAnimatorSubscriber>(this);
        this.AddSubscriberFromChildren<IEffectSettings>(this);
        Connect();
    }

    protected override void OnPhysics()
    {
        if (!AutoShot || !Weapon.CanUse || !IsAtHand || MainCamera is not { } camera) return;
        var rests = RestsOnRemotePlayer(camera.PointFromCamera);
        if (rests) autoShotTime.current -= Clock.PhysicsStep;
        else autoShotTime.Refresh();
        if (rests && autoShotTime.current <= 0) ButtonProcess([keyShoot, mode]);
        else SendToUI(Message.AutoShotTimer, timerMessage ??= [autoShotTime]);
    }

    protected override void OnDisabled()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        ReleaseTrigger();
    }

    protected override void OnDestroyed()
    {
        weapon?.Cooldown = false;
        Object.GetAbove<WeaponSwitcher>()?.RemoveDestroyed(this);
    }

    protected override void OnMissingSubscriber() => Log.Warning("Subscriber is null!!!", this);

    WeaponLogic MakeLogic()
    {
        FindMuzzlesAndMask();
        Weapon = WeaponLogic.Create(PerformerId, type, Points, SettingsContainer.GetSettings(), mask, hit, shellId, inventory);
        FollowHolder();
        return Weapon;
    }

    /// <summary>Passes settings, muzzles and holder on to the logic. Any of them may have appeared after the logic was created.</summary>
    void Connect()
    {
        FindMuzzlesAndMask();
        Weapon.Init(PerformerId, Points, SettingsContainer.GetSettings(), mask, hit, shellId, inventory);
        FollowHolder();
        Weapon.Subscribe();
    }

    /// <summary>Finds the muzzles and sets the default mask. A weapon without a muzzle fires from its own position.</summary>
    void FindMuzzlesAndMask()
    {
        if (mask == LayerMask.None) mask = UnitLayers.Shootable;
        if (Points.Length > 0 && Points[0] != Transform) return;
        Points = Transform.FindRecursivelyArray(Muzzle) is [_, ..] found ? [.. found] : [Transform];
    }

    /// <summary>Takes over the id, team and health of the unit that carries the weapon now.</summary>
    void FollowHolder()
    {
        var holder = Holder;
        Weapon.Holder = holder;
        Weapon.PerformerId = PerformerId;
        Weapon.Team = Team;
        Weapon.FollowsView = followsView;
        var health = holder?.Transform.Object.Get<IHitPointsSystem>();
        if (health == holderHealth) return;
        holderHealth?.RemoveSubscriber(this);
        (holderHealth = health)?.AddSubscriber(this);
    }

    void ShowShot()
    {
        var muzzle = Weapon.Point;
        Get<ISoundSettings>()?.Play(EffectTarget.Shot, muzzle.Position);
        Event(Message.EffectRequest, flashMessage is [_, var last] && last == muzzle ? flashMessage : flashMessage = [EffectTarget.Shot, muzzle]);
        Event(Message.WeaponUsed);
        if (!IsMine) return;
        var power = Math.Clamp(UsualRate / SettingsContainer.GetSetting(SettingName.RPM).current, LeastRecoil, MostRecoil);
        ExtensionsBase.Reaction(StaticType.MainCamera, Message.Recoil, power);
    }

    bool RestsOnRemotePlayer(Vector3 aim)
    {
        var from = Points[0].Position;
        var scope = SettingsContainer.GetSetting(SettingName.Scope).current;
        return LineOfFire.Cast(new(from, aim - from), scope, mask, Holder?.Transform, out var found)
            && Layers.NameOf(found.Collider.Object.Layer) == UnitLayers.RemotePlayer
            && LineOfFire.OwnerOf(found.Collider)?.TeamController?.Team != Team;
    }

    /// <summary>
    /// Tells the logic and the subscribers that the trigger is released. The weapon doesn't hear the key any more once it
    /// is hidden or its holder is dead.
    /// </summary>
    void ReleaseTrigger()
    {
        weapon?.CancelPrepare();
        Event(Message.Button, keyShoot, ButtonMode.Lost);
    }
}

/// <summary>A weapon in the scene, as its unit and the screens use it.</summary>
public interface IWeaponBehaviour : ISender, ISubscriber, ITeam
{
    /// <summary>Record of the weapon's type; null if there is none.</summary>
    IWeaponData? WeaponData { get; set; }
    ISettingsContainer SettingsContainer { get; }

    /// <summary>Network id of the player credited with the hits.</summary>
    int PerformerId { get; set; }

    void SetParent(Transform? parent, bool worldPositionStays);

    /// <summary>Subscribes a receiver to messages about the weapon's shots, hits and ammunition.</summary>
    void AddSubscriberToWeapon(ISubscriber subscriber);

    /// <summary>Fills the magazine and ends a reload.</summary>
    void Refresh();
    void SetActive(bool active);
}
