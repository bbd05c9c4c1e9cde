namespace Vrex;

/// <summary>A weapon in the scene: it turns buttons into shots of its <see cref="WeaponLogic"/>, and lets them be seen, heard and felt.</summary>
public class WeaponBehavior : SenderBehaviour, IWeaponBehaviour
{
    const string Muzzle = "use_point";

    /// <summary>The rate at which the view recoils with a power of 1; slower weapons kick harder.</summary>
    const float UsualRate = 250, LeastRecoil = 0.75f, MostRecoil = 3;

    public WeaponType type = WeaponType.Ray;
    public ButtonKey keyShoot = ButtonKey.Fire1;

    /// <summary>What the key must do to fire. Whatever else it does prepares the shot.</summary>
    public ButtonMode mode = ButtonMode.Press;
    public HitType hit = HitType.Bullet;

    /// <summary>The muzzles, which fire in turn: the objects named "use_point", unless told.</summary>
    public Transform[] Points { get; set; } = [];

    /// <summary>What it can hit: the level and the living, unless told.</summary>
    public LayerMask mask;
    public int shellId = -1;

    /// <summary>Without this even the player's goes for its target, or straight ahead: for turrets under a camera that does not aim.</summary>
    public bool followsView = true;

    /// <summary>With a slot, it is the weapon that the player's profile has there.</summary>
    public WeaponSlot slot;

    /// <summary>Where the model of that weapon is shown.</summary>
    public WeaponPoint? modelPoint;
    public bool autoShotEnabled = true;

    /// <summary>Seconds for which the zoomed view must rest on a remote player before the weapon fires by itself.</summary>
    public Clamper autoShotTime = new(0, 1, 1);

    WeaponLogic? weapon;
    IInventory? inventory;
    IHitPointsSystem? holderHealth;
    int? performerId, team;
    object?[]? timerMessage, flashMessage;

    public bool AutoShot { get; set; }
    public IWeaponData? WeaponData { get; set; }
    public ISettingsContainer SettingsContainer => field ??= Get<ISettingsContainer>() ?? Object.Add<SettingsContainer>();
    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>It keeps this one and its reload for as long as it keeps its kind. Another takes over the subscribers.</summary>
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

    /// <summary>Its holder's, unless told.</summary>
    public int PerformerId
    {
        get => performerId ?? (Player is { } player ? player.Sync?.ViewID ?? player.PlayerID : -1);
        set
        {
            performerId = value;
            Weapon.PerformerId = value;
        }
    }

    /// <summary>Its holder's, unless told.</summary>
    public int Team
    {
        get => team ?? Player?.TeamID ?? Holder?.Team ?? 0;
        set
        {
            team = value;
            Weapon.Team = value;
        }
    }

    public IUnitController? Holder => Object.GetAbove<IUnitController>();

    /// <summary>It has a key of its own, and is used without being drawn.</summary>
    public bool IsSidearm => keyShoot != ButtonKey.Fire1;

    INetPlayer? Player => Holder?.Transform.Object.Get<INetPlayer>();
    bool IsMine => Holder is { IsMine: true };

    /// <summary>What is hidden hears no buttons, and the dead hold fire.</summary>
    bool IsAtHand => Object.ActiveInScene && holderHealth.AliveOrNull() is not { IsDead: true };

    public void Init(WeaponType type, HitType hit, IInventory? inventory)
    {
        var sameKind = type == this.type;
        this.type = type;
        this.hit = hit;
        this.inventory = inventory;
        if (weapon == null || !sameKind) MakeLogic();
        else Connect();
    }

    /// <returns>Whether it has fired.</returns>
    public bool Use()
    {
        if (!Weapon.CanUse || !Weapon.IsPrepared) return false;
        UseByNet();
        return true;
    }

    /// <summary>Fires whether it is ready or not: another participant has decided that.</summary>
    public void UseByNet()
    {
        FollowHolder();
        Weapon.Use();
    }

