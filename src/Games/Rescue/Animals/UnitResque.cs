namespace Vrex.YARROWGATE;

/// <summary>
/// What walks or drives straight ahead: an animal of the chain, a stray that waits for it, or a vehicle. The animals go
/// from point to point, and the one that would pass the last point crosses the road to its own on the next stretch.
/// </summary>
public class UnitResque : MonoBehaviourBase, ITriggerListener
{
    public const string TemplatePath = "Prefabs/Units/units.logic";

    /// <summary>Metres: how near a point counts as reached, and how the ground is looked for.</summary>
    const float Reach = 0.25f, RayHeight = 5, RayLength = 100, GroundGap = 0.05f;

    /// <summary>Degrees: what still counts as facing forward, where a turn snaps to its end, and looking back.</summary>
    const float Straight = 0.5f, Snap = 5, Backwards = 180;

    /// <summary>The share of a turn that is made in a second; seconds that an animal leaves to the one ahead.</summary>
    const float TurnRate = 6, Lag = 0.05f;

    public Transform modelParent = null!;
    public Clamper speed = new(10, 10, 10);
    public float acceleration = 5;
    public float fullDistance, currentDistance;

    Animator? animator;

    /// <summary>True at a point or at the end of the road, false for a hit.</summary>
    public event Action<UnitResque, bool>? OnEndMove;

    /// <summary>Only the animals of the chain have these two.</summary>
    public GameControllerResque? GameController { get; set; }
    public LevelResque? Level { get; set; }

    /// <summary>The point that it owns, until it walks off.</summary>
    public TargetPointResque? OldTarget { get; private set; }
    public SceneObject? Model { get; private set; }

    /// <summary>It belongs to the chain.</summary>
    public bool IsMe { get; set; }
    public bool InputOn { get; set; }
    public bool OnTarget { get; private set; }
    public bool IsHit { get; private set; }

    /// <summary>Its place in the chain, counted from the rear.</summary>
    public int Index { get; set; }

    /// <summary>The stretch and the point on which it stands, or for which it heads.</summary>
    public int CurrentStage { get; set; }
    public int CurrentIndex { get; set; }

    /// <summary>In degrees. It is kept as a number: read back from the rotation, 0 may come out as 359.8.</summary>
    public float Heading { get; private set; }
    public double TimeSetTarget { get; private set; }

    /// <summary>The neighbours towards the front and towards the rear.</summary>
    public UnitResque? PrevUnit { get; private set; }
    public UnitResque? NextUnit
    {
        get;
        set
        {
            value?.PrevUnit = this;
            field = value;
        }
    }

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

    public bool CanMove
    {
        get;
        set
        {
            Show(value ? Gait.Walking : Gait.Standing);
            field = value;
        }
    }

    public float DistancePercent => fullDistance == 0 ? 0 : Math.Clamp(1 - currentDistance / fullDistance, 0, 1);

    UnitResque Front => PrevUnit?.Front ?? this;
    UnitResque Rear => NextUnit?.Rear ?? this;
    bool FacesForward => Math.Abs(Heading) <= Straight;

    /// <summary>The number "State" of the model's figure.</summary>
    enum Gait { Standing = 0, Walking = 1, Hit = 2 }

    public static UnitResque Create(string templatePath) => Resources.Load<Template>(templatePath)!.Create().Get<UnitResque>()!;

    public void Init(bool isMe) => IsMe = isMe;

    /// <summary>Walks up to that point, whole again, from so many metres behind it.</summary>
    public void ComeTo(Transform point, float runUp)
    {
        IsHit = false;
        Heading = 0;
        Transform.Rotation = point.Rotation;
        SetPosition(point.Position - Transform.Forward * runUp);
        // It may have been its point before, and has not arrived there again.
        Target = null;
        Target = point.Object.Get<TargetPointResque>();
        CanMove = true;
    }

    public void StartGame()
    {
        InputOn = true;
        CurrentIndex = Index;
    }

    public void SetSpeed(Clamper clamper) => speed = clamper;
    public void Stop(bool result) => OnEndMove?.Invoke(this, result);

