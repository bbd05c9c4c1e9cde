using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A dynamic or kinematic body, or a fixed collider, in the physics library. The library positions a body by its centre
/// of mass, not by its object's origin.
/// </summary>
sealed class RigidBodyAdapter
{
    const float DegreesPerRadian = 180 / MathF.PI;

    /// <summary>Moment of inertia of a cube of one metre and one kilogram. Used for bodies without solid colliders.</summary>
    const float PlainInertia = 1 / 6f;

    readonly PhysicsSolver solver = PhysicsWorld.Solver;
    readonly Body? body;
    readonly List<RigidBodyShape> removed = [];

    // Last values exchanged with the library. If the body's values differ, the game has changed them.
    Pose pose;
    Vector3 velocity, spin;

    /// <summary>Centre of mass in the object's coordinates.</summary>
    Vector3 centre;

    /// <summary>Velocities at the start of the step, in metres and radians a second.</summary>
    Vector3 velocityBefore, spinBefore;
    float thinnest;

    /// <summary>Whether mass and centre of mass are up to date.</summary>
    bool isWeighed;

    internal RigidBodyAdapter(Body? body, Pose pose)
    {
        this.body = body;
        Raw = solver.World.CreateRigidBody();
        if (body == null) Raw.MotionType = MotionType.Static;
        SetPose(pose);
    }

    /// <summary>The physics library's own object.</summary>
    internal RigidBody Raw { get; }
    internal Vector3 CentreOfMass => Raw.Position;

    /// <summary>Whether the body moves so far in this step that it might pass through something.</summary>
    internal bool IsFast { get; private set; }

    /// <summary>Returns the velocity that a point of the body had at the start of the step, in metres a second.</summary>
    internal Vector3 VelocityBeforeAt(Vector3 point) => velocityBefore + Vector3.Cross(spinBefore, point - CentreOfMass);

    internal void Attach(Collider collider)
    {
        foreach (var shape in ColliderShapes.Create(collider))
        {
            if (shape is ColliderShapes.ConvexShape convexShape) PlaceShape(convexShape);
            Raw.AddShape(shape, MassInertiaUpdateMode.Preserve);
            solver.Register(shape);
        }
        isWeighed = false;
    }

    internal void Detach(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (ColliderShapes.OwnerOf(shape) == collider) removed.Add(shape);
        if (removed.Count == 0) return;
        foreach (var shape in removed) solver.Unregister(shape);
        Raw.RemoveShapes(removed, MassInertiaUpdateMode.Preserve);
        removed.Clear();
        isWeighed = false;
    }

    /// <summary>Applies a collider's new position within the body, and a ball's new radius.</summary>
    internal void UpdateLocalPose(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (shape is ColliderShapes.ConvexShape convexShape && convexShape.Owner == collider)
            {
                if (convexShape.OriginalShape is SphereShape ball) ball.Radius = collider.AsCapsule.Radius;
                PlaceShape(convexShape);
                solver.World.DynamicTree.Update(convexShape);
            }
        Raw.SetActivationState(true);
    }

    /// <summary>Removes the body and its colliders' shapes from the library.</summary>
    internal void Remove()
    {
        while (Raw.Shapes.Count > 0) ColliderShapes.OwnerOf(Raw.Shapes[0]).RemoveFromSolver();
        solver.World.Remove(Raw);
    }

    /// <summary>Moves the body in the library.</summary>
    /// <param name="to">World pose of the object's origin.</param>
    internal void SetPose(Pose to)
    {
        pose = to;
        (Raw.Orientation, Raw.Position) = (to.Rotation, to.Position + Vector3.Transform(centre, to.Rotation));
    }

    /// <summary>Passes the body's kind, damping, gravity and position to the library.</summary>
    internal void ApplySettings()
    {
        Raw.MotionType = body!.Kind == BodyKind.Dynamic ? MotionType.Dynamic : MotionType.Kinematic;
        Raw.AffectedByGravity = body.HasGravity;
        Raw.AllowedMotion = body.HasFixedRotation && body.Kind == BodyKind.Dynamic ? MotionAxes.Linear : MotionAxes.All;
        Raw.Damping = body.Kind == BodyKind.Dynamic ? (PerStep(body.Drag), PerStep(body.AngularDrag)) : (0, 0);
        Raw.SetActivationState(true);
        isWeighed = false;
        if (pose != body.Interpolation.Now) SetPose(body.Interpolation.Now);

        static float PerStep(float drag) => Math.Clamp(drag * Clock.PhysicsStep, 0, 1);
    }