    public void Prepare()
    {
        if (!Weapon.CanUse) return;
        FollowHolder();
        Weapon.Prepare();
        Event(Message.WeaponPrepared);
    }

    /// <summary>A weapon without a magazine gets no shot, or it would count them from then on.</summary>
    public void Refresh()
    {
        if (Weapon.HasMagazine) SettingsContainer.GetSetting(SettingName.Cage).Refresh();
        Weapon.Cooldown = false;
        Weapon.SendAmmo();
    }

    /// <summary>Fills the reserve as well as the magazine.</summary>
    public void Restock()
    {
        if (Weapon.HasMagazine) SettingsContainer.GetSetting(SettingName.Ammunition).Refresh();
        Refresh();
    }

    /// <summary>Forgets all of the unit that has dropped it.</summary>
    public void ClearHolder()
    {
        StopListening();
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
            case Message.AnimationRequest: Event(message, parameters); break;
            case Message.SoundRequest when Object.ActiveInScene: Get<ISoundSettings>()?.Play(parameters.Get<EffectTarget>(0), Transform.Position); break;
            case Message.Destroy when !IsAtHand: ReleaseTrigger(); break;
            case Message.Respawn when holderHealth != null: Restock(); break;
        }
    }

    public void ButtonProcess(object?[] parameters)
    {
        var (key, how) = (parameters.Get<ButtonKey>(0), parameters.Get<ButtonMode>(0));
        if (!IsAtHand) return;
        if (key == keyShoot)
        {
            Event(Message.Button, parameters);
            if (how != mode) Prepare();
            else if (Use()) ShowShot();
        }
        if (key == ButtonKey.Reload && how == ButtonMode.Down && Weapon.CanReload) Weapon.Reload();
    }

    /// <summary>The display is for the weapon in the player's hand alone.</summary>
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
        StopListening();
        weapon?.Cooldown = false;
        Object.GetAbove<WeaponSwitcher>()?.RemoveDestroyed(this);
    }

    protected override void OnMissingSubscriber() => Log.Warning("Subscriber is null!!!", this);

    WeaponLogic MakeLogic()
    {
        FindMuzzlesAndMask();
        Weapon = WeaponLogic.Create(PerformerId, type, Points, SettingsContainer.GetSettings(), mask, hit, shellId, inventory);
        Connect();
        return Weapon;
    }

    /// <summary>Settings, muzzles, the holder and the services may each have come after the logic was made.</summary>
    void Connect()
    {
        FindMuzzlesAndMask();
        Weapon.Init(PerformerId, Points, SettingsContainer.GetSettings(), mask, hit, shellId, inventory);
        FollowHolder();
        Weapon.Subscribe();
    }

    /// <summary>A weapon without a muzzle fires from its own place.</summary>
    void FindMuzzlesAndMask()
    {
        if (mask == LayerMask.None) mask = UnitLayers.Shootable;
        if (Points.Length > 0 && Points[0] != Transform) return;
        Points = Transform.FindRecursivelyArray(Muzzle) is [_, ..] found ? [.. found] : [Transform];
    }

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

    /// <summary>The key's own release will not reach it any more.</summary>
    void ReleaseTrigger()
    {
        weapon?.CancelPrepare();
        Event(Message.Button, keyShoot, ButtonMode.Up);
    }

    void StopListening()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
    }
}

/// <summary>A weapon, as its unit and the screens see it.</summary>
public interface IWeaponBehaviour : ISender, ISubscriber, ITeam
{
    IWeaponData? WeaponData { get; set; }
    ISettingsContainer SettingsContainer { get; }

    /// <summary>Who is credited with its hits.</summary>
    int PerformerId { get; set; }

    void SetParent(Transform? parent, bool worldPositionStays);

    /// <summary>Lets it hear of shots, hits and ammunition.</summary>
    void AddSubscriberToWeapon(ISubscriber subscriber);

    /// <summary>Fills the magazine and ends a reload.</summary>
    void Refresh();
    void SetActive(bool active);
}