    public void Crash()
    {
        CanMove = false;
        IsHit = true;
        Show(Gait.Hit);
    }

    /// <summary>Puts it on the ground there, if there is any.</summary>
    public void SetPosition(Vector3 position)
    {
        var down = new Ray(position + Vector3.UnitY * RayHeight, -Vector3.UnitY);
        Transform.Position = PhysicsWorld.Raycast(down, RayLength, out var ground, LayerMask.Of("Default")) ? ground.Point + Vector3.UnitY * GroundGap : position;
    }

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

    /// <summary>While the player holds: takes a step once the rear has finished the last one, and all from here to the front face forward.</summary>
    public void CheckInput()
    {
        if (IsMe && InputOn && CheckOnTargetNext() && CheckRotationPrev(CurrentStage)) NextMove();
    }

    /// <summary>The rear is on that stretch, or heads for it.</summary>
    public bool CheckStage(int stage) => Rear.CurrentStage == stage;

    /// <summary>The rear has arrived; the front has.</summary>
    public bool CheckOnTargetNext() => Rear.OnTarget;
    public bool CheckOnTargetPrev() => Front.OnTarget;

    /// <summary>It faces forward, or need not; the rear does; all on that stretch from here to the front do.</summary>
    public bool CheckRotation() => !IsMe || FacesForward;
    public bool CheckRotationNext() => Rear.FacesForward;
    public bool CheckRotationPrev(int stage) => CurrentStage != stage || (CheckRotation() && PrevUnit?.CheckRotationPrev(stage) != false);

    /// <summary>The one ahead has had its start.</summary>
    public bool CheckTime() => PrevUnit == null || Clock.Time - PrevUnit.TimeSetTarget > Lag;

    /// <summary>The rear moves up on another stretch; it is on its way to its own point of that one.</summary>
    public bool CheckStageAndIndex(int stage)
    {
        var rear = Rear;
        return rear.CurrentStage != stage && rear.Index != rear.CurrentIndex;
    }

    public bool CheckInMove(int stage) => Rear is { OnTarget: false } rear && rear.CurrentStage == stage && rear.Index == rear.CurrentIndex;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        // A vehicle's model is told of what it meets too; only the unit's own volume counts.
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

    /// <summary>The next chain may need its point. The model goes with it, also one that has left its place.</summary>
    protected override void OnDestroyed()
    {
        OldTarget?.Owner = null;
        Model.AliveOrNull()?.Destroy();
    }

    void Show(Gait gait) => animator?.Set("State", (int)gait);

    /// <summary>Whoever is across already waits for the rear.</summary>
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
        CanMove = Target != null;
        if (CanMove) return;
        Stop(true);
        InputOn = false;
    }

    /// <summary>It looks back while the rear still moves up on the stretch before, or is on its way to this one.</summary>
    void Turn()
    {
        var wanted = NextUnit != null && (CheckStageAndIndex(CurrentStage) || CheckInMove(CurrentStage)) ? Backwards : 0;
        if (Heading == wanted) return;
        Heading = float.Lerp(Heading, wanted, Math.Min(Clock.Delta * TurnRate, 1));
        if (Math.Abs(Heading - wanted) < Snap) Heading = wanted;
        Transform.WorldAngles = new(0, Heading, 0);
    }

    void Move()
    {
        OldTarget?.Owner = null;
        OldTarget = null;
        if (Target?.Owner != null) return;
        var way = speed.current * Clock.Delta;
        // However long the frame, a step ends at its point.
        if (Target is { } point && Vector3.Distance(Transform.Position, point.Transform.Position) < Math.Max(Reach, way))
        {
            Arrive(point);
            return;
        }
        Transform.Position += (Transform.Forward with { Y = 0 }) * way;
        speed.Plus(Clock.Delta * acceleration);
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

/// <summary>A point on which an animal stands.</summary>
public class TargetPointResque : Component
{
    /// <summary>Nobody ever owns it: the farm has one point for the whole chain.</summary>
    public bool takesAll;

    /// <summary>Who has arrived on it and not left yet.</summary>
    public UnitResque? Owner { get; set; }
}
