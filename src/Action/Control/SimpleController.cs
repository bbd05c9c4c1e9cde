namespace Vrex;

/// <summary>
/// Controller of a soldier who walks, runs and sprints. The player's soldier follows the input and faces where the camera
/// looks. A bot's soldier goes where its AI says, and faces its target or its way.
/// </summary>
public class SimpleController : SenderBehaviour, IUnitController
{
    /// <summary><c>BackwardShare</c>: factor on the speed backwards. <c>LeastForward</c>: least forward axis with which a soldier can sprint.</summary>
    const float BackwardShare = 0.8f, LeastForward = 0.1f;

    /// <summary>
    /// Highest speed of a fall that is kept from step to step, in metres per second. Without any, the soldier would float
    /// down the last centimetres.
    /// </summary>
    const float KeptFall = 2;

    /// <summary>Drag of the body while nobody controls it. The body has no friction, so nothing else would stop it.</summary>
    const float Brake = 12;

    /// <summary>
    /// <c>TurnRate</c>: degrees per second that a bot turns. <c>AimMemory</c>: seconds for which it keeps facing a point
    /// that it has aimed at.
    /// </summary>
    const float TurnRate = 720, AimMemory = 0.3f;

    public bool isMine;

    readonly AITicker pulse = new();
    readonly Dictionary<int, float> botAxes = [];
    object?[]? botAxesMessage;
    Vector3 axis, course;
    Quaternion requiredRotation = Quaternion.Identity;
    SpeedState lastState = SpeedState.Run;
    IMainCamera? mainCamera;
    double aimedAt = double.NegativeInfinity;
    bool sprinted, started;

    public float Speed { get; set; }

    /// <summary>Has no effect. The AI always runs while the controller is enabled.</summary>
    public bool AIEnabled { get; set; }
    public int Team { get => Get<INetPlayer>()?.TeamID ?? field; set; }
    public string Name => Object.Name;
    public IWeaponSwitcher? WeaponSwitcher => Get<IWeaponSwitcher>();
    public ISettingsContainer SettingsContainer => field ??= Object.GetOrAdd<SettingsContainer>();

    /// <summary>Degrees by which the soldier aims below the horizon; negative above it.</summary>
    public float Pitch { get; private set; }

    public IAI? AI
    {
        get;
        set
        {
            field = value;
            if (started) value?.OnFirstFrame();
        }
    }

    public bool IsMine
    {
        get => isMine;
        set
        {
            isMine = value;
            if (value && ActionServices.GameManager is { } manager && manager.Current != this) manager.SetCurrent(this);
            if (started) Listen();
        }
    }

