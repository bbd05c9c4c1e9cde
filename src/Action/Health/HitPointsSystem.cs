using System.Diagnostics;

namespace Vrex;

/// <summary>
/// Hit points of a unit. Hits on the unit's colliders reduce them. When none are left, the unit dies, and later respawns at
/// a free spawn point of its team.
/// </summary>
public class HitPointsSystem : SenderBehaviour, IHitPointsSystem
{
    /// <summary>Seconds between a unit's death and its respawn.</summary>
    public const float RespawnSeconds = 7;

    /// <summary>Network id of a unit that no other participant knows.</summary>
    public const int NoView = -1;

    /// <summary>Id used instead of a player's when nobody caused a death.</summary>
    public const int Nobody = -1;

    /// <summary>Metres around a spawn point within which no other unit may be at a respawn.</summary>
    const float Room = 2;

    public SettingsContainer? container;

    /// <summary>The colliders on which a hit counts for this unit.</summary>
    public Collider[] colliders = [];

    /// <summary>Damage factors of the unit's colliders.</summary>
    public ColliderDependence[] colliderDependences = [];

    /// <summary>Layer of the unit while it is dead. If empty, the unit stays on its layer.</summary>
    public string layerOnDestroy = UnitLayers.Dead;

    IAimingTarget[] aimingTargets = [];
    Routine? respawnRoutine;

    /// <summary>Whether the unit respawns after its death.</summary>
    public bool CanRespawn { get; set; } = true;

    public Clamper HitPoints => field ??= (container ??= Object.GetOrAdd<SettingsContainer>()).GetSetting(SettingName.HP);

    /// <summary>Whether the unit has died and not respawned yet. Hit points above 0 don't change that.</summary>
    public bool IsDead { get; private set; }

    /// <summary>Settings of the weapon that hit the unit last, by which the weapon can be recognised; null before the first hit.</summary>
    public Settings? LastHitSettings { get; private set; }
    public bool IsMine => Player?.IsMine == true;
    public INetPlayer? Player => field = field.AliveOrNull() ?? Get<INetPlayer>();
    public string Name => Object.Name;
    public ITeam TeamController => this;

    /// <summary>
    /// Network id of the unit; -1 if no other participant knows it. The id is kept, since the net player may be destroyed
    /// before this component.
    /// </summary>
    public int ViewID { get => field = Player?.Sync?.ViewID ?? field; } = NoView;

    /// <summary>Team of the unit's net player. Setting it has no effect.</summary>
    public int Team { get => Player?.TeamID ?? Spawn.NoTeam; set { } }

    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>Turns hits on the unit into damage.</summary>
    public IHPSystemProcessor Processor
    {
        get => field ?? (Processor = new SimpleHPSystemProcessor());
        set => (field = value).Init(this);
    }

    /// <summary>Finds the unit's colliders, and the damage factor of each by its name.</summary>
    public void Init()
    {
        colliders = [.. Object.GetAllBelow<Collider>()];
        colliderDependences = [.. colliders.Select(ColliderDependence.ByName)];
        container = Get<SettingsContainer>();
    }

    /// <summary>
    /// Subscribes services and components to the hit points, and registers the colliders. Must be called again when a unit
    /// that already existed arrives in a battle.
    /// </summary>
    public void Connect()
    {
        object?[] listeners =
        [
            ExtensionsBase.Instance(StaticType.Statistics), ActionServices.Master, ExtensionsBase.Instance(StaticType.BattleRankSystem), IsMine ? MainCamera : null,
            Object.GetBelow<IAnimatorHandler>(), Object.GetBelow<ISoundSettings>(), Object.GetBelow<IHitHandler>(), Object.GetBelow<IUnitController>(), Get<AnimatorSystemBase>(),
        ];
        foreach (var listener in listeners.OfType<ISubscriber>()) AddSubscriber(listener);
        Get<IBuffInteractor>()?.AddSubscriber(this);
        if (colliders.Length == 0) colliders = [.. colliderDependences.Select(part => part.Collider).OfType<Collider>()];
        ActionServices.CollidersContainer?.AddCollidable(colliders, this);
        ActionServices.HitPointsContainer?.Register(this);
        aimingTargets = [.. Object.GetAllBelow<IAimingTarget>()];
    }

    /// <summary>Returns the factor for damage to this collider. If a collider is listed twice, the last entry wins.</summary>
    public float FactorOf(Collider collider)
    {
        for (var i = colliderDependences.Length - 1; i >= 0; i--)
            if (colliderDependences[i].Collider == collider) return colliderDependences[i].multiplier;
        return 1;
    }

    public void Process(int performerId, Collider? collider, Settings parameters, Vector3 point, int team)
    {
        if (Debugger.IsAttached) Log.Info($"[{Name}] Process: {parameters}", this);
        if (ActionServices.Master?.CanDamage(team, Team) == false) return;
        LastHitSettings = parameters;
        Processor.Process(performerId, collider, parameters, team);
    }

    public bool Damage(int performerId, int colliderType, float damage)
    {
        ActionServices.HitPointsContainer?.Damage(ViewID, damage, performerId, colliderType);
        return DamageReceive(performerId, colliderType, damage);
    }

    public bool DamageReceive(int performerId, int colliderType, float damage)
    {
        if (Debugger.IsAttached)
            Log.Info($"{Name} Damage: {damage}; Performer: {performerId}; Collider: {colliderType}{(IsDead ? "! Hit Points MINIMUM! Respawn, please!" : "")}", this);
        if (IsDead) return false;
        HitPoints.current -= damage;
        ShowHitPoints();
        if (!HitPoints.Minimum) return false;
        Die(performerId, colliderType);
        return true;
    }

