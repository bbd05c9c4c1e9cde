namespace Vrex.TRAFFIC;

/// <summary>A vehicle on the road: the player's, which accelerates while the pedal is held, or a car or train of the crossing traffic.</summary>
public partial class VehicleTraffic : MonoBehaviourBase
{
    public const string TemplatePath = "Prefabs/Vehicles/vehicles.logic";

    /// <summary>Height in metres above the vehicle at which the ray that finds the road starts.</summary>
    const float RayHeight = 5;

    /// <summary>Length in metres of the ray that finds the road.</summary>
    const float RayLength = 100;

    /// <summary>Height in metres of the vehicle above the road.</summary>
    const float AboveRoad = 0.05f;

    /// <summary>Speed in metres per second above which the vehicle can turn.</summary>
    const float LeastTurningSpeed = 1;

    /// <summary>Called at the end of a drive. The flag is true if the vehicle reached the end of the road, and false if it crashed.</summary>
    public Action<VehicleTraffic, bool>? OnEndMove;

    /// <summary>Called with <see cref="DistancePercent"/> after every physics step.</summary>
    public Action<float>? OnMove;

    /// <summary>Settings for speed (<c>Speed</c>), acceleration (<c>Accelerate</c>) and deceleration (<c>Reduction</c>).</summary>
    public Settings settings = new();
    public Body rigidbody = null!;

    /// <summary>Collider that takes part in crashes.</summary>
    public Collider hull = null!;
    public Transform modelParent = null!;

    /// <summary>Contains what only the player's vehicle has, such as the trigger for near misses.</summary>
    public SceneObject playerParts = null!;

    /// <summary>Saved distance in metres that the player has driven since the last crash.</summary>
    public ReferenceGetter scores = new();

    /// <summary>Saved longest distance in metres that the player has driven without a crash.</summary>
    public ReferenceGetter bestScores = new();

    /// <summary>How fast the vehicle turns towards the next waypoint, as a rate per second.</summary>
    public float rotationSpeed = 8;

    /// <summary>Distance in metres at which traffic has reached a waypoint. For the player's vehicle, each waypoint has its own radius.</summary>
    public float pointDistance = 2;

    /// <summary>Lowest speed of the player's vehicle during a drive, in metres per second.</summary>
    public float minSpeed = 3;

    /// <summary>Drag that slows the vehicle down while it is not driven.</summary>
    public float coastingDrag = 4;

    /// <summary>Size in metres of the player's collider. It is the same for all models, so that each has the same chances.</summary>
    public Vector3 playerHull = new(1.7f, 1.4f, 3.4f);

    /// <summary>Greatest length of the player's model in metres. Longer models are scaled down.</summary>
    public float playerLength = 4.6f;

    Clamper acceleration = new(), reduction = new();
    Way? way;
    Waypoint? nextWaypoint, lastWaypoint;
    int nextWaypointIndex;
    float fullDistance, currentDistance;
    double moveDistance;
    Vector3 oldPosition;
    bool oldInput;
    LayerMask road, roadOrBridge;
    DataUnitsTraffic? dataUnits;
    DataUnitTraffic? dataUnit;

    /// <summary>Current speed and its limits, in metres per second. All vehicles of one spawn share this object.</summary>
    public Clamper Speed { get; private set; } = new();
    public VehicleModel? Model { get; private set; }
    public CameraSystemTraffic? Camera { get; set; }
    public LevelTraffic? LevelTraffic { get; set; }

    /// <summary>Whether this is the player's vehicle.</summary>
    public bool IsMe { get; private set; }

    /// <summary>Whether a drive is in progress.</summary>
    public bool InputOn { get; private set; }

    /// <summary>Whether the vehicle turns towards its next waypoint.</summary>
    public bool CanRotate { get; set; } = true;

    /// <summary>Whether the vehicle is driven. If not, it coasts to a stop.</summary>
    public bool CanMove
    {
        get;
        set
        {
            field = value;
            rigidbody.Drag = value ? 0 : coastingDrag;
        }
    }

