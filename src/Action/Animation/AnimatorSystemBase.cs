namespace Vrex;

/// <summary>Shows on a model what its unit does. An <see cref="IAnimatorLogic"/> knows the animations of the model.</summary>
public class AnimatorSystemBase : DescribedBehaviour, ISubscriber
{
    /// <summary>Animator with transitions, whose parameters the logic sets. By default the first one below the component.</summary>
    public Animator? animator;

    /// <summary>Animator without transitions, whose clips are played by name. Only such an animator can be stopped when it is far away.</summary>
    public Animator? animation;

    /// <summary>The object that turns towards the point aimed at. By default the component's own object.</summary>
    public Transform? root;

    /// <summary>Part of the model that aims. By default <see cref="Root"/>. Nothing uses it yet.</summary>
    public Transform? aimingPoint;

    /// <summary>How quickly the unit turns to the point aimed at, as a rate per second.</summary>
    public float angularSpd = 2;
    public AnimatorLogicType logicType = AnimatorLogicType.Rifleman;

    MeshView? renderer;
    IAnimatorHandler? handler;
    bool started;

    public PController? PController { get; set; }

    /// <summary>
    /// Translates the unit's actions into animations. With the type <see cref="AnimatorLogicType.None"/>, a game can set a
    /// logic of its own before the first frame.
    /// </summary>
    public IAnimatorLogic? Logic { get; set; }
    public Animator? Animator => animator ??= Object.GetBelow<Animator>(evenInactive: true);
    public Transform Root => root ??= Transform;
    public Transform AimingPoint => aimingPoint ??= Root;

    /// <summary>The point aimed at last, whether the model was visible or not.</summary>
    public Vector3 Point { get; private set; }

    public AnimatorLogicType LogicType
    {
        get => logicType;
        set
        {
            logicType = value;
            Init();
        }
    }

    /// <summary>Creates the logic for the current type. A type without a logic keeps the current one.</summary>
    public void Init()
    {
        handler ??= Get<IAnimatorHandler>();
        Logic = logicType switch
        {
            AnimatorLogicType.Rifleman => new AnimatorRifleman(),
            AnimatorLogicType.Soldier => new AnimatorSoldier(),
            AnimatorLogicType.Pedestrian => new AnimatorPedestrian(),
            AnimatorLogicType.Animation => new AnimatorAnimation(),
            _ => Logic,
        };
        if (started) InitLogic();
    }

    /// <summary>Tells the logic which controller moves the unit.</summary>
    public void InitSimple(PController pController) => Logic?.Init(pController);
    public void Move(Vector3 direction, float speed) => Logic?.Move(direction, speed);

    /// <summary>Makes the character hold a weapon. The number is ignored, since all weapons are held in the same way.</summary>
    public void SetWeapon(int weapon) => Logic?.SetWeapon(weapon);

    /// <summary>Starts or ends climbing.</summary>
    /// <param name="direction">Direction of the climb, as the model's animations number it.</param>
    public void Climb(bool enable, float direction) => Logic?.Climb(enable, direction);

    /// <summary>Plays a throw: 1 as the grenade is prepared, 0 as it is thrown.</summary>
    public void Grenade(int state) => Logic?.Grenade(state);

    /// <summary>Plays a shot: 1 while firing, otherwise 0.</summary>
    public void Shoot(int state) => Logic?.Shoot(state);

    /// <summary>Sets the stance of the character: an <see cref="AnimationState"/> as an int.</summary>
    public void State(int state) => Logic?.State(state);
    public void Crouch(bool value) => Logic?.Crouch(value);
    public void Reload(bool value) => Logic?.Reload(value);

    /// <summary>Plays a phase of a jump: 0 for taking off, 1 for falling, 2 for landing, and -1 when the jump is over.</summary>
    public void Jump(int jumpState) => Logic?.Jump(jumpState);
    public void Hit() => Logic?.Hit();

    /// <summary>Turns the model towards a point. A model that no camera sees doesn't turn, but one without a mesh always does.</summary>
    public void Aim(Vector3 point)
    {
        Point = point;
        if (renderer.AliveOrNull()?.IsSeen != false) Logic?.Aim(point);
    }

    public void Death()
    {
        Log.Info($"{Object.Name} Death", this);
        Logic?.Death();
    }

    public void Respawn()
    {
        Log.Info($"{Object.Name} Respawn", this);
        Logic?.Respawn();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.WeaponUsed: SetWeapon(1); break;
            case Message.Destroy: Death(); break;
            case Message.Movement: Move(parameters.Get<Vector3>(0), parameters.Get<float>(0)); break;
            case Message.Aiming: Aim(parameters.Get<Vector3>(0)); break;
            case Message.Respawn: Respawn(); break;
            case Message.AnimationRequest: Answer(parameters); break;
        }
    }

    protected override void OnCreated()
    {
        Init();
        renderer = Object.GetBelow<MeshView>(evenInactive: true);
    }

    protected override void OnFirstFrame()
    {
        started = true;
        (handler ??= Get<IAnimatorHandler>())?.AddSubscriber(this);
        InitLogic();
        if (animation != null) ActionServices.AnimationController?.AddAnimation(animation);
    }

    protected override void OnDestroyed()
    {
        if (animation != null) ActionServices.AnimationController?.RemoveAnimation(animation);
    }

    void InitLogic() => Logic?.Init(this, Animator, Root, angularSpd, PController, animation);

    void Answer(object?[] request)
    {
        switch (request.Get<AnimationType>(0))
        {
            case AnimationType.Aiming: Aim(request.Get<Vector3>(0)); break;
            case AnimationType.Reload: Reload(request.Get<bool>(0)); break;
            case AnimationType.Crouch: Crouch(request.Get<bool>(0)); break;
            case AnimationType.Grenade: Grenade(request.Int()); break;
            case AnimationType.Death: Death(); break;
            case AnimationType.Hit: Hit(); break;
            case AnimationType.Jump: Jump(request.Int()); break;
            case AnimationType.Respawn: Respawn(); break;
            case AnimationType.State: State(request.Int()); break;
            case AnimationType.Shoot: Shoot(request.Int()); break;
            case AnimationType.Climb: Climb(request.Get<bool>(0), request.Get<float>(0)); break;
        }
    }
}

/// <summary>Tells a unit's animations what the unit does.</summary>
public interface IAnimatorHandler : ISender, ISubscriber
{
    /// <summary>Sets the sender whose messages are turned into animations, usually the controller of the unit.</summary>
    void SetSender(ISender? sender);

    /// <summary>Sets the net player whose movement and aim are shown.</summary>
    void SetPlayer(INetPlayer player);
}

/// <summary>What a <see cref="Message.AnimationRequest"/> asks for.</summary>
public enum AnimationType
{
    None = 0, Move = 1, Aiming = 2, Reload = 3, Crouch = 4, Attack = 5, Grenade = 6,
    Death = 7, Hit = 8, Jump = 9, Respawn = 10, State = 11, Shoot = 12, Climb = 13,
}
