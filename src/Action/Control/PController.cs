using Vrex.CONSOLE;

namespace Vrex;

/// <summary>
/// Turns two axes into the movement of a unit: the player's come from the input service, all others' from a brain.
/// It moves nothing by itself; each kind of controller calls <see cref="Move"/> when its time has come.
/// </summary>
public class PController : SenderBehaviour, IUnitController
{
    /// <summary>How quickly it turns towards what is aimed at.</summary>
    const float AimRate = 5;

    public ControlType controlType;
    public SettingsContainer? settingsContainer;
    public Body? rigidbody;

    /// <summary>A thing whose use hands this unit to the player, or takes it away.</summary>
    public IInteractiveBehaviour? interactive;

    /// <summary>Whether it picks the unit that it faces as its target.</summary>
    public bool findNear;
    public bool isMine;

    /// <summary>Without this it goes on in the last direction when the player lets go.</summary>
    public bool CanStop { get; set; } = true;
    public GameEventProcessor eventSpeedProcessor = new() { eventReference = new(ReferenceType.GameEvents, "events.dayOfSpeed") };

    protected Vector3 axis, movement, velocity;
    protected readonly AITicker pulse = new();

    Vector3 heardAxis;
    Clamper? speed;
    ISender? sender;
    IUnitController? target;

    public float Speed { get => SpeedSetting.current; set => SpeedSetting.SetUnclamped(value); }
    public IAI? AI { get; set; }
    public virtual bool IsMine { get => isMine; set => isMine = value; }
    public IWeaponSwitcher? WeaponSwitcher { get; set; }

    /// <summary>Metres a second, as the axes ask for them.</summary>
    public Vector3 Movement => movement;

    /// <summary>Where the unit was when this frame's step began.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>A unit that is given a side gets an identity too, if it has none.</summary>
    public int Team
    {
        get => NetPlayer?.TeamID ?? 0;
        set => (NetPlayer ?? Object.Add<SingleNetPlayer>()).TeamID = value;
    }

    public string Name => NetPlayer?.NickName is { Length: > 0 } nick ? nick : Object.Name;
    public override string Description { get => Object.Name; set => Object.Name = value; }

    public virtual SceneObject Model => Object;
    public ColliderInfo? ColliderInfo => field = field.AliveOrNull() ?? Get<ColliderInfo>();
    public INetPlayer? NetPlayer => field = field.AliveOrNull() ?? Get<INetPlayer>();
    public SettingsContainer SettingsContainer => settingsContainer ??= Object.GetOrAdd<SettingsContainer>();
    public Body Rigidbody => rigidbody ??= Get<Body>() ?? AddBody();
    public AnimatorSystemBase AnimatorSystem => field = field.AliveOrNull() ?? FindAnimatorSystem();

    ISettingsContainer IUnitController.SettingsContainer => SettingsContainer;

    /// <summary>How much faster units are today.</summary>
    public virtual float K => eventSpeedProcessor.Check() ? eventSpeedProcessor.Reference!.settings.ValueOf(SettingName.Count) : 1;

    /// <summary>The unit's own setting and no copy, so that bonuses and brains change the pace.</summary>
    protected Clamper SpeedSetting => speed ?? SettingsContainer.GetSetting(SettingName.Speed);

    public void SetAxis(float x, float z) => (axis.X, axis.Z) = (x, z);

    /// <summary>Hands the unit to the player, or takes it away.</summary>
    public void SetControlled(bool value)
    {
        if (!value)
        {
            ResetSender();
            return;
        }
        SetSender(ExtensionsBase.Instance(StaticType.Input));
        ActionServices.GameManager?.SetCurrent(this);
    }

    public virtual void SetSender(ISender? sender)
    {
        if (sender == null)
        {
            Log.Error($"{Object.Name} sender is null!", this);
            return;
        }
        this.sender = sender;
        sender.AddSubscriber(this);
        foreach (var weapon in Object.GetAllBelow<IWeaponBehaviour>(evenInactive: true))
        {
            sender.AddSubscriber(weapon);
            ExtensionsBase.AddSubscriber(StaticType.UI, weapon);
        }
        ColoredDebug.Log($"[{Object.Name}] set sender: {sender.Description}", Object, ["yellow", "orange"]);
    }

