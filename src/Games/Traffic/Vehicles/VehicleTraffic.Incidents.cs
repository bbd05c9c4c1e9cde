namespace Vrex.TRAFFIC;

// What happens during a drive: near misses, crashes, reviving, the passenger and the arrival.
public partial class VehicleTraffic : IContactListener, ITriggerListener
{
    const string HullTag = "Collider";

    /// <summary>Distance in metres that the player must drive after a near miss before another one counts.</summary>
    const float NearMissDistance = 1;

    /// <summary>Distance in metres from the vehicle at which the passenger gets in.</summary>
    const float BoardingDistance = 1;

    /// <summary>Time in seconds after a crash until a wreck no longer collides with other vehicles.</summary>
    const float WreckTime = 0.5f;

    /// <summary>Time in seconds for which finished skid marks stay on the road.</summary>
    const float SkidmarksStay = 5;

    const long NearMissBuzz = 45, BoardingBuzz = 75, EndBuzz = 300;

    /// <summary>Upward speed of the player's vehicle in a crash, in metres per second.</summary>
    const float CrashHop = 5;

    /// <summary>Keys of the texts for a near miss, chosen at random.</summary>
    public List<string> nearMissKeys = ["label_near_miss_0"];
    public SoundSettingsSimple? soundSettings;
    public SoundEventsContainerMono? soundContainer;

    /// <summary>Id of the effect that is played when the passenger gets in; -1 for none.</summary>
    public int effectPassenger = -1;

    /// <summary>Id of the effect that is played at the end of a won drive; -1 for none.</summary>
    public int effectMoney = -1;

    /// <summary>Id of the effect that is played when the player's vehicle crashes; -1 for none.</summary>
    public int effectCrash = -1;

    /// <summary>Time in seconds for which the wheels leave marks when braking.</summary>
    public float skidmarksTime = 0.5f;

    /// <summary>Template of the object that marks the place of a revive.</summary>
    public Template? fieldPrefab;

    readonly List<AnyCollider> missed = [];
    readonly List<SceneObject> skidmarks = [];
    Vector3 lastMissed;
    Transform? moneyEffect;
    SceneObject? passenger, fieldObject;
    Routine? pickUp;

    public bool IsCrashed { get; private set; }

