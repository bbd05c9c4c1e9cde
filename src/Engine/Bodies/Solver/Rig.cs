using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A free or driven body as the library knows it, or a fixed collider. The library's position is always the centre of mass.</summary>
sealed class Rig
{
    const float Radian = 180 / MathF.PI;

    /// <summary>Of a cube of a metre and a kilogram; for bodies that have nothing solid.</summary>
    const float PlainInertia = 1 / 6f;

    readonly SpaceSolver solver = Space.Solver;
    readonly Body? body;
    readonly List<RigidBodyShape> spare = [];

    // As the library has them: what differs in the body, the game has changed.
    Pose pose;
    Vector3 velocity, spin;

    Vector3 centre, velocityBefore, spinBefore;
    float thinnest;
    bool isWeighed;

    internal Rig(Body? body, Pose pose)
    {
        this.body = body;
        Raw = solver.World.CreateRigidBody();
        if (body == null) Raw.MotionType = MotionType.Static;
        Put(pose);
    }

    internal RigidBody Raw { get; }
    internal Vector3 CentreOfMass => Raw.Position;

    /// <summary>It goes so far in this step that it might pass through something.</summary>
    internal bool IsFast { get; private set; }

    /// <summary>Of one of its points, when the step began.</summary>
    internal Vector3 VelocityBeforeAt(Vector3 point) => velocityBefore + Vector3.Cross(spinBefore, point - CentreOfMass);

    internal void Attach(Collider collider)
    {
        foreach (var shape in Shapes.Of(collider))
        {
            if (shape is Shapes.Piece piece) Seat(piece);
            Raw.AddShape(shape, MassInertiaUpdateMode.Preserve);
            solver.Note(shape);
        }
        isWeighed = false;
    }

    internal void Detach(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (Shapes.OwnerOf(shape) == collider) spare.Add(shape);
        if (spare.Count == 0) return;
        foreach (var shape in spare) solver.Forget(shape);
        Raw.RemoveShapes(spare, MassInertiaUpdateMode.Preserve);
        spare.Clear();
        isWeighed = false;
    }

    /// <summary>The collider has moved within its body, or has swollen as a ball.</summary>
    internal void Reseat(Collider collider)
    {
        foreach (var shape in Raw.Shapes)
            if (shape is Shapes.Piece piece && piece.Owner == collider)
            {
                if (piece.OriginalShape is SphereShape ball) ball.Radius = collider.Round.Radius;
                Seat(piece);
                solver.World.DynamicTree.Update(piece);
            }
        Raw.SetActivationState(true);
    }

    internal void Remove()
    {
        while (Raw.Shapes.Count > 0) Shapes.OwnerOf(Raw.Shapes[0]).Leave();
        solver.World.Remove(Raw);
    }

    internal void Put(Pose to)
    {
        pose = to;
        (Raw.Orientation, Raw.Position) = (to.Rotation, to.Position + Vector3.Transform(centre, to.Rotation));
    }

    internal void TakeSettings()
    {
        Raw.MotionType = body!.Kind == BodyKind.Free ? MotionType.Dynamic : MotionType.Kinematic;
        Raw.AffectedByGravity = body.Falls;
        Raw.AllowedMotion = body.Upright && body.Kind == BodyKind.Free ? MotionAxes.Linear : MotionAxes.All;
        Raw.Damping = body.Kind == BodyKind.Free ? (PerStep(body.Drag), PerStep(body.SpinDrag)) : (0, 0);
        Raw.SetActivationState(true);
        isWeighed = false;
        if (pose != body.Course.Now) Put(body.Course.Now);

        static float PerStep(float drag) => Math.Clamp(drag * Clock.PhysicsStep, 0, 1);
    }

    /// <summary>The nearest point of what is solid in it; nothing if the point is inside.</summary>
    internal Vector3? NearestTo(Vector3 point)
    {
        Weigh();
        Vector3? best = null;
        foreach (var shape in Raw.Shapes)
        {
            if (Shapes.OwnerOf(shape).Trigger) continue;
            if (Shapes.NearestTo(shape, point) is not { } nearest) return null;
            if (best == null || Vector3.DistanceSquared(nearest, point) < Vector3.DistanceSquared(best.Value, point)) best = nearest;
        }
        return best;
    }

