namespace Gallery;

/// <summary>Moves the common goal of a crowd along a closed route.</summary>
public sealed class CrowdRoute : Component
{
    const float Pace = 3;

    /// <summary>Points of the route, as x and z in the world.</summary>
    public Vector2[] stops = [];

    int next;

    /// <summary>Position to which the whole crowd walks.</summary>
    public Vector3 Goal { get; private set; }

    protected override void OnCreated() => Goal = Transform.Position;

    protected override void OnPhysics()
    {
        const float Stride = Pace * Clock.PhysicsStep;
        var way = new Vector3(stops[next].X, 0, stops[next].Y) - Goal;
        if (way.Length() <= Stride) next = (next + 1) % stops.Length;
        else Goal += Vector3.Normalize(way) * Stride;
    }
}

/// <summary>Walks to the goal of its crowd around obstacles, and hops while members of another crowd are near.</summary>
public sealed class RouteFollower : Component, ITriggerListener
{
    const float TopSpeed = 5.5f;

    /// <summary>Speed in metres per second for each metre to the goal. Members near the goal are slow, so that they do not push.</summary>
    const float Haste = 0.9f;

    const float TurnSpeed = 6, HopHeight = 0.5f, CornerReached = 0.6f;
    const int StepsToNextLook = 40;

    public MeshView? model;
    public Collider? reach;

    readonly Vector3[] corners = new Vector3[3];
    CrowdRoute crowdRoute = null!;
    Body body = null!;
    Vector3? corner;
    int stepsToLook = GameRandom.Generator.Next(StepsToNextLook);
    float joy;

    public int Strangers { get; private set; }

    public void OnEntered(AnyCollider mine, AnyCollider other) => Strangers++;
    public void OnLeft(AnyCollider mine, AnyCollider other) => Strangers--;

    protected override void OnFirstFrame()
    {
        (crowdRoute, body) = (Object.GetAbove<CrowdRoute>()!, Get<Body>()!);
        reach!.Object.Layer = crowdRoute.Object.Layer;
    }

    protected override void OnPhysics()
    {
        var here = Transform.Position;
        if (--stepsToLook < 0) LookForWay(here);
        if (corner is { } reached && Vector3.Distance(here, reached) < CornerReached) LookForWay(here);
        var way = (corner ?? crowdRoute.Goal) - here;
        body.Velocity = way == Vector3.Zero ? way : Vector3.Normalize(way) * Math.Min(Vector3.Distance(here, crowdRoute.Goal) * Haste, TopSpeed);
    }

    protected override void OnFrame()
    {
        var (shown, share) = (model!.Transform, TurnSpeed * Clock.Delta);
        var heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(body.Velocity.X, body.Velocity.Z));
        shown.LocalRotation = Quaternion.Lerp(shown.LocalRotation, heading, share);
        joy = float.Lerp(joy, Strangers > 0 ? 1 : 0, share);
        shown.LocalPosition = Vector3.UnitY * HopHeight * joy * Math.Abs(MathF.Sin(model.Phase));
    }

    /// <summary>Sets <see cref="corner"/> to the next one on the way to the goal, or to null if the way is free.</summary>
    void LookForWay(Vector3 here)
    {
        var count = NavigationArea.Current!.FindPath(here, crowdRoute.Goal, corners);
        corner = count <= 2 ? null : Vector3.Distance(here, corners[1]) < CornerReached ? corners[2] : corners[1];
        stepsToLook = StepsToNextLook;
    }
}
