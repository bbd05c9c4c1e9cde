using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A free or driven body as the library knows it, or a fixed collider. The library's position is always the centre of mass.</summary>
sealed class RigidBodyAdapter
{
    const float Radian = 180 / MathF.PI;

    /// <summary>Of a cube of a metre and a kilogram; for bodies that have nothing solid.</summary>
    const float PlainInertia = 1 / 6f;

    readonly PhysicsSolver solver = PhysicsWorld.Solver;
    readonly Body? body;
    readonly List<RigidBodyShape> spare = [];

    // As the library has them: what differs in the body, the game has changed.
    Pose pose;
    Vector3 velocity, spin;

    Vector3 centre, velocityBefore, spinBefore;
    float thinnest;
    bool isWeighed;

    internal RigidBodyAdapter(Body? body, Pose pose)
    {
        this.body = body;
        Raw = solver.World.CreateRigidBody();
        if (body == null) Raw.MotionType = MotionType.Static;
        SetPose(pose);
    }

    internal RigidBody Raw { get; }
    internal Vector3 CentreOfMass => Raw.Position;

    /// <summary>It goes so far in this step that it might pass through something.</summary>
    internal bool IsFast { get; private set; }

    /// <summary>Of one of its points, when the step began.</summary>
    internal Vector3 VelocityBeforeAt(Vector3 point) => velocityBefore + Vector3.Cross(spinBefore, point - CentreOfMass);

    internal void Attach(Collider collider)
    {
        foreach (var shape in ColliderShapes.Create(collider))
        {
            if (shape is ColliderShapes.ConvexShape convexShape) Seat(convexShape);
            Raw.AddShape(shape, MassInertiaUpdateMode.Preserve);
            solver.Register(shape);
        }
        isWeighed = false;
    }

    internal void Detach(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (ColliderShapes.OwnerOf(shape) == collider) spare.Add(shape);
        if (spare.Count == 0) return;
        foreach (var shape in spare) solver.Unregister(shape);
        Raw.RemoveShapes(spare, MassInertiaUpdateMode.Preserve);
        spare.Clear();
        isWeighed = false;
    }

    /// <summary>The collider has moved within its body, or has swollen as a ball.</summary>
    internal void UpdateLocalPose(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (shape is ColliderShapes.ConvexShape convexShape && convexShape.Owner == collider)
            {
                if (convexShape.OriginalShape is SphereShape ball) ball.Radius = collider.AsCapsule.Radius;
                Seat(convexShape);
                solver.World.DynamicTree.Update(convexShape);
            }
        Raw.SetActivationState(true);
    }

    internal void Remove()
    {
        while (Raw.Shapes.Count > 0) ColliderShapes.OwnerOf(Raw.Shapes[0]).RemoveFromSolver();
        solver.World.Remove(Raw);
    }

    internal void SetPose(Pose to)
    {
        pose = to;
        (Raw.Orientation, Raw.Position) = (to.Rotation, to.Position + Vector3.Transform(centre, to.Rotation));
    }

    internal void ApplySettings()
    {
        Raw.MotionType = body!.Kind == BodyKind.Dynamic ? MotionType.Dynamic : MotionType.Kinematic;
        Raw.AffectedByGravity = body.Falls;
        Raw.AllowedMotion = body.Upright && body.Kind == BodyKind.Dynamic ? MotionAxes.Linear : MotionAxes.All;
        Raw.Damping = body.Kind == BodyKind.Dynamic ? (PerStep(body.Drag), PerStep(body.SpinDrag)) : (0, 0);
        Raw.SetActivationState(true);
        isWeighed = false;
        if (pose != body.Interpolation.Now) SetPose(body.Interpolation.Now);

        static float PerStep(float drag) => Math.Clamp(drag * Clock.PhysicsStep, 0, 1);
    }

    /// <summary>The nearest point of what is solid in it; nothing if the point is inside.</summary>
    internal Vector3? ClosestPoint(Vector3 point)
    {
        Weigh();
        Vector3? best = null;
        foreach (var shape in Raw.Shapes)
        {
            if (ColliderShapes.OwnerOf(shape).Trigger) continue;
            if (ColliderShapes.ClosestPoint(shape, point) is not { } nearest) return null;
            if (best == null || Vector3.DistanceSquared(nearest, point) < Vector3.DistanceSquared(best.Value, point)) best = nearest;
        }
        return best;
    }

