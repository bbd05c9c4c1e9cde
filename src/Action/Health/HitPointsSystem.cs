using System.Diagnostics;

namespace Vrex;

/// <summary>
/// Gives a unit hit points. It takes the hits on the unit's colliders, dies when nothing is left, and comes back at a
/// free point of its side.
/// </summary>
public class HitPointsSystem : SenderBehaviour, IHitPointsSystem
{
    public const float RespawnSeconds = 7;
    public const int NoView = -1;

    /// <summary>The performer of a death that is nobody's doing.</summary>
    public const int Nobody = -1;

    /// <summary>No other unit may stand so near to the point at which it comes back.</summary>
    const float Room = 2;

    public SettingsContainer? container;
    public Collider[] colliders = [];
    public ColliderDependence[] colliderDependences = [];

    /// <summary>Empty leaves the dead on their layer.</summary>
    public string layerOnDestroy = UnitLayers.Dead;

    IAimingTarget[] aimingTargets = [];
    Routine? respawnRoutine;

    /// <summary>Without this its death is for good.</summary>
    public bool CanRespawn { get; set; } = true;

    public Clamper HitPoints => field ??= (container ??= Object.GetOrAdd<SettingsContainer>()).GetSetting(SettingName.HP);

    /// <summary>From its death until it is back, whatever its hit points say meanwhile.</summary>
    public bool IsDead { get; private set; }

    /// <summary>The values of the weapon that hit it last, by which that weapon can be told.</summary>
    public Settings? LastHitSettings { get; private set; }
    public bool IsMine => Player?.IsMine == true;
    public INetPlayer? Player => field = field.AliveOrNull() ?? Get<INetPlayer>();
    public string Name => Object.Name;
    public ITeam TeamController => this;

    /// <summary>Remembered, since the net player may be gone first when the unit is destroyed.</summary>
    public int ViewID { get => field = Player?.Sync?.ViewID ?? field; } = NoView;

    /// <summary>The net player's; it can't be set here.</summary>
    public int Team { get => Player?.TeamID ?? Spawn.NoTeam; set { } }

    public override string Description { get => Object.Name; set => Object.Name = value; }

    public IHPSystemProcessor Processor
    {
        get => field ?? (Processor = new SimpleHPSystemProcessor());
        set => (field = value).Init(this);
    }

    /// <summary>Takes the colliders that the unit has by now, each with the factor that its name stands for.</summary>
    public void Init()
    {
        colliders = [.. Object.GetAllBelow<Collider>()];
        colliderDependences = [.. colliders.Select(ColliderDependence.ByName)];
        container = Get<SettingsContainer>();
    }

    /// <summary>Meets the services that are there now. A unit that was made before its battle does it again on arriving.</summary>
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

    /// <summary>Of two entries for one collider the later counts.</summary>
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

    public void RespawnComplete()
    {
        IsDead = false;
        UnitLayers.SetLayer(Object, IsMine ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer);
        ShowHitPoints();
        SendToOwnUI(Message.Result, false);
        Event(Message.Respawn);
    }

    public void ShowHitPoints()
    {
        if (IsMine) SendToOwnUI(Message.ParameterChanged, SettingName.HP, HitPoints.current, HitPoints.max);
    }

    /// <summary>An impact changes the hit points past this component, and may take the last.</summary>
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
        ExtensionsBase.RemoveSubscriber(StaticType.Master, this);
        ActionServices.Master?.RemoveHPSystem(this);
        ActionServices.CollidersContainer?.RemoveCollidable(colliders);
        ActionServices.HitPointsContainer?.UnRegister(this);
    }

    /// <summary>Where its side has no point, it gets up where it fell. One that something else has brought back stays where it is.</summary>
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

/// <summary>A unit's hit points. It announces <see cref="Message.Destroy"/> when they run out, and <see cref="Message.Respawn"/> when it is back.</summary>
public interface IHitPointsSystem : IDamageHandler, ISubscriber, ICollider, ITeam
{
    Clamper HitPoints { get; }
    bool IsDead { get; }

    /// <summary>-1 for a unit that no other participant knows.</summary>
    int ViewID { get; }
    SceneObject Object { get; }

    /// <summary>Tells the other participants and applies it. True when the unit died of it.</summary>
    bool Damage(int performerId, int colliderType, float damage);

    /// <summary>Only applies it.</summary>
    bool DamageReceive(int performerId, int colliderType, float damage);
    void RespawnReceive(Vector3 position, Quaternion rotation);
}

/// <summary>Hit points as a name plate knows them: they announce <see cref="Message.Hit"/> and <see cref="Message.Respawn"/>.</summary>
public interface IDamageHandler : ISender;

/// <summary>A part of a unit that wants to hear what its hit points announce.</summary>
public interface IHitHandler : ISubscriber;

/// <summary>How much more a hit on one part of the body counts.</summary>
public class ColliderDependence
{
    public string name = "";
    public Collider? Collider { get; set; }
    public float multiplier = 1;
    public ColliderType Type { get; set; }

    public float GetMultiplier(Collider struck) => struck == Collider ? multiplier : 1;

    public static ColliderDependence ByName(Collider collider) => new()
    {
        name = collider.Object.Name,
        Collider = collider,
        multiplier = collider.Object.Name switch { "Head" => 10, "Rear" => 2, "Left" or "Right" => 1.5f, "Hand" or "Foot" => 0.5f, _ => 1 },
    };
}
