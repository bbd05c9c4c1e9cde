using Vrex.CONSOLE;

namespace Vrex;

/// <summary>
/// Turns two axes into the movement of a unit. The player's axes come from the input, all others from an AI. The base class
/// moves nothing by itself: each kind of controller calls <see cref="Move"/> when it is time.
/// </summary>
public class PController : SenderBehaviour, IUnitController
{
    /// <summary>How quickly the unit turns to the point aimed at, as a rate per second.</summary>
    const float AimRate = 5;

    public ControlType controlType;
    public SettingsContainer? settingsContainer;
    public Body? rigidbody;

    /// <summary>Object whose use gives this unit to the player, or takes it away.</summary>
    public IInteractiveBehaviour? interactive;

    /// <summary>Whether the unit chooses the unit that it faces as its target.</summary>
    public bool findNear;
    public bool isMine;

    /// <summary>Whether the unit stops when the player releases the control. If not, it keeps moving in the last direction.</summary>
    public bool CanStop { get; set; } = true;

    /// <summary>Game event during which units are faster.</summary>
    public GameEventProcessor eventSpeedProcessor = new() { eventReference = new(ReferenceType.GameEvents, "events.dayOfSpeed") };

    /// <summary>Direction that the input or the AI asks for. With a length of 1 the unit moves at full speed.</summary>
    protected Vector3 axis;

    /// <summary>Velocity that the axes ask for, in metres per second.</summary>
    protected Vector3 movement;

    /// <summary>Velocity at which the unit really moves, in metres per second.</summary>
    protected Vector3 velocity;

    protected readonly AITicker pulse = new();

    Vector3 heardAxis;
    Clamper? speed;
    ISender? sender;
    IUnitController? target;

    public float Speed { get => SpeedSetting.current; set => SpeedSetting.SetUnclamped(value); }
    public IAI? AI { get; set; }
    public virtual bool IsMine { get => isMine; set => isMine = value; }
    public IWeaponSwitcher? WeaponSwitcher { get; set; }

    /// <summary>Velocity that the axes ask for, in metres per second.</summary>
    public Vector3 Movement => movement;

    /// <summary>Position of the unit at the start of the current frame.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Team of the unit. Setting it adds an identity to a unit that has none.</summary>
    public int Team
    {
        get => NetPlayer?.TeamID ?? 0;
        set => (NetPlayer ?? Object.Add<SingleNetPlayer>()).TeamID = value;
    }

    public string Name => NetPlayer?.NickName is { Length: > 0 } nick ? nick : Object.Name;
    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>Object that shows the unit. By default the unit itself.</summary>
    public virtual SceneObject Model => Object;
    public ColliderInfo? ColliderInfo => field = field.AliveOrNull() ?? Get<ColliderInfo>();
    public INetPlayer? NetPlayer => field = field.AliveOrNull() ?? Get<INetPlayer>();
    public SettingsContainer SettingsContainer => settingsContainer ??= Object.GetOrAdd<SettingsContainer>();
    public Body Rigidbody => rigidbody ??= Get<Body>() ?? AddBody();

    /// <summary>Animates the unit's model. Added if the model has none.</summary>
    public AnimatorSystemBase AnimatorSystem => field = field.AliveOrNull() ?? FindAnimatorSystem();

    ISettingsContainer IUnitController.SettingsContainer => SettingsContainer;

    /// <summary>Factor on the unit's speed: that of the game event while it lasts, otherwise 1.</summary>
    public virtual float K => eventSpeedProcessor.Check() ? eventSpeedProcessor.Reference!.settings.ValueOf(SettingName.Count) : 1;

    /// <summary>The unit's own speed setting and not a copy, so that bonuses and the AI can change the speed.</summary>
    protected Clamper SpeedSetting => speed ?? SettingsContainer.GetSetting(SettingName.Speed);

    public void SetAxis(float x, float z) => (axis.X, axis.Z) = (x, z);

    /// <summary>Gives the unit to the player, or takes it away.</summary>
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

    /// <summary>Lets the unit and its weapons follow the messages of this sender, usually the input.</summary>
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

    /// <summary>Stops the unit, and unsubscribes it and its weapons from their sender.</summary>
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

    /// <summary>Sets whether the unit is a tank. Only vehicles use this.</summary>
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

    /// <summary>Calculates the velocity that the axes ask for. The player's axes are relative to the camera.</summary>
    public virtual void CalculateMovement()
    {
        var direction = axis with { Y = 0 };
        if (IsMine && direction.LengthSquared() > 0) direction = AsTheCameraSees(Vector3.Normalize(direction));
        movement = direction * Speed;
    }

    /// <summary>Moves the unit for one step. The speed is added to the body's velocity, so only the body's drag limits it.</summary>
    /// <param name="deltaTime">Length of the step in seconds.</param>
    public virtual void Move(float deltaTime)
    {
        CalculateMovement();
        Rigidbody.ApplyForce(movement * deltaTime, ForceKind.Velocity);
        CalculateVelocity();
    }

    /// <summary>Updates <see cref="velocity"/> after a movement.</summary>
    public virtual void CalculateVelocity() => velocity = movement;

    /// <summary>Turns the unit for one physics step. The base class does nothing.</summary>
    public virtual void Rotate(float deltaTime) { }

    /// <summary>Leans the unit with the slope of the ground, for one physics step. The base class does nothing.</summary>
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

    /// <summary>Reads the axes of an input message. If they come one by one, only the second tells whether the player has released both.</summary>
    void HearAxes(object?[] parameters)
    {
        var before = CanStop ? axis : heardAxis;
        heardAxis = new(parameters.GetAxis(Axis.Horizontal) ?? before.X, 0, parameters.GetAxis(Axis.Vertical) ?? before.Z);
        if (CanStop || (heardAxis != Vector3.Zero && parameters.GetAxis(Axis.Vertical) != null)) axis = heardAxis;
    }

    void AimAt(object?[] parameters)
    {
        var towards = (parameters.Get<Vector3>(0) - Transform.Position) with { Y = 0 };
        if (towards != Vector3.Zero) Transform.Rotation = Quaternion.Slerp(Transform.Rotation, EulerAngles.LookRotation(towards), Clock.SmoothingFactor(AimRate));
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

/// <summary>Whether the stick of a vehicle points to where it should go, or steers and accelerates.</summary>
public enum ControlType { Absolute = 0, Relative = 1 }