    /// <summary>Share of the road that the vehicle has covered, from 0 to 1.</summary>
    public float DistancePercent => fullDistance > 0 ? Math.Clamp(1 - currentDistance / fullDistance, 0, 1) : 1;

    /// <summary>Prepares the vehicle for a new drive.</summary>
    public void Init(bool isMe)
    {
        IsMe = isMe;
        InputOn = !isMe;
        CanMove = false;
        oldInput = false;
        Speed = settings[SettingName.Speed];
        acceleration = settings[SettingName.Accelerate];
        reduction = settings[SettingName.Reduction];
        rigidbody.HasFixedRotation = !isMe;
        playerParts.Active = isMe;
        if (!isMe) Speed.min = Speed.max;
        Speed.Reset();
        ForgetIncidents();
        if (!isMe) return;
        // Skipped for the first drive of a session, which continues the distance saved in the profile.
        if (way != null) WriteScore();
        Camera?.StartZoom();
        Camera?.SetTarget(Transform);
    }

    /// <summary>Puts the vehicle on a route.</summary>
    /// <param name="start">Waypoint to start from, or null for the first one. If given, the camera zooms in.</param>
    public void SetWay(Way way, Waypoint? start)
    {
        this.way = way;
        SetWaypoint(way, start ?? way.Waypoints[0]);
        if (start != null) Camera?.SetZoom(reverse: false);
        ResetWay();
        fullDistance = currentDistance;
    }

    /// <summary>Sets the waypoint that the vehicle drives to next.</summary>
    public void SetWaypoint(Way way, Waypoint waypoint)
    {
        nextWaypoint = waypoint;
        nextWaypointIndex = Math.Max(Array.LastIndexOf(way.Waypoints, waypoint), 0);
    }

    /// <summary>Puts the vehicle on its next waypoint, undamaged and at rest.</summary>
    public void ResetWay()
    {
        rigidbody.Kind = BodyKind.Dynamic;
        rigidbody.HasGravity = false;
        rigidbody.Velocity = default;
        rigidbody.AngularVelocity = default;
        SetPosition(nextWaypoint!.Position);
        lastWaypoint = way!.Waypoints[^1];
        currentDistance = Vector3.Distance(lastWaypoint.Position, nextWaypoint.Position);
        if (IsMe)
        {
            Camera?.SetTargetPosition();
            moveDistance = scores.Data?.AmountValue ?? 0;
            FollowGarage();
        }
        passenger.AliveOrNull()?.Destroy();
        passenger = null;
        IsCrashed = false;
        missed.Clear();
    }

    /// <summary>Puts the vehicle on the road at this position.</summary>
    public void SetPosition(Vector3 position) => Transform.Position = oldPosition = OnRoad(position, roadOrBridge);

    /// <summary>Moves the vehicle forward by this distance on a straight road, as if it had driven there.</summary>
    public void AdvanceBy(float metres)
    {
        SetPosition(Transform.Position + Transform.Forward * metres);
        SetWaypoint(way!, lastWaypoint!);
    }

    public void SetSpeed(Clamper speed) => Speed = speed;

    public bool IsBehind(VehicleTraffic other) => Vector3.Dot(other.Transform.Position - Transform.Position, Transform.Forward) > 0;

    /// <summary>Replaces the vehicle's model. The previous model returns to the pool.</summary>
    public void SetModel(VehicleModel? model)
    {
        if (model == null) return;
        if (Model.IsAlive()) Pool?.PutIntoPool(Model.Object.Name, Model);
        Model = model;
        model.Transform.SetParentEmpty(modelParent);
        model.Transform.LocalScale = new(IsMe ? Math.Min(playerLength / model.Length, 1) : 1);
        hull.Size = IsMe ? playerHull : model.hull;
        hull.Centre = new(0, hull.Size.Y / 2, IsMe ? 0 : model.hullShift);
        Object.SetLayerBelow(Layers.Named(IsMe ? "VehiclePlayer" : "VehicleOther"));
    }