    public void ResetSender()
    {
        if (sender == null) return;
        axis = heardAxis = Vector3.Zero;
        sender.RemoveSubscriber(this);
        foreach (var weapon in Object.GetAllBelow<IWeaponBehaviour>(evenInactive: true))
        {
            sender.RemoveSubscriber(weapon);
            ExtensionsBase.RemoveSubscriber(StaticType.UI, weapon);
        }
        sender = null;
    }

    public void AddSubscriberToWeapons(ISubscriber subscriber)
    {
        foreach (var weapon in Object.GetAllBelow<IWeaponBehaviour>()) weapon.AddSubscriberToWeapon(subscriber);
    }

    public virtual void Init(bool tank) { }
    public virtual void SetPlayer(INetPlayer player) { }

    public virtual void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Axis: HearAxes(parameters); break;
            case Message.Aiming: AimAt(parameters); break;
            case Message.Destroy: SetControlled(false); break;
            case Message.Use: SetControlled(parameters.Get<PController>(0) != null); break;
            case Message.Respawn when IsMine: SetControlled(true); break;
        }
    }

    public virtual void CalculateMovement()
    {
        var direction = axis with { Y = 0 };
        if (IsMine && direction.LengthSquared() > 0) direction = AsTheCameraSees(Vector3.Normalize(direction));
        movement = direction * Speed;
    }

    /// <summary>Adds to the body's velocity, so only its drag sets a limit.</summary>
    public virtual void Move(float deltaTime)
    {
        CalculateMovement();
        Rigidbody.ApplyForce(movement * deltaTime, ForceKind.Velocity);
        CalculateVelocity();
    }

    public virtual void CalculateVelocity() => velocity = movement;
    public virtual void Rotate(float deltaTime) { }
    public virtual void Gravity(float deltaTime) { }

    protected virtual Body AddBody() => Object.Add<Body>();

    protected override void OnCreated()
    {
        Position = Transform.Position;
        interactive?.AddSubscriber(this);
        AI?.OnCreated();
    }

    protected override void OnFirstFrame()
    {
        Position = Transform.Position;
        speed = SpeedSetting;
        var factor = K;
        speed.current *= factor;
        speed.min *= factor;
        AI?.OnFirstFrame();
        if (rigidbody != null && IsMine) SetControlled(true);
    }

    protected override void OnFrame()
    {
        Position = Transform.Position;
        pulse.Update(AI);
        if (findNear) PickTarget();
    }

    protected override void OnDestroyed()
    {
        ResetSender();
        AI?.OnDestroyed();
        AI = null;
    }

    /// <summary>Where the axes come one by one, only the second says whether the player has let go of both.</summary>
    void HearAxes(object?[] parameters)
    {
        var before = CanStop ? axis : heardAxis;
        heardAxis = new(parameters.GetAxis(Axis.Horizontal) ?? before.X, 0, parameters.GetAxis(Axis.Vertical) ?? before.Z);
        if (CanStop || (heardAxis != Vector3.Zero && parameters.GetAxis(Axis.Vertical) != null)) axis = heardAxis;
    }

    void AimAt(object?[] parameters)
    {
        var towards = (parameters.Get<Vector3>(0) - Transform.Position) with { Y = 0 };
        if (towards != Vector3.Zero) Transform.Rotation = Quaternion.Slerp(Transform.Rotation, EulerAngles.LookRotation(towards), Math.Min(Clock.Delta * AimRate, 1));
        Event(Message.Aiming, parameters);
    }

    void PickTarget()
    {
        if (ActionServices.GameManager is not { } manager) return;
        var faced = manager.GetAngleTech(this);
        if (faced == target) return;
        target = faced;
        Event(Message.Targetting, [faced?.Transform]);
    }

    AnimatorSystemBase FindAnimatorSystem()
    {
        var system = Model.GetOrAdd<AnimatorSystemBase>();
        system.PController = this;
        return system;
    }

    static Vector3 AsTheCameraSees(Vector3 direction) =>
        Vector3.Transform(direction, EulerAngles.ToRotation(new(0, MainCamera?.Transform.WorldAngles.Y ?? 0, 0)));
}

/// <summary>Whether the stick of a vehicle points where to go, or steers and accelerates.</summary>
public enum ControlType { Absolute = 0, Relative = 1 }