    /// <summary>Returns the point of the solid colliders that is nearest to a given point, or null if the given point lies inside one.</summary>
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

    /// <summary>Passes pending forces, moves and changed velocities to the library before a physics step.</summary>
    internal void BeginStep()
    {
        Weigh();
        if (pose != body!.Interpolation.Now) SetPose(body.Interpolation.Now);
        if (body.Kind == BodyKind.Dynamic) ApplyForces(body.Pending);
        if (body.Velocity != velocity) Raw.Velocity = body.Velocity;
        if (body.AngularVelocity != spin) Raw.AngularVelocity = body.AngularVelocity / DegreesPerRadian;
        if (body.Kind == BodyKind.Kinematic) SteerTo(body.Pending);
        (velocityBefore, spinBefore) = (Raw.Velocity, Raw.AngularVelocity);
        IsFast = velocityBefore.Length() * Clock.PhysicsStep > thinnest / 2;
        Raw.EnableCcd = IsFast && body.Kind == BodyKind.Dynamic;
    }

    /// <summary>Takes over the new pose and velocities from the library after a physics step.</summary>
    internal void EndStep()
    {
        if (body!.Kind == BodyKind.Kinematic && body.Pending.Position != null) Raw.Velocity = default;
        if (body.Kind == BodyKind.Kinematic && body.Pending.Rotation != null) Raw.AngularVelocity = default;
        (velocity, spin) = (Raw.Velocity, (Vector3)Raw.AngularVelocity * DegreesPerRadian);
        (body.Velocity, body.AngularVelocity) = (velocity, spin);
        if (Raw.IsActive) pose = new((Vector3)Raw.Position - Vector3.Transform(centre, Raw.Orientation), Raw.Orientation);
        body.Interpolation.SetPose(pose);
    }

    /// <summary>
    /// Applies pending forces and moves to a dynamic body. Forces become changes of velocity, because the library's own
    /// forces act one step late.
    /// </summary>
    void ApplyForces(in Body.PendingMotion pending)
    {
        if (pending.Position != null || pending.Rotation != null) SetPose(new(pending.Position ?? pose.Position, pending.Rotation ?? pose.Rotation));
        body!.Velocity += pending.Velocity;
        body.AngularVelocity = body.HasFixedRotation ? default : body.AngularVelocity + pending.AngularVelocity + (Vector3)JVector.Transform(pending.Torque, Raw.Data.InverseInertiaWorld) * DegreesPerRadian;
    }

    /// <summary>Moves a kinematic body by the velocity that brings it to its goal in this step. A jump would not push or carry others.</summary>
    void SteerTo(in Body.PendingMotion pending)
    {
        // The library would put a slowly moving body to sleep.
        if (body!.Velocity != default || body.AngularVelocity != default) Raw.SetActivationState(true);
        if (pending.Position is { } position) Raw.Velocity = (position - pose.Position) / Clock.PhysicsStep;
        if (pending.Rotation is not { } rotation) return;
        var turn = rotation * Quaternion.Conjugate(pose.Rotation);
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -1 : 1);
        var sine = axis.Length();
        Raw.AngularVelocity = sine == 0 ? default : axis / sine * 2 * MathF.Atan2(sine, Math.Abs(turn.W)) / Clock.PhysicsStep;
    }

    void PlaceShape(ColliderShapes.ConvexShape convexShape) =>
        (convexShape.Translation, convexShape.Transformation) = (convexShape.Owner.LocalPose.Position - centre, JMatrix.CreateFromQuaternion(convexShape.Owner.LocalPose.Rotation));

    /// <summary>
    /// Works out mass, centre of mass and inertia. The mass is spread evenly over the solid colliders. A kinematic body
    /// turns about its object's origin.
    /// </summary>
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

    /// <summary>Moves the centre of mass without moving the object.</summary>
    void MoveCentre(Vector3 to)
    {
        if (Vector3.Distance(centre, to) < ColliderQuery.Epsilon) return;
        centre = to;
        foreach (var shape in Raw.Shapes) PlaceShape((ColliderShapes.ConvexShape)shape);
        Raw.ClearContactCache();
        SetPose(pose);
    }
}