    /// <summary>Whether the vehicle stops dead when it crashes, instead of being pushed around.</summary>
    public bool KinematicOnCrash { get; set; }
    public bool IsTrain { get; set; }

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (!IsMe || !InputOn || other.Object.Tag != HullTag || missed.Contains(other)) return;
        if (Vector3.Distance(Transform.Position, lastMissed) < NearMissDistance) return;
        lastMissed = Transform.Position;
        missed.Add(other);
        Log.Info($"{Object.Name.Color("cyan")} On Trigger Enter: {other.Object.Name.Color("red")}", this);
        var amount = Math.Round(LevelTraffic!.RewardNearMissOnce.GetAmount(Payer!, 1));
        SendToUI(Message.Annoncement, amount, nearMissKeys.RandomElement()!.Translate(), Transform);
        LevelTraffic.NearMissCount++;
        VibrationSystem?.Vibrate(NearMissBuzz);
        Sound(other.Object.GetAbove<VehicleTraffic>() is { IsTrain: true } ? "horn_train" : "horn_car");
    }

    public void OnContact(in Contact contact) => CheckCollider(contact.Other);

    /// <summary>Ends the drive with a crash if the collider belongs to another vehicle. Does nothing once the drive has ended.</summary>
    public void CheckCollider(AnyCollider collider)
    {
        if (!InputOn || collider.Object.Tag != HullTag) return;
        if (IsMe) Log.Info($"{Object.Name.Color("cyan")} On Collision Enter: {collider.Object.Name.Color("red")}", this);
        EndWay(won: false);
        CanMove = false;
        Crash();
    }

    /// <summary>Turns the vehicle into a wreck.</summary>
    public void Crash()
    {
        if (IsCrashed) return;
        IsCrashed = true;
        moveDistance = 0;
        Model?.Squash();
        rigidbody.Kind = KinematicOnCrash ? BodyKind.Kinematic : BodyKind.Dynamic;
        if (IsMe) CrashPlayer();
        else StartRoutine(LeaveTraffic());
    }

    /// <summary>Ends the drive, by arriving or by a crash.</summary>
    public void EndWay(bool won)
    {
        if (!InputOn) return;
        if (won && IsMe) Celebrate();
        InputOn = false;
        OnEndMove?.Invoke(this, won);
    }

    /// <summary>Picks up the level's passenger, if one is still waiting.</summary>
    public void SetPassenger()
    {
        if (!pickUp.IsAlive() && !passenger.IsAlive() && LevelTraffic?.Passenger.AliveOrNull() is { } waiting) pickUp = StartRoutine(PickUp(waiting));
    }

    /// <summary>Continues the drive after a crash, from the nearest waypoint and at the lowest speed.</summary>
    public void Revive()
    {
        PutOn(way!.GetNear(Transform.Position)!);
        StartGame();
        Sound("revive");
        fieldObject.AliveOrNull()?.Destroy();
        if ((fieldObject = fieldPrefab?.Create()) is { } field)
        {
            field.Transform.Position = Transform.Position;
            field.Transform.Rotation = Transform.Rotation;
        }
    }

    /// <summary>Puts the vehicle on the last waypoint that it has reached, where no traffic passes, to wait for the next start.</summary>
    public void GoBack()
    {
        PutOn(way!.Waypoints[Math.Max(nextWaypointIndex - 1, 0)]);
        InputOn = false;
        CanMove = false;
    }

    /// <summary>Lets the wheels leave marks for a moment, with the sound of braking.</summary>
    public void DrawSkidmarks()
    {
        if (Model?.skidmarks is not { } pattern) return;
        StartRoutine(Skid(pattern.Create(Model.Transform)));
        soundSettings?.Play(EffectTarget.Stop, Transform.Position);
    }

    void PutOn(Waypoint waypoint)
    {
        SetWaypoint(way!, waypoint);
        var points = way!.Waypoints;
        var next = nextWaypointIndex + 1;
        var here = waypoint.Transform;
        Transform.Rotation = next < points.Length - 1 ? EulerAngles.LookRotation(points[next].Transform.Position - here.Position) : here.Rotation;
        ResetWay();
        Speed.Reset();
        Model?.Drop();
    }

    void ForgetIncidents()
    {
        StopRoutines();
        foreach (var marks in skidmarks) marks.AliveOrNull()?.Destroy();
        skidmarks.Clear();
        fieldObject.AliveOrNull()?.Active = false;
        if (moneyEffect != null) Effects?.PutIntoPool(effectMoney, moneyEffect);
        moneyEffect = null;
    }

    void CrashPlayer()
    {
        if (scores.GetData<DataResource>() is { } score && bestScores.GetData<DataResource>() is { } best && score.Value > best.Value) best.Set(score.Value);
        WriteScore();
        rigidbody.HasGravity = true;
        rigidbody.ApplyForce(Vector3.UnitY * CrashHop, ForceKind.Velocity);
        Effects?.Play(effectCrash, Transform.Position, Quaternion.Identity);
        soundSettings?.Play(EffectTarget.Hit, Transform.Position);
        VibrationSystem?.Vibrate(EndBuzz);
    }

    IEnumerator<Wait> LeaveTraffic()
    {
        yield return Wait.Seconds(WreckTime);
        Object.SetLayerBelow(Layers.Named("ParallelWorld"));
    }

    void Celebrate()
    {
        Camera?.SetZoom(reverse: true);
        moneyEffect = Attach(effectMoney);
        DrawSkidmarks();
        VibrationSystem?.Vibrate(EndBuzz);
    }

    IEnumerator<Wait> PickUp(SceneObject waiting)
    {
        CanMove = false;
        waiting.Get<Animator>()?.Set("move", true);
        DrawSkidmarks();
        for (var walker = waiting.Transform; Vector3.Distance(walker.Position, Transform.Position) > BoardingDistance;)
        {
            var toDoor = Transform.Position - walker.Position;
            walker.Position = walker.Position.Slerp(Transform.Position, Clock.Delta);
            walker.Rotation = Quaternion.Lerp(walker.Rotation, EulerAngles.LookRotation(toDoor), Clock.Delta);
            yield return Wait.NextFrame;
        }
        Board(waiting);
    }

    void Board(SceneObject waiting)
    {
        passenger = waiting;
        waiting.Active = false;
        CanMove = InputOn;
        Speed.Reset();
        Camera?.SetTarget(Transform);
        Camera?.SetZoom(reverse: false);
        Model?.Squash();
        Attach(effectPassenger);
        Sound("passenger");
        VibrationSystem?.Vibrate(BoardingBuzz);
    }

    IEnumerator<Wait> Skid(SceneObject marks)
    {
        skidmarks.Add(marks);
        yield return Wait.Seconds(skidmarksTime);
        marks.AliveOrNull()?.Transform.SetParent(null);
        yield return Wait.Seconds(SkidmarksStay);
        marks.AliveOrNull()?.Destroy();
        skidmarks.Remove(marks);
    }

    Transform? Attach(int effectId)
    {
        var effect = Effects?.Play(effectId, Transform.Position, Transform.Rotation);
        effect?.SetParentEmpty(Transform);
        return effect;
    }

    void Sound(string name) => soundContainer?.Play(name, Transform.Position);
}
