namespace Vrex.BOTS;

/// <summary>
/// AI of a bot. It runs the actions of its current status one after another, and moves its unit as a player's input would.
/// The unit's controller holds the AI and calls <see cref="Tick"/>.
/// </summary>
public class AI : IAI
{
    /// <summary>Share of its usual speed at which a neutral unit walks.</summary>
    const float NeutralPace = 0.25f;

    /// <summary>
    /// Metres behind its leader. Beyond <c>Lagging</c> a follower passes through everything to catch up; beyond <c>Lost</c>
    /// its collider stays as it is.
    /// </summary>
    const float Lagging = 20, Lost = 40;

    /// <summary>Factor on the squared attack distance within which a chase has arrived.</summary>
    const float ArrivalLeeway = 1.2f;

    /// <summary>Longest time between two ticks in seconds, during which the unit keeps its direction.</summary>
    const float SecondsUnsteered = 0.11f;

    readonly List<AIActionBase> actionsQueue = [];
    readonly Route route = new();
    Dictionary<AIStatus, AIBehaviour>? behaviours;
    AIBehaviour? currentBehaviour;
    AIActionBase? currentAction;
    SubscriberList? subscribers;
    Clamper speed = Clamper.Zero;

    /// <summary>Creates the AI of a unit. The unit must already have its controller and its settings.</summary>
    public AI(SceneObject unit)
    {
        Unit = unit;
        Bind();
    }

    /// <summary>The unit that the AI controls.</summary>
    public SceneObject Unit { get; }
    public Transform Transform => Unit.Transform;
    public ColliderInfo? ColliderInfo { get; set; }
    public Collider? Collider { get; set; }
    public IUnitController? Controller { get; private set; }
    public PController? PController => Controller as PController;

    /// <summary>Current status of the bot. Only the actions of this status run.</summary>
    public AIStatus Status { get; protected set; }

    public bool Enabled { get; set; } = true;

    /// <summary>
    /// Whether the bot is an opponent in its own right, such as the leader of a crowd. False for its followers and for neutral
    /// passers-by. Only such an opponent follows a target around walls, and notices when it arrives.
    /// </summary>
    public bool Main { get; set; }

    /// <summary>Whether the bot belongs to nobody, as a passer-by does, and so walks slowly. Set this before the bot's first frame, or set <see cref="Owner"/> instead.</summary>
    public bool Neutral { get; set; }

    /// <summary>Metres from its target at which a chase has arrived, and from its point within which a follower stands still.</summary>
    public float AttackDistance { get; set; } = 10;

    /// <summary>Distance in metres for the AI of a game. The base class doesn't use it.</summary>
    public float MinimalDistance { get; set; } = 3;

    /// <summary>Metres within which the AI of a game looks for targets. The base class doesn't use it.</summary>
    public float SearchDistance { get; set; } = 20;

    /// <summary>How aggressive the bot is. Set and read only by games.</summary>
    public int AgressionCount { get; set; }

    /// <summary>Target that a game has given to the bot. Set and read only by games.</summary>
    public Transform? MainTarget { get; set; }

    /// <summary>Spawn points that a game has given to the bot. Set and read only by games.</summary>
    public List<Transform>? Spawns { get; set; }
    public List<Vector3>? Path { get; set; }

    /// <summary>Whether the AI of a game looks for enemies. The base class doesn't use it.</summary>
    protected bool FindEnemy { get; set; }

    public int Team => 0;
    public string Description { get => "[AI] "; set { } }
    public IReadOnlyList<ISubscriber> Subscribers => subscribers?.Active ?? [];

    /// <summary>The leader whom the bot follows; null if there is none. Setting this to null makes the bot neutral.</summary>
    public IUnitController? Owner
    {
        get;
        set
        {
            ActionServices.AIDispacther?.SetOwner(field?.Team ?? -1, value?.Team ?? -1, this);
            field = value;
            if (value == null) Stand();
            else if (Transform.Position.Y != 0) Transform.Position = Transform.Position with { Y = 0 };
            Neutral = value == null;
            SetPace();
        }
    }

    /// <summary>Metres that the unit may move before the next tick.</summary>
    float Stride => speed.current * SecondsUnsteered;

    /// <summary>Returns the squared length of a vector, ignoring height.</summary>
    public static float GetSqrMagniture(Vector3 vector) => vector.X * vector.X + vector.Z * vector.Z;

    public T? GetComponent<T>() where T : class => Unit.Get<T>();
    public T? GetComponentInChildren<T>() where T : class => Unit.GetBelow<T>();

    /// <summary>Sets which speed setting the AI changes, for example to slow down a neutral bot.</summary>
    public void SetSpeed(Clamper speed) => this.speed = speed;

    public void AddSubscriber(ISubscriber subscriber)
    {
        if (subscriber.IsAlive()) (subscribers ??= new()).Add(subscriber);
        else Log.Error($"Subscriber is null! {Description}", Unit);
    }

    public void RemoveSubscriber(ISubscriber subscriber) => subscribers?.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers?.Send(message, parameters);

    public void OnCreated() { }
    public virtual void OnFirstFrame() => Bind();
    public virtual void OnDestroyed() { }

