namespace Vrex;

/// <summary>
/// Walks, runs and sprints a soldier. The player's faces where the camera looks, and hears the input; any other goes where
/// its brain says, and faces what it aims at or else its way.
/// </summary>
public class SimpleController : SenderBehaviour, IUnitController
{
    const float BackwardShare = 0.8f, LeastForward = 0.1f;

    /// <summary>Metres a second that it keeps of a fall from step to step; without them it would float down the last hand's breadth.</summary>
    const float KeptFall = 2;

    /// <summary>Its body has no friction, so this is all that stops it while nobody steers.</summary>
    const float Brake = 12;

    /// <summary>A bot's degrees a second, and the seconds for which it keeps facing what it has aimed at.</summary>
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
    public bool AIEnabled { get; set; }
    public int Team { get => Get<INetPlayer>()?.TeamID ?? field; set; }
    public string Name => Object.Name;
    public IWeaponSwitcher? WeaponSwitcher => Get<IWeaponSwitcher>();
    public ISettingsContainer SettingsContainer => field ??= Object.GetOrAdd<SettingsContainer>();

    /// <summary>Degrees by which it aims below the horizon.</summary>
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

    public float GetSpeed() => (CurrentState, SettingsContainer.GetSetting(SettingName.Speed)) switch
    {
        (SpeedState.Walk, var speed) => speed.min,
        (SpeedState.Run, var speed) => speed.current,
        (SpeedState.Sprint, var speed) => speed.max + speed.TimedModifiers.EffectiveAmount,
        _ => 0,
    };

    /// <summary>The player's unit is steered by messages alone.</summary>
    public void SetAxis(float x, float z) => course = new Vector3(x, 0, z) / Math.Max(float.Hypot(x, z), 1);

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

    protected override void OnDestroyed()
    {
        StopListening();
        AI?.OnDestroyed();
    }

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

    /// <summary>A sprinter looks where he runs.</summary>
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

    /// <summary>A bot's legs hear of its way as the player's do of the keys. Tenths are enough for them, and seldom change.</summary>
    void TellAxes(Vector3 own)
    {
        axis = Vector3.Round(own * 10) / 10;
        (botAxes[(int)Axis.Horizontal], botAxes[(int)Axis.Vertical]) = (axis.X, axis.Z);
        Event(Message.Axis, botAxesMessage ??= [botAxes]);
    }

    /// <summary>The dead neither jump nor sit down, but it is noted which keys are held.</summary>
    void HearButton(object?[] parameters)
    {
        if (Enabled) Event(Message.Button, parameters);
        if (parameters.IsButton(ButtonKey.Walk) && CurrentState != SpeedState.Sprint) ToggleWalk();
        if (parameters.IsButton(ButtonKey.Sprint)) sprinted = true;
        if (parameters.IsButton(ButtonKey.Sprint, ButtonMode.Up)) sprinted = false;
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

    /// <summary>Along the ray, or without one towards the point.</summary>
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

/// <summary>A soldier's gait.</summary>
public enum SpeedState { Idle = 0, Walk = 1, Run = 2, Sprint = 3 }
