namespace Vrex.YARROWGATE;

/// <summary>
/// A unit that moves straight ahead: an animal of the player's chain, a stray that waits to join, or a vehicle. Animals move
/// from point to point. From the last point of a section they cross the road to the next section.
/// </summary>
public class UnitResque : MonoBehaviourBase, ITriggerListener
{
    /// <summary>Path of the template for animals and vehicles. It has no model.</summary>
    public const string TemplatePath = "Prefabs/Units/units.logic";

    /// <summary>Height in metres above the unit at which the ray that finds the ground starts.</summary>
    const float RayHeight = 5;

    /// <summary>Length in metres of the ray that finds the ground.</summary>
    const float RayLength = 100;

    /// <summary>Height in metres of the unit above the ground.</summary>
    const float GroundGap = 0.05f;

    /// <summary>Greatest heading in degrees that counts as facing forward.</summary>
    const float Straight = 0.5f;

    /// <summary>Remaining angle in degrees at which a turn ends at once.</summary>
    const float Snap = 5;

    /// <summary>Heading in degrees at which an animal looks back.</summary>
    const float Backwards = 180;

    /// <summary>How quickly the animal turns, as a rate per second.</summary>
    const float TurnRate = 6;

    /// <summary>Time in seconds by which an animal starts after the one ahead.</summary>
    const float Lag = 0.05f;

    /// <summary>Parent of the unit's model.</summary>
    public Transform modelParent = null!;

    /// <summary>Speed in metres per second. It grows while the unit moves, and returns to the minimum at each point.</summary>
    public Clamper speed = new(10, 10, 10);

    /// <summary>Increase of the speed in metres per second, for each second.</summary>
    public float acceleration = 5;

    /// <summary>Length of the unit's whole way in metres. Set only by the template; 0 if unknown.</summary>
    public float fullDistance;

    /// <summary>Length in metres of the way that is still ahead. Set only by the template, and not updated while the unit moves.</summary>
    public float currentDistance;

    Animator? animator;

    /// <summary>Game time in seconds at which the unit reached its latest point. It may lie between two frames.</summary>
    double arrivedAt = double.NegativeInfinity;

    /// <summary>Raised when the unit stops. The flag is true at a point or at the end of the road, and false after a collision with a vehicle.</summary>
    public event Action<UnitResque, bool>? OnEndMove;

    /// <summary>The game controller. Null for vehicles and for strays that have not joined.</summary>
    public GameControllerResque? GameController { get; set; }

    /// <summary>Level in which the unit walks. Null for vehicles and for strays that have not joined.</summary>
    public LevelResque? Level { get; set; }

    /// <summary>The point that the unit occupies until it walks on.</summary>
    public TargetPointResque? OldTarget { get; private set; }

    public SceneObject? Model { get; private set; }

    /// <summary>Whether the unit belongs to the player's chain.</summary>
    public bool IsMe { get; set; }

    /// <summary>Whether the unit reacts to the player's control.</summary>
    public bool InputOn { get; set; }

    /// <summary>Whether the unit has arrived at its <see cref="Target"/>.</summary>
    public bool OnTarget { get; private set; }

    /// <summary>Whether the unit has collided with a vehicle.</summary>
    public bool IsHit { get; private set; }

    /// <summary>Place in the chain, counted from the rear.</summary>
    public int Index { get; set; }

    /// <summary>Section of the level in which the unit stands, or to which it is moving.</summary>
    public int CurrentStage { get; set; }

    /// <summary>Index of the point on which the unit stands, or to which it is moving.</summary>
    public int CurrentIndex { get; set; }

    /// <summary>
    /// Direction in degrees in which an animal of the chain looks: 0 forward, 180 back. Stored as a number, since the angle read
    /// from the rotation may be 359.8 instead of 0.
    /// </summary>
    public float Heading { get; private set; }

    /// <summary>Time in seconds at which the unit got its target.</summary>
    public double TimeSetTarget { get; private set; }

    /// <summary>The next animal of the chain towards the front.</summary>
    public UnitResque? PrevUnit { get; private set; }

    /// <summary>The next animal of the chain towards the rear.</summary>
    public UnitResque? NextUnit
    {
        get;
        set
        {
            value?.PrevUnit = this;
            field = value;
        }
    }

    /// <summary>The point to which the unit walks, or on which it stands.</summary>
    public TargetPointResque? Target
    {
        get;
        set
        {
            if (value != field)
            {
                field = value;
                OnTarget = false;
                TimeSetTarget = Clock.Time;
            }
        }
    }