    internal void BeginStep()
    {
        Weigh();
        if (pose != body!.Course.Now) Put(body.Course.Now);
        if (body.Kind == BodyKind.Free) TakePushes(body.Wished);
        if (body.Velocity != velocity) Raw.Velocity = body.Velocity;
        if (body.Spin != spin) Raw.AngularVelocity = body.Spin / Radian;
        if (body.Kind == BodyKind.Driven) SteerTo(body.Wished);
        (velocityBefore, spinBefore) = (Raw.Velocity, Raw.AngularVelocity);
        IsFast = velocityBefore.Length() * Clock.PhysicsStep > thinnest / 2;
        Raw.EnableCcd = IsFast && body.Kind == BodyKind.Free;
    }

    internal void EndStep()
    {
        if (body!.Kind == BodyKind.Driven && body.Wished.Position != null) Raw.Velocity = default;
        if (body.Kind == BodyKind.Driven && body.Wished.Rotation != null) Raw.AngularVelocity = default;
        (velocity, spin) = (Raw.Velocity, (Vector3)Raw.AngularVelocity * Radian);
        (body.Velocity, body.Spin) = (velocity, spin);
        if (Raw.IsActive) pose = new((Vector3)Raw.Position - Vector3.Transform(centre, Raw.Orientation), Raw.Orientation);
        body.Course.Arrive(pose);
    }

    /// <summary>The library's own forces work a step late, so all pushes become changes of velocity.</summary>
    void TakePushes(in Body.Wishes wished)
    {
        if (wished.Position != null || wished.Rotation != null) Put(new(wished.Position ?? pose.Position, wished.Rotation ?? pose.Rotation));
        body!.Velocity += wished.Velocity;
        body.Spin = body.Upright ? default : body.Spin + wished.Spin + (Vector3)JVector.Transform(wished.Twist, Raw.Data.InverseInertiaWorld) * Radian;
    }

    /// <summary>With a velocity, not a jump, so that it pushes and carries.</summary>
    void SteerTo(in Body.Wishes wished)
    {
        // What creeps or turns slowly would otherwise be put to sleep.
        if (body!.Velocity != default || body.Spin != default) Raw.SetActivationState(true);
        if (wished.Position is { } position) Raw.Velocity = (position - pose.Position) / Clock.PhysicsStep;
        if (wished.Rotation is not { } rotation) return;
        var turn = rotation * Quaternion.Conjugate(pose.Rotation);
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -1 : 1);
        var sine = axis.Length();
        Raw.AngularVelocity = sine == 0 ? default : axis / sine * 2 * MathF.Atan2(sine, Math.Abs(turn.W)) / Clock.PhysicsStep;
    }

    void Seat(Shapes.Piece piece) =>
        (piece.Translation, piece.Transformation) = (piece.Owner.Seat.Position - centre, JMatrix.CreateFromQuaternion(piece.Owner.Seat.Rotation));

    /// <summary>The mass is spread evenly over the solid colliders. A driven body has none, and turns about its object's origin.</summary>
    void Weigh()
    {
        if (isWeighed) return;
        isWeighed = true;
        thinnest = float.MaxValue;
        foreach (var shape in Raw.Shapes) thinnest = Math.Min(thinnest, Shapes.ThicknessOf(shape));
        var (_, moment, volume) = SumSolids();
        MoveCentre(body!.Kind == BodyKind.Free && volume > 0 ? centre + moment / volume : Vector3.Zero);
        var inertia = volume > 0 ? JSymmetricMatrix.Multiply(SumSolids().Inertia, 1 / volume) : JSymmetricMatrix.Multiply(JSymmetricMatrix.Identity, PlainInertia);
        Raw.SetMassInertia(JSymmetricMatrix.Multiply(inertia, body.Mass), body.Mass);
    }

    (JSymmetricMatrix Inertia, Vector3 Moment, float Volume) SumSolids()
    {
        var sum = (Inertia: JSymmetricMatrix.Zero, Moment: Vector3.Zero, Volume: 0f);
        foreach (var shape in Raw.Shapes)
        {
            if (Shapes.OwnerOf(shape).Trigger) continue;
            shape.CalculateMassInertia(out var inertia, out var middle, out var volume);
            sum = (sum.Inertia + inertia, sum.Moment + (Vector3)middle * volume, sum.Volume + volume);
        }
        return sum;
    }

    void MoveCentre(Vector3 to)
    {
        if (Vector3.Distance(centre, to) < Probe.Tiny) return;
        centre = to;
        foreach (var shape in Raw.Shapes) Seat((Shapes.Piece)shape);
        Raw.ClearContactCache();
        Put(pose);
    }
}
