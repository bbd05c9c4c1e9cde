namespace Vrex;

/// <summary>Shows on a model what its unit does, in the words of one <see cref="IAnimatorLogic"/>.</summary>
public class AnimatorSystemBase : DescribedBehaviour, ISubscriber
{
    /// <summary>The figure whose rules the logic feeds: the first below, unless told.</summary>
    public Animator? animator;

    /// <summary>The figure whose clips are played by name. Only such a one can be spared when it is far away.</summary>
    public Animator? animation;

    /// <summary>What turns towards the point aimed at: its own object, unless told.</summary>
    public Transform? root;
    public Transform? aimingPoint;

    /// <summary>The share of the way to the point aimed at that it turns in a second.</summary>
    public float angularSpd = 2;
    public AnimatorLogicType logicType = AnimatorLogicType.Rifleman;

    MeshView? renderer;
    IAnimatorHandler? handler;
    bool started;

    public PController? PController { get; set; }

    /// <summary>With the type <see cref="AnimatorLogicType.None"/>, one of its own can be handed over before the first frame.</summary>
    public IAnimatorLogic? Logic { get; set; }
    public Animator? Animator => animator ??= Object.GetBelow<Animator>(evenInactive: true);
    public Transform Root => root ??= Transform;
    public Transform AimingPoint => aimingPoint ??= Root;

    /// <summary>What was last aimed at, seen or not.</summary>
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

    /// <summary>Makes the logic anew. A type without one leaves it as it is.</summary>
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

    public void InitSimple(PController pController) => Logic?.Init(pController);
    public void Move(Vector3 direction, float speed) => Logic?.Move(direction, speed);
    public void SetWeapon(int weapon) => Logic?.SetWeapon(weapon);
    public void Climb(bool enable, float direction) => Logic?.Climb(enable, direction);
    public void Grenade(int state) => Logic?.Grenade(state);
    public void Shoot(int state) => Logic?.Shoot(state);
    public void State(int state) => Logic?.State(state);
    public void Crouch(bool value) => Logic?.Crouch(value);
    public void Reload(bool value) => Logic?.Reload(value);
    public void Jump(int jumpState) => Logic?.Jump(jumpState);
    public void Hit() => Logic?.Hit();

    /// <summary>A model that no camera sees does not turn. One without a mesh always does.</summary>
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
        handler?.RemoveSubscriber(this);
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

/// <summary>Feeds a unit's animation with what drives the unit.</summary>
public interface IAnimatorHandler : ISender, ISubscriber
{
    void SetSender(ISender? sender);
    void SetPlayer(INetPlayer player);
}

/// <summary>What an <see cref="Message.AnimationRequest"/> asks for.</summary>
public enum AnimationType
{
    None = 0, Move = 1, Aiming = 2, Reload = 3, Crouch = 4, Attack = 5, Grenade = 6,
    Death = 7, Hit = 8, Jump = 9, Respawn = 10, State = 11, Shoot = 12, Climb = 13,
}