    /// <summary>Whether the unit walks, or waits to start.</summary>
    public bool CanMove
    {
        get;
        set
        {
            Show(value ? Gait.Walking : Gait.Standing);
            field = value;
        }
    }

    /// <summary>Share of the way that the unit has covered, 0 to 1. Always 0 without a <see cref="fullDistance"/>.</summary>
    public float DistancePercent => fullDistance == 0 ? 0 : Math.Clamp(1 - currentDistance / fullDistance, 0, 1);

    /// <summary>Game time in seconds from which the unit may follow the animal ahead.</summary>
    double FollowsFrom => PrevUnit == null ? double.NegativeInfinity : PrevUnit.TimeSetTarget + Lag;

    UnitResque Front => PrevUnit?.Front ?? this;
    UnitResque Rear => NextUnit?.Rear ?? this;
    bool FacesForward => Math.Abs(Heading) <= Straight;

    /// <summary>Values of the number "State" in the model's animator.</summary>
    enum Gait { Standing = 0, Walking = 1, Hit = 2 }

    public static UnitResque Create(string templatePath) => Resources.Load<Template>(templatePath)!.Create().Get<UnitResque>()!;

    /// <summary>Sets whether the unit belongs to the player's chain.</summary>
    public void Init(bool isMe) => IsMe = isMe;

    /// <summary>Restores the unit after a hit and lets it walk to a point.</summary>
    /// <param name="runUp">Distance in metres before the point at which the unit starts.</param>
    public void ComeTo(Transform point, float runUp)
    {
        IsHit = false;
        Heading = 0;
        Transform.Rotation = point.Rotation;
        SetPosition(point.Position - Transform.Forward * runUp);
        // Reset first, so that the unit has to arrive again even if this was its point before.
        Target = null;
        Target = point.Object.Get<TargetPointResque>();
        CanMove = true;
    }

    /// <summary>Makes the unit react to the player's control.</summary>
    public void StartGame()
    {
        InputOn = true;
        CurrentIndex = Index;
    }

    /// <summary>Sets the unit's speed. The object is not copied, so the vehicles of a lane share one speed.</summary>
    public void SetSpeed(Clamper clamper) => speed = clamper;

    /// <summary>Raises <see cref="OnEndMove"/>. Doesn't stop the unit itself.</summary>
    /// <param name="result">Whether the unit has arrived. False after a collision with a vehicle.</param>
    public void Stop(bool result) => OnEndMove?.Invoke(this, result);

    /// <summary>Stops the unit after a collision with a vehicle.</summary>
    public void Crash()
    {
        CanMove = false;
        IsHit = true;
        Show(Gait.Hit);
    }

    /// <summary>Moves the unit to the ground below or above a position, or to the position itself if there is no ground.</summary>
    public void SetPosition(Vector3 position)
    {
        var down = new Ray(position + Vector3.UnitY * RayHeight, -Vector3.UnitY);
        Transform.Position = PhysicsWorld.Raycast(down, RayLength, out var ground, LayerMask.Of("Default")) ? ground.Point + Vector3.UnitY * GroundGap : position;
    }

    /// <summary>Replaces the unit's model. Does nothing if the new one is null.</summary>
    public void SetModel(SceneObject? model)
    {
        if (model == null) return;
        Model?.Destroy();
        Model = model;
        model.Transform.SetParentEmpty(modelParent);
        Object.SetLayerBelow(Layers.Named(IsMe ? "UnitPlayer" : "UnitOther"));
        model.Find("shadow").SetLayer(Layers.Named("Garage"));
        animator = model.GetBelow<Animator>();
    }

    /// <summary>
    /// Lets an animal of the chain move on to its next point if possible. The rear of the chain must have arrived. This animal
    /// and all ahead of it in the same section must face forward. Called while the player holds the control.
    /// </summary>
    public void CheckInput()
    {
        if (IsMe && InputOn && CheckOnTargetNext() && CheckRotationPrev(CurrentStage)) NextMove();
    }

    /// <summary>Whether the rear of the chain is in this section, or on its way there.</summary>
    public bool CheckStage(int stage) => Rear.CurrentStage == stage;

    /// <summary>Whether the rear of the chain has arrived at its point.</summary>
    public bool CheckOnTargetNext() => Rear.OnTarget;

    /// <summary>Whether the front of the chain has arrived at its point.</summary>
    public bool CheckOnTargetPrev() => Front.OnTarget;

    /// <summary>Whether the unit may walk: vehicles and strays always, an animal of the chain only if it faces forward.</summary>
    public bool CheckRotation() => !IsMe || FacesForward;

    /// <summary>Whether the rear of the chain faces forward.</summary>
    public bool CheckRotationNext() => Rear.FacesForward;