    /// <summary>Kills the unit: announces its death and starts the wait for its respawn.</summary>
    public void Die(int performerId, int colliderType)
    {
        if (IsDead) return;
        IsDead = true;
        Log.Info($"{Name} Die: Performer: {performerId}; Collider: {colliderType}", this);
        Event(Message.Destroy, Team, ViewID, performerId, colliderType == (int)ColliderType.Head, DestroyType.HPSystem);
        if (layerOnDestroy != "") UnitLayers.SetLayer(Object, layerOnDestroy);
        SendToOwnUI(Message.Result, ResultContext.PlayerDead, true);
        if (Player?.IsLocal != false)
        {
            ActionServices.NetEventsDispatcher?.RaiseEventAll(NetEvent.PlayerDead, ViewID, performerId);
            respawnRoutine?.Stop();
            respawnRoutine = After(RespawnSeconds, RespawnIfDead);
        }
        foreach (var target in aimingTargets) target.AliveOrNull()?.Send();
    }

    /// <summary>Brings the unit back at this point, on this computer and on those of the other participants.</summary>
    public void Respawn(Transform point)
    {
        var (position, rotation) = (point.Position, point.Rotation);
        RespawnReceive(position, rotation);
        ActionServices.HitPointsContainer?.Respawn(ViewID, position, rotation);
    }

    public void RespawnReceive(Vector3 position, Quaternion rotation)
    {
        (Transform.Position, Transform.Rotation) = (position, rotation);
        if (Get<Body>() is { } body) body.Velocity = body.AngularVelocity = Vector3.Zero;
        Get<TopDownPController>()?.SnapModel();
        Processor.Respawn();
    }

    /// <summary>Ends a respawn: the unit is alive, back on its layer, and announces <see cref="Message.Respawn"/>.</summary>
    public void RespawnComplete()
    {
        IsDead = false;
        UnitLayers.SetLayer(Object, IsMine ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer);
        ShowHitPoints();
        SendToOwnUI(Message.Result, false);
        Event(Message.Respawn);
    }

    /// <summary>Shows the hit points on the screen if this is the player's unit.</summary>
    public void ShowHitPoints()
    {
        if (IsMine) SendToOwnUI(Message.ParameterChanged, SettingName.HP, HitPoints.current, HitPoints.max);
    }

    /// <summary>Shows the hit points after a bonus or another impact has changed them. The unit dies if none are left.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ImpactApplied || IsDead) return;
        ShowHitPoints();
        Event(Message.ImpactApplied, HitPoints);
        if (HitPoints.Minimum) Die(Nobody, (int)ColliderType.None);
    }

    protected override void OnFirstFrame() => Connect();
    protected override void OnMissingSubscriber() => Log.Warning($"Subscriber is null! {Name}", this);

    protected override void OnDestroyed()
    {
        ActionServices.Master?.RemoveHPSystem(this);
        ActionServices.CollidersContainer?.RemoveCollidable(colliders);
        ActionServices.HitPointsContainer?.UnRegister(this);
    }

    /// <summary>
    /// Brings a dead unit back at a free spawn point of its team, or where it died if there is none. A unit that is already
    /// alive stays where it is.
    /// </summary>
    void RespawnIfDead()
    {
        if (IsDead && CanRespawn) Respawn(ActionServices.RespawnController?.GetPoint(Team, Room) ?? Transform);
    }

    /// <summary>Sends a message to the UI hub if this is the player's own unit.</summary>
    void SendToOwnUI(Message message, params object?[] parameters)
    {
        if (IsMine) SendToUI(message, parameters);
    }
}

/// <summary>
/// Hit points of a unit. Announces <see cref="Message.Destroy"/> when none are left, and <see cref="Message.Respawn"/> when
/// the unit is back.
/// </summary>
public interface IHitPointsSystem : IDamageHandler, ISubscriber, ICollider, ITeam
{
    Clamper HitPoints { get; }
    bool IsDead { get; }

    /// <summary>Network id of the unit; -1 if no other participant knows it.</summary>
    int ViewID { get; }
    SceneObject Object { get; }

    /// <summary>Applies damage on this computer and on those of the other participants. Returns whether the unit died.</summary>
    bool Damage(int performerId, int colliderType, float damage);

    /// <summary>Applies damage only on this computer, without telling the other participants. Returns whether the unit died.</summary>
    bool DamageReceive(int performerId, int colliderType, float damage);

    /// <summary>Brings the unit back at this position only on this computer, without telling the other participants.</summary>
    void RespawnReceive(Vector3 position, Quaternion rotation);
}

/// <summary>Hit points as a name plate sees them. They announce <see cref="Message.Hit"/> and <see cref="Message.Respawn"/>.</summary>
public interface IDamageHandler : ISender;

/// <summary>Component of a unit that receives the messages of its hit points.</summary>
public interface IHitHandler : ISubscriber;

/// <summary>Factor for damage to one part of the body, that is to one hitbox.</summary>
public class ColliderDependence
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";
    public Collider? Collider { get; set; }

    /// <summary>Factor by which damage to this part of the body is multiplied.</summary>
    public float multiplier = 1;
    public ColliderType Type { get; set; }

    /// <summary>Returns the factor if this is the collider that was hit, otherwise 1.</summary>
    public float GetMultiplier(Collider struck) => struck == Collider ? multiplier : 1;

    /// <summary>Returns the factor that belongs to the name of the collider's object, such as 10 for "Head".</summary>
    public static ColliderDependence ByName(Collider collider) => new()
    {
        name = collider.Object.Name,
        Collider = collider,
        multiplier = collider.Object.Name switch { "Head" => 10, "Rear" => 2, "Left" or "Right" => 1.5f, "Hand" or "Foot" => 0.5f, _ => 1 },
    };
}