    /// <summary>Shows the model and colour that are selected in the garage.</summary>
    public void OnChangeUnits()
    {
        if (dataUnits?.Current is { } chosen && chosen != dataUnit)
        {
            dataUnit = chosen;
            Log.Info($"{Object.Name.FormatString("color:cyan")} set current: {chosen.ReferenceId.FormatString("color:yellow")}", this);
            SetModel(VehicleModel.Take(Resources.Load<Template>(chosen.Reference!.Prefab)));
        }
        OnChangeColor();
    }

    public void OnChangeColor() => Model?.Paint(dataUnit?.Colors.Current?.Reference?.Material);

    /// <summary>Starts the drive of the player's vehicle.</summary>
    public void StartGame()
    {
        InputOn = true;
        CanMove = !pickUp.IsAlive();
        Speed.min = minSpeed;
    }

    /// <summary>Changes the speed of the player's vehicle, depending on the pedal. Called in every frame.</summary>
    public void Accelerate()
    {
        if (!CanMove || !IsMe) return;
        var pressed = Pedal.IsHeld;
        Speed.Plus((pressed && InputOn ? acceleration.current : -reduction.current) * Clock.Delta);
        if (oldInput && !pressed) DrawSkidmarks();
        oldInput = pressed;
    }

    /// <summary>Drives towards the next waypoint. Called in every physics step.</summary>
    public void Move()
    {
        if (!InputOn || !nextWaypoint.IsAlive()) return;
        var position = Transform.Position;
        Steer((nextWaypoint.Position - position) with { Y = 0 });
        currentDistance = Vector3.Distance(position, lastWaypoint!.Position);
        OnMove?.Invoke(DistancePercent);
        if (CanMove) rigidbody.Velocity = Transform.Forward with { Y = 0 } * Speed.current;
        moveDistance += Vector3.Distance(oldPosition, position);
        oldPosition = position;
        if (IsMe)
        {
            WriteScore();
            Transform.Position = OnRoad(position, road);
        }
        if (Vector3.Distance(position, nextWaypoint.Position) < (IsMe ? nextWaypoint.Radius : pointDistance)) Reach(nextWaypoint);
    }

    protected override void OnCreated() => (road, roadOrBridge) = (LayerMask.Of("Default"), LayerMask.Of("Default", "Bridge"));
    protected override void OnPhysics() => Move();

    protected override void OnFrame()
    {
        Accelerate();
        Model?.Roll(CanMove ? Speed.current * Clock.Delta : 0);
    }

    protected override void OnDestroyed() => fieldObject.AliveOrNull()?.Destroy();

    void Steer(Vector3 to)
    {
        if (to == Vector3.Zero) return;
        var angle = ExtensionMethods.AngleSigned(Transform.Forward, to, Transform.Up);
        Model?.Steer(angle, Clock.PhysicsStep);
        if (CanRotate && rigidbody.Velocity.Length() > LeastTurningSpeed)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, EulerAngles.LookRotation(to), Clock.PhysicsStep * rotationSpeed);
    }

    void Reach(Waypoint point)
    {
        if (point.Type == WaypointType.Stop) SetPassenger();
        if (++nextWaypointIndex < way!.Waypoints.Length) nextWaypoint = way.Waypoints[nextWaypointIndex];
        else EndWay(won: true);
    }

    static Vector3 OnRoad(Vector3 place, LayerMask layers) =>
        PhysicsWorld.Raycast(new(place + Vector3.UnitY * RayHeight, -Vector3.UnitY), RayLength, out var hit, layers) ? place with { Y = hit.Point.Y + AboveRoad } : place;

    void WriteScore()
    {
        var metres = Math.Round(moveDistance);
        if (scores.GetData<DataResource>() is { } score && score.Value != metres) score.Set(metres);
    }

    void FollowGarage()
    {
        dataUnits?.OnChangedCollection -= OnChangeUnits;
        dataUnits = ExtensionsBase.GetDatas<DataUnitsTraffic>(ReferenceType.Units);
        dataUnits?.OnChangedCollection += OnChangeUnits;
        OnChangeUnits();
    }
}
