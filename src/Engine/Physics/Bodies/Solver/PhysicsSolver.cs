using System.Numerics;
using Jitter2;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>Steps all bodies in space, and finds out after each step which colliders touch and which overlap.</summary>
sealed class PhysicsSolver : IPhysicsSolver, IDisposable
{
    /// <summary>With one, a stack of twelve crates leans.</summary>
    const int Substeps = 2;

    readonly List<Body> bodies = [], unsettledBodies = [];
    readonly List<Collider> colliders = [], unsettledColliders = [];
    readonly List<RigidBodyShape> triggers = [];
    readonly Dictionary<ulong, Collider> ownersOfShapes = [];
    readonly ContactTracker contactPairs = new(tellsStays: false);

    internal PhysicsSolver()
    {
        var filter = new PairFilter(World);
        World.BroadPhaseFilter = filter;
        World.NarrowPhaseFilter = filter;
        World.Gravity = -Vector3.UnitY * PhysicsWorld.Gravity;
        World.SubstepCount = Substeps;
        // Otherwise the order of solving hangs on the process's hash seed.
        World.SolveMode = SolveMode.Deterministic;
        Query = new(World.DynamicTree);
        SlidingBodies = new(Query);
        PhysicsLoop.Register(this);
    }

    internal World World { get; } = new();
    internal ColliderQuery Query { get; }
    internal SlidingBodies SlidingBodies { get; }

    internal void Add(Body body)
    {
        bodies.Add(body);
        MarkDirty(body);
    }

    internal void Remove(Body body) => bodies.Remove(body);
    internal void MarkDirty(Body body) => unsettledBodies.Add(body);

    internal void Add(Collider collider) => colliders.Add(collider);
    internal void Remove(Collider collider) => colliders.Remove(collider);
    internal void MarkDirty(Collider collider) => unsettledColliders.Add(collider);

    internal void Register(RigidBodyShape shape)
    {
        ownersOfShapes[shape.ShapeId] = ColliderShapes.OwnerOf(shape);
        if (ColliderShapes.OwnerOf(shape).Trigger) triggers.Add(shape);
    }

    internal void Unregister(RigidBodyShape shape)
    {
        ownersOfShapes.Remove(shape.ShapeId);
        triggers.Remove(shape);
    }

    /// <summary>Makes what is new or changed known to the library.</summary>
    internal void ApplyChanges()
    {
        foreach (var body in unsettledBodies)
            if (body.IsOn) body.ApplyChanges();
        unsettledBodies.Clear();
        foreach (var collider in unsettledColliders) collider.ApplyChanges();
        unsettledColliders.Clear();
    }

    public void UndoInterpolation()
    {
        foreach (var body in bodies) body.Interpolation.ReadTransform(mayGlide: false);
    }

    public void Step()
    {
        foreach (var body in bodies) body.Interpolation.BeginStep();
        foreach (var collider in colliders) collider.CheckTransform();
        ApplyChanges();
        foreach (var body in bodies) body.RigidBody?.BeginStep();
        World.Step(Clock.PhysicsStep, multiThread: false);
        foreach (var body in bodies) body.RigidBody?.EndStep();
        SlidingBodies.Step(bodies);
        foreach (var body in bodies)
        {
            if (body.Kind == BodyKind.Dynamic) FindContacts(body.RigidBody!);
            if (body.RigidBody is { IsFast: true }) FindCrossed(body);
            body.Pending = default;
        }
        foreach (var trigger in triggers) FindOverlaps(trigger);
        SlidingBodies.FindOverlaps(contactPairs, anyTriggers: triggers.Count > 0);
    }

    public void NotifyListeners() => contactPairs.NotifyListeners();

    public void Interpolate(float share)
    {
        foreach (var body in bodies) body.Interpolation.ReadTransform(mayGlide: false);
        foreach (var body in bodies)
            if (body.Smooth) body.Interpolation.Interpolate(share);
    }

    public void Dispose() => World.Dispose();

    void FindContacts(RigidBodyAdapter rigidBodyAdapter)
    {
        foreach (var pair in rigidBodyAdapter.Raw.Contacts)
        {
            ref var data = ref pair.Handle.Data;
            // The lower four bits say which points touch, the next which were solved in this step: a bounce has only those.
            var used = (data.UsageMask | data.UsageMask >> 4) & 0xF;
            if (used == 0 || !ownersOfShapes.TryGetValue(data.Key.Key1, out var one) || !ownersOfShapes.TryGetValue(data.Key.Key2, out var other)) continue;
            if (one.RigidBody!.Raw != pair.Body1) (one, other) = (other, one);
            var first = BitOperations.TrailingZeroCount(used) switch { 0 => data.Contact0, 1 => data.Contact1, 2 => data.Contact2, _ => data.Contact3 };
            Vector3 point = pair.Body1.Position + first.RelativePosition1;
            var velocity = one.RigidBody!.VelocityBeforeAt(point) - other.RigidBody!.VelocityBeforeAt(point);
            contactPairs.AddContact(new(other, one, point, first.Normal, velocity, BitOperations.PopCount(used)));
        }
    }

    /// <summary>What flies further than its own size in a step would pass triggers, or as a trigger walls, unnoticed.</summary>
    void FindCrossed(Body body)
    {
        var way = body.Interpolation.Now.Position - body.Interpolation.Before.Position;
        var length = way.Length();
        if (length < ColliderQuery.Epsilon || body.Pending.Position != null && body.Kind == BodyKind.Dynamic) return;
        foreach (var shape in body.RigidBody!.Raw.Shapes)
        {
            var flier = ColliderShapes.OwnerOf(shape);
            var from = body.Interpolation.Before.Position + Vector3.Transform(flier.LocalPose.Position, body.Interpolation.Now.Rotation);
            foreach (var hit in Query.RaycastAll(new(from, way / length), length, FilterFor(flier)))
                contactPairs.AddOverlap(flier, hit.Collider, hit.Distance / length);
        }
    }

    void FindOverlaps(RigidBodyShape shape)
    {
        var trigger = ColliderShapes.OwnerOf(shape);
        foreach (var other in Query.Overlapping(shape, FilterFor(trigger)))
            if (trigger.Body != null || other.Body != null) contactPairs.AddOverlap(trigger, other);
    }

    /// <summary>A trigger notices all that it meets; a solid collider only triggers.</summary>
    internal static QueryFilter FilterFor(Collider collider) =>
        new(Layers.CollidingWith(collider.Layer), collider.Trigger ? ColliderKinds.All : ColliderKinds.Triggers, collider.Body);
}