    /// <summary>Whether all animals of this section, from this one to the front of the chain, face forward.</summary>
    public bool CheckRotationPrev(int stage) => CurrentStage != stage || (CheckRotation() && PrevUnit?.CheckRotationPrev(stage) != false);

    /// <summary>Whether the animal ahead has started long enough ago for this one to follow.</summary>
    public bool CheckTime() => Clock.Time > FollowsFrom;

    /// <summary>Whether the rear of the chain is in another section, and has already left its first point there.</summary>
    public bool CheckStageAndIndex(int stage)
    {
        var rear = Rear;
        return rear.CurrentStage != stage && rear.Index != rear.CurrentIndex;
    }

    /// <summary>Whether the rear of the chain is on its way to its first point in this section.</summary>
    public bool CheckInMove(int stage) => Rear is { OnTarget: false } rear && rear.CurrentStage == stage && rear.Index == rear.CurrentIndex;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        // Collisions of the model of a vehicle are also reported here. Only those of the unit's own collider count.
        if (mine.Object != Object || IsHit) return;
        switch (other.Object.Tag)
        {
            case "Collider" when GameController is not { HasPlayerLeft: true }:
                Log.Info($"{Object.Name} was hit by {other.Object.Name}", this);
                Stop(false);
                Crash();
                break;
            case "EndPoint": Stop(true); break;
            case "Exit": GameController?.IncrementPoints(); break;
            case "Money": GameController?.IncrementMoney(); break;
        }
    }

    protected override void OnFrame()
    {
        if (IsMe && !CanMove && !IsHit) Turn();
        if (CanMove && CheckRotation() && CheckTime()) Move();
    }

    /// <summary>Frees the unit's point for the next chain. Also destroys the model, which may have left the unit.</summary>
    protected override void OnDestroyed()
    {
        OldTarget?.Owner = null;
        Model.AliveOrNull()?.Destroy();
    }

    void Show(Gait gait) => animator?.Set("State", (int)gait);

    /// <summary>
    /// Moves to the next point. An animal that has crossed the road waits for the rear. If the rear has only just arrived, the
    /// step counts from that moment. Otherwise the chain would lose time at each point, and most of it with long frames.
    /// </summary>
    void NextMove()
    {
        if (!CheckStage(CurrentStage)) return;
        CurrentIndex++;
        if (CurrentIndex >= Level!.GetNeutralCount(CurrentStage))
        {
            CurrentStage++;
            CurrentIndex = Index;
        }
        Target = Level.GetBlock(CurrentStage, CurrentIndex)?.Object.Get<TargetPointResque>();
        if (Clock.Time - Rear.arrivedAt < 2 * Clock.Delta) TimeSetTarget = Rear.arrivedAt;
        CanMove = Target != null;
        if (CanMove) return;
        Stop(true);
        InputOn = false;
    }

    /// <summary>Turns the animal. It looks back while the rear of the chain is still catching up.</summary>
    void Turn()
    {
        var wanted = NextUnit != null && (CheckStageAndIndex(CurrentStage) || CheckInMove(CurrentStage)) ? Backwards : 0;
        if (Heading == wanted) return;
        Heading = float.Lerp(Heading, wanted, Clock.SmoothingFactor(TurnRate));
        if (Math.Abs(Heading - wanted) < Snap) Heading = wanted;
        Transform.WorldAngles = new(0, Heading, 0);
    }

    void Move()
    {
        OldTarget?.Owner = null;
        OldTarget = null;
        if (Target?.Owner != null) return;
        var time = (float)Math.Min(Clock.Time - FollowsFrom, Clock.Delta);
        if (Target is { } point && Vector3.Dot(point.Transform.Position - Transform.Position, Transform.Forward) / speed.current is var needed && needed <= time)
        {
            arrivedAt = Clock.Time - time + needed;
            Arrive(point);
            return;
        }
        Transform.Position += (Transform.Forward with { Y = 0 }) * speed.current * time;
        speed.Plus(time * acceleration);
    }

    void Arrive(TargetPointResque point)
    {
        Transform.Position = point.Transform.Position;
        OnTarget = true;
        CanMove = false;
        Stop(true);
        speed.Reset();
        if (!point.takesAll)
        {
            point.Owner = this;
            OldTarget = point;
        }
    }
}

/// <summary>A point on which an animal can stand.</summary>
public class TargetPointResque : Component
{
    /// <summary>Whether the point is for the whole chain, as at the farm. Such a point is never occupied.</summary>
    public bool takesAll;

    /// <summary>The unit that occupies the point. Null if the point is free.</summary>
    public UnitResque? Owner { get; set; }
}