    /// <summary>Gait of the soldier, which decides the speed.</summary>
    public SpeedState CurrentState
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Event(Message.SpeedChanged, value, Speed);
            Speed = GetSpeed();
        }
    }

    Body Body => field ??= Object.GetOrAdd<Body>();

    /// <summary>Returns the speed of the current gait in metres per second.</summary>
    public float GetSpeed() => (CurrentState, SettingsContainer.GetSetting(SettingName.Speed)) switch
    {
        (SpeedState.Walk, var speed) => speed.min,
        (SpeedState.Run, var speed) => speed.current,
        (SpeedState.Sprint, var speed) => speed.max + speed.TimedModifiers.EffectiveAmount,
        _ => 0,
    };

    /// <summary>
    /// Sets the direction in which a bot moves, along the axes of the world. The player's soldier ignores it, since it
    /// follows input messages.
    /// </summary>
    public void SetAxis(float x, float z) => course = new Vector3(x, 0, z) / Math.Max(float.Hypot(x, z), 1);

    /// <summary>Does nothing. Subscribe to each weapon itself instead.</summary>
    public void AddSubscriberToWeapons(ISubscriber subscriber) { }

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button: HearButton(parameters); break;
            case Message.Axis: HearAxis(parameters); break;
            case Message.Aiming: Aim(parameters); break;
            case Message.Destroy: Enabled = false; break;
            case Message.Respawn: Enabled = true; break;
        }
    }

    protected override void OnEnabled()
    {
        requiredRotation = Transform.Rotation;
        if (started) Body.Drag = 0;
    }

    protected override void OnFirstFrame()
    {
        started = true;
        requiredRotation = Transform.Rotation;
        var handler = Get<IAnimatorHandler>();
        handler?.SetSender(this);
        AddSubscriber(handler);
        IsMine = isMine;
        CurrentState = SpeedState.Run;
        AI?.OnFirstFrame();
    }

    protected override void OnPhysics()
    {
        Speed = GetSpeed();
        var way = isMine ? FollowPlayer() : FollowBrain();
        Body.Velocity = (way * Speed * (axis.Z < 0 ? BackwardShare : 1)) with { Y = Math.Clamp(Body.Velocity.Y, -KeptFall, 0) };
    }

    protected override void OnFrame()
    {
        if (isMine && mainCamera != MainCamera) Listen();
        pulse.Update(AI);
    }

    protected override void OnDisabled()
    {
        course = Vector3.Zero;
        Pitch = 0;
        if (started)
        {
            Body.Velocity = Vector3.Zero;
            Body.Drag = Brake;
        }
    }

    protected override void OnDestroyed() => AI?.OnDestroyed();

    void Listen()
    {
        StopListening();
        if (!isMine) return;
        (mainCamera = MainCamera)?.AddSubscriber(this);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    void StopListening()
    {
        mainCamera?.RemoveSubscriber(this);
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
    }

    /// <summary>Turns the player's soldier to the view, or to its way while it sprints. Returns the direction of movement.</summary>
    Vector3 FollowPlayer()
    {
        var way = axis == Vector3.Zero ? axis : Vector3.Transform(Vector3.Normalize(axis), requiredRotation);
        Body.TurnTo(CurrentState == SpeedState.Sprint && way != Vector3.Zero ? EulerAngles.LookRotation(way) : requiredRotation);
        return way;
    }

    Vector3 FollowBrain()
    {
        if (Clock.Time - aimedAt < AimMemory) TurnTowards(requiredRotation);
        else if (course != Vector3.Zero) TurnTowards(EulerAngles.LookRotation(course));
        if (Clock.Time - aimedAt >= AimMemory) Pitch = 0;
        TellAxes(Vector3.Transform(course, Quaternion.Inverse(Transform.Rotation)));
        return course;
    }

    void TurnTowards(Quaternion goal)
    {
        var degrees = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(Math.Abs(Quaternion.Dot(Transform.Rotation, goal)), 1)));
        Body.TurnTo(Quaternion.Slerp(Transform.Rotation, goal, Math.Min(TurnRate * Clock.PhysicsStep / degrees, 1)));
    }

    /// <summary>Sends a bot's direction to its animations, as the player's keys do. It is rounded to tenths, so that it seldom changes.</summary>
    void TellAxes(Vector3 own)
    {
        axis = Vector3.Round(own * 10) / 10;
        (botAxes[(int)Axis.Horizontal], botAxes[(int)Axis.Vertical]) = (axis.X, axis.Z);
        Event(Message.Axis, botAxesMessage ??= [botAxes]);
    }

    /// <summary>Handles a button of the player. A dead soldier can't jump or crouch, but remembers which keys are held.</summary>
    void HearButton(object?[] parameters)
    {
        if (Enabled) Event(Message.Button, parameters);
        if (parameters.IsButton(ButtonKey.Walk) && CurrentState != SpeedState.Sprint) ToggleWalk();
        if (parameters.IsButton(ButtonKey.Sprint)) sprinted = true;
        if (parameters.IsEndOf(ButtonKey.Sprint)) sprinted = false;
        ChooseGait();
    }

    void ToggleWalk()
    {
        lastState = CurrentState == SpeedState.Walk ? SpeedState.Run : SpeedState.Walk;
        CurrentState = lastState;
    }

    void HearAxis(object?[] parameters)
    {
        Event(Message.Axis, parameters);
        axis = new(parameters.GetAxis(Axis.Horizontal) ?? axis.X, 0, parameters.GetAxis(Axis.Vertical) ?? axis.Z);
        ChooseGait();
    }

    void ChooseGait()
    {
        if (sprinted && axis.Z >= LeastForward) CurrentState = SpeedState.Sprint;
        else if (CurrentState == SpeedState.Sprint) CurrentState = lastState;
    }

    /// <summary>Aims along the ray of the message, or at its point if there is no ray.</summary>
    void Aim(object?[] parameters)
    {
        var direction = parameters.Get<Ray>(0).Direction;
        if (direction == Vector3.Zero) direction = (parameters.Get<Vector3>(0) - Transform.Position) with { Y = 0 };
        var level = direction with { Y = 0 };
        if (level == Vector3.Zero || !Enabled) return;
        requiredRotation = EulerAngles.LookRotation(level);
        aimedAt = Clock.Time;
        Pitch = float.RadiansToDegrees(MathF.Atan2(-direction.Y, level.Length()));
    }
}

/// <summary>Gait of a soldier.</summary>
public enum SpeedState { Idle = 0, Walk = 1, Run = 2, Sprint = 3 }