    /// <summary>
    /// Does one step: starts an action, goes on with the current one, or queues the next. So an action begins two ticks
    /// after the last one has ended.
    /// </summary>
    public void Tick()
    {
        if (!Enabled || behaviours == null) return;
        if (currentBehaviour == null) SetCurrentBehavior(GetBehaviour(Status));
        else if (currentAction is { Ended: false }) currentAction.Process();
        else if (actionsQueue.Count > 0)
        {
            currentAction = actionsQueue[0];
            currentAction.Process();
        }
        else QueueNextAction();
    }

    /// <summary>Adds an action that runs while the bot has this status.</summary>
    public void AddAction(AIStatus status, AIActionBase? action)
    {
        if (action == null)
        {
            Log.Error($"Action is null for [{status}] action  to {Unit.Name}", Unit);
            return;
        }
        behaviours ??= [];
        if (!behaviours.TryGetValue(status, out var behaviour)) behaviours[status] = behaviour = new(status);
        behaviour.AddAction(action);
    }

    /// <summary>Removes an action that has ended.</summary>
    public virtual void EndAction(AIActionBase action)
    {
        actionsQueue.Remove(action);
        GetBehaviour(Status)?.RemoveAction(action);
    }

    /// <summary>
    /// Removes all actions of the current status, even before the first tick. A bot that is recruited as soon as it appears
    /// must not finish its stroll first.
    /// </summary>
    public void ClearActions()
    {
        actionsQueue.Clear();
        (currentBehaviour ?? GetBehaviour(Status))?.ClearActions();
        currentAction = null;
    }

    public AIBehaviour? GetBehaviour(AIStatus status) => behaviours?.GetValueOrDefault(status);

    /// <summary>Makes these the actions to run, and queues the first.</summary>
    public void SetCurrentBehavior(AIBehaviour? behaviour)
    {
        currentBehaviour = behaviour;
        QueueNextAction();
    }

    /// <summary>Looks for a target and adds the actions that go after it. The base class finds nothing; a game's AI overrides this.</summary>
    /// <returns>Whether the bot has found something to do.</returns>
    public virtual bool Search(bool enemy) => false;

    /// <summary>Moves towards a point that may itself move.</summary>
    /// <returns>Whether the bot has arrived. Always false unless <see cref="Main"/> is set.</returns>
    public virtual bool Follow(Vector3 point)
    {
        var position = Transform.Position;
        var reach = AttackDistance * AttackDistance;
        var squared = GetSqrMagniture(point - position);
        if (Main)
        {
            Steer(route.FirstTurn(this, position, point) - position);
            return squared < reach * ArrivalLeeway;
        }
        if (!Neutral && squared <= Lost * Lost) Collider?.Enabled = squared <= Lagging * Lagging;
        if (squared > reach) Approach(point - position);
        else Stand();
        return false;
    }

    /// <summary>Walks to a point, around obstacles.</summary>
    /// <returns>Whether the bot has arrived, or can't get any nearer.</returns>
    public bool MoveToPoint(Vector3 point, float stopDistance)
    {
        var position = Transform.Position;
        var next = GetSqrMagniture(point - position) <= stopDistance * stopDistance ? null : route.Next(this, position, point, Stride / 2);
        AimintToPoint(next ?? point);
        if (next is not { } corner) Stand();
        else if (corner == point) Approach(point - position);
        else Steer(corner - position);
        return next == null;
    }

    /// <summary>Tells the subscribers that the bot aims at this point.</summary>
    public void AimintToPoint(Vector3 point)
    {
        if (subscribers != null) Event(Message.Aiming, new Ray(Transform.Position, point - Transform.Position), point);
    }

    public void Stand() => Controller?.SetAxis(0, 0);

    /// <summary>Moves towards a point. The last step is only as long as the rest of the way, so that the unit doesn't dance around its point.</summary>
    void Approach(Vector3 way) => Steer(way, leastLength: Stride);

    void Steer(Vector3 way, float leastLength = 0)
    {
        var length = Math.Max(MathF.Sqrt(GetSqrMagniture(way)), leastLength);
        if (length > 0) Controller?.SetAxis(way.X / length, way.Z / length);
        else Stand();
    }

    void QueueNextAction()
    {
        if (currentBehaviour?.PriorityAction is { } action) actionsQueue.Add(action);
    }

    void Bind()
    {
        ColliderInfo = Unit.Get<ColliderInfo>();
        Collider = Unit.Get<Collider>();
        Controller = ColliderInfo?.Controller ?? Unit.Get<IUnitController>();
        speed = Controller?.SettingsContainer.GetSetting(SettingName.Speed) ?? speed;
        SetPace();
        route.Invalidate();
        if (subscribers == null) return;
        Event(Message.Button, ButtonKey.Tab, ButtonMode.Down);
        Event(Message.Button, ButtonKey.Walk, ButtonMode.Down);
    }

    void SetPace() => speed.SetUnclamped(Neutral ? speed.min * NeutralPace : speed.min);
}

/// <summary>An AI that does nothing.</summary>
public class EmptyAI : IAI
{
    public bool Main { get; set; }
    public bool Enabled { get; set; }
    public int Team { get; set; }
    public List<Vector3>? Path { get; set; }
    public string Description { get; set; } = "";
    public IReadOnlyList<ISubscriber> Subscribers { get; set; } = [];

    public void OnCreated() { }
    public void OnFirstFrame() { }
    public void Tick() { }
    public void OnDestroyed() { }
    public void AddSubscriber(ISubscriber subscriber) { }
    public void RemoveSubscriber(ISubscriber subscriber) { }
    public void Event(Message message, params object?[] parameters) { }
}