    internal void BeginStep()
    {
        Weigh();
        if (pose != body!.Interpolation.Now) SetPose(body.Interpolation.Now);
        if (body.Kind == BodyKind.Dynamic) TakePushes(body.Pending);
        if (body.Velocity != velocity) Raw.Velocity = body.Velocity;
        if (body.AngularVelocity != spin) Raw.AngularVelocity = body.AngularVelocity / Radian;
        if (body.Kind == BodyKind.Kinematic) SteerTo(body.Pending);
        (velocityBefore, spinBefore) = (Raw.Velocity, Raw.AngularVelocity);
        IsFast = velocityBefore.Length() * Clock.PhysicsStep > thinnest / 2;
        Raw.EnableCcd = IsFast && body.Kind == BodyKind.Dynamic;
    }

    internal void EndStep()
    {
        if (body!.Kind == BodyKind.Kinematic && body.Pending.Position != null) Raw.Velocity = default;
        if (body.Kind == BodyKind.Kinematic && body.Pending.Rotation != null) Raw.AngularVelocity = default;
        (velocity, spin) = (Raw.Velocity, (Vector3)Raw.AngularVelocity * Radian);
        (body.Velocity, body.AngularVelocity) = (velocity, spin);
        if (Raw.IsActive) pose = new((Vector3)Raw.Position - Vector3.Transform(centre, Raw.Orientation), Raw.Orientation);
        body.Interpolation.SetPose(pose);
    }

    /// <summary>The library's own forces work a step late, so all pushes become changes of velocity.</summary>
    void TakePushes(in Body.PendingMotion wished)
    {
        if (wished.Position != null || wished.Rotation != null) SetPose(new(wished.Position ?? pose.Position, wished.Rotation ?? pose.Rotation));
        body!.Velocity += wished.Velocity;
        body.AngularVelocity = body.Upright ? default : body.AngularVelocity + wished.AngularVelocity + (Vector3)JVector.Transform(wished.Torque, Raw.Data.InverseInertiaWorld) * Radian;
    }

    /// <summary>With a velocity, not a jump, so that it pushes and carries.</summary>
    void SteerTo(in Body.PendingMotion wished)
    {
        // What creeps or turns slowly would otherwise be put to sleep.
        if (body!.Velocity != default || body.AngularVelocity != default) Raw.SetActivationState(true);
        if (wished.Position is { } position) Raw.Velocity = (position - pose.Position) / Clock.PhysicsStep;
        if (wished.Rotation is not { } rotation) return;
        var turn = rotation * Quaternion.Conjugate(pose.Rotation);
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -1 : 1);
        var sine = axis.Length();
        Raw.AngularVelocity = sine == 0 ? default : axis / sine * 2 * MathF.Atan2(sine, Math.Abs(turn.W)) / Clock.PhysicsStep;
    }

    void Seat(ColliderShapes.ConvexShape convexShape) =>
        (convexShape.Translation, convexShape.Transformation) = (convexShape.Owner.LocalPose.Position - centre, JMatrix.CreateFromQuaternion(convexShape.Owner.LocalPose.Rotation));

    /// <summary>The mass is spread evenly over the solid colliders. A driven body has none, and turns about its object's origin.</summary>
    void Weigh()
    {
        if (isWeighed) return;
        isWeighed = true;
        thinnest = float.MaxValue;
        foreach (var shape in Raw.Shapes) thinnest = Math.Min(thinnest, ColliderShapes.ThicknessOf(shape));
        var (_, moment, volume) = SumSolids();
        MoveCentre(body!.Kind == BodyKind.Dynamic && volume > 0 ? centre + moment / volume : Vector3.Zero);
        var inertia = volume > 0 ? JSymmetricMatrix.Multiply(SumSolids().Inertia, 1 / volume) : JSymmetricMatrix.Multiply(JSymmetricMatrix.Identity, PlainInertia);
        Raw.SetMassInertia(JSymmetricMatrix.Multiply(inertia, body.Mass), body.Mass);
    }

    (JSymmetricMatrix Inertia, Vector3 Moment, float Volume) SumSolids()
    {
        var sum = (Inertia: JSymmetricMatrix.Zero, Moment: Vector3.Zero, Volume: 0f);
        foreach (var shape in Raw.Shapes)
        {
            if (ColliderShapes.OwnerOf(shape).Trigger) continue;
            shape.CalculateMassInertia(out var inertia, out var middle, out var volume);
            sum = (sum.Inertia + inertia, sum.Moment + (Vector3)middle * volume, sum.Volume + volume);
        }
        return sum;
    }

    void MoveCentre(Vector3 to)
    {
        if (Vector3.Distance(centre, to) < ColliderQuery.Epsilon) return;
        centre = to;
        foreach (var shape in Raw.Shapes) Seat((ColliderShapes.ConvexShape)shape);
        Raw.ClearContactCache();
        SetPose(pose);
    }
}
