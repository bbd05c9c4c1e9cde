namespace Vrex.BOTS;

/// <summary>
/// The brain of a bot. It runs the actions of its mood one after another, and steers its unit for them as a player's
/// input would. The unit's controller holds it and lets it think.
/// </summary>
public class AI : IAI
{
    /// <summary>The share of its speed at which somebody strolls who belongs to nobody.</summary>
    const float NeutralPace = 0.25f;

    /// <summary>A follower who lags more than the first passes through everything to catch up; beyond the second it stays as it is.</summary>
    const float Lagging = 20, Lost = 40;

    /// <summary>By so much the square of the distance may exceed that of the attack distance for a chase to have arrived.</summary>
    const float ArrivalLeeway = 1.2f;

    /// <summary>The longest that a unit goes on as it was told: to the next tick, on a slow display too.</summary>
    const float SecondsUnsteered = 0.11f;

    readonly List<AIActionBase> actionsQueue = [];
    readonly Route route = new();
    Dictionary<AIStatus, AIBehaviour>? behaviours;
    AIBehaviour? currentBehaviour;
    AIActionBase? currentAction;
    SubscriberList? subscribers;
    Clamper speed = Clamper.Zero;

    /// <summary>Binds at once, so the unit must have its controller and its settings by then.</summary>
    public AI(SceneObject unit)
    {
        Unit = unit;
        Bind();
    }

    public SceneObject Unit { get; }
    public Transform Transform => Unit.Transform;
    public ColliderInfo? ColliderInfo { get; set; }
    public Collider? Collider { get; set; }
    public IUnitController? Controller { get; private set; }
    public PController? PController => Controller as PController;

    /// <summary>The mood whose actions run. Those of other moods wait.</summary>
    public AIStatus Status { get; protected set; }

    public bool Enabled { get; set; } = true;

    /// <summary>A bot of its own, which finds its way round walls and arrives. Any other only runs after its point.</summary>
    public bool Main { get; set; }

    /// <summary>Belongs to nobody. The pace follows at the next binding or change of owner.</summary>
    public bool Neutral { get; set; }

    /// <summary>How near a chase must come, and how far a follower may be from its point before it moves.</summary>
    public float AttackDistance { get; set; } = 10;

    // What games and their brains note here for themselves.
    public float MinimalDistance { get; set; } = 3;
    public float SearchDistance { get; set; } = 20;
    public int AgressionCount { get; set; }
    public Transform? MainTarget { get; set; }
    public List<Transform>? Spawns { get; set; }
    public List<Vector3>? Path { get; set; }
    protected bool FindEnemy { get; set; }

    public int Team => 0;
    public string Description { get => "[AI] "; set { } }
    public IReadOnlyList<ISubscriber> Subscribers => subscribers?.Active ?? [];

    /// <summary>The leader whom it follows; without one it is neutral.</summary>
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

    /// <summary>How far the unit may get before it is steered again.</summary>
    float Stride => speed.current * SecondsUnsteered;

    public static float GetSqrMagniture(Vector3 vector) => vector.X * vector.X + vector.Z * vector.Z;

    public T? GetComponent<T>() where T : class => Unit.Get<T>();
    public T? GetComponentInChildren<T>() where T : class => Unit.GetBelow<T>();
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

    /// <summary>Does one thing only, so an action begins two ticks after the one before it has ended.</summary>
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

    public virtual void EndAction(AIActionBase action)
    {
        actionsQueue.Remove(action);
        GetBehaviour(Status)?.RemoveAction(action);
    }

    /// <summary>Also before its first tick: whoever is recruited as he appears must not finish his stroll first.</summary>
    public void ClearActions()
    {
        actionsQueue.Clear();
        (currentBehaviour ?? GetBehaviour(Status))?.ClearActions();
        currentAction = null;
    }

    public AIBehaviour? GetBehaviour(AIStatus status) => behaviours?.GetValueOrDefault(status);

    public void SetCurrentBehavior(AIBehaviour? behaviour)
    {
        currentBehaviour = behaviour;
        QueueNextAction();
    }

    /// <summary>For a game's brain to look for a target, and to add the actions that go after it.</summary>
    /// <returns>Whether it has found something to do.</returns>
    public virtual bool Search(bool enemy) => false;

    /// <summary>Steers after a point that may move.</summary>
    /// <returns>Whether it has arrived, which only a main bot does.</returns>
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

    /// <summary>Walks to a point, round what is in the way.</summary>
    /// <returns>Whether it is there, or as near as one can get.</returns>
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

    public void AimintToPoint(Vector3 point)
    {
        if (subscribers != null) Event(Message.Aiming, new Ray(Transform.Position, point - Transform.Position), point);
    }

    public void Stand() => Controller?.SetAxis(0, 0);

    /// <summary>The last step is only as long as what is left, or the unit would dance round its point.</summary>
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

/// <summary>A brain that does nothing.</summary>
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
