using System.Numerics;
using Jitter2;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>Runs the physics steps of all 3D bodies, and finds the contacts and overlaps after each.</summary>
sealed class PhysicsSolver : IPhysicsSolver, IDisposable
{
    /// <summary>Parts into which the library divides each step. With a single one, a stack of twelve crates leans.</summary>
    const int Substeps = 2;

    readonly List<Body> bodies = [], changedBodies = [];
    readonly List<Collider> colliders = [], changedColliders = [];
    readonly List<RigidBodyShape> triggers = [];
    readonly Dictionary<ulong, Collider> ownersOfShapes = [];
    readonly ContactTracker contactTracker = new(tellsStays: false);

    internal PhysicsSolver()
    {
        var filter = new PairFilter(World);
        World.BroadPhaseFilter = filter;
        World.NarrowPhaseFilter = filter;
        World.Gravity = -Vector3.UnitY * PhysicsWorld.Gravity;
        World.SubstepCount = Substeps;
        // The default mode solves in an order that depends on the process's random hash seed.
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
    internal void MarkDirty(Body body) => changedBodies.Add(body);

    internal void Add(Collider collider) => colliders.Add(collider);
    internal void Remove(Collider collider) => colliders.Remove(collider);
    internal void MarkDirty(Collider collider) => changedColliders.Add(collider);

    /// <summary>Notes to which collider a shape of the library belongs, so that its contacts can be reported.</summary>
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

    /// <summary>Passes new and changed bodies and colliders to the library.</summary>
    internal void ApplyChanges()
    {
        foreach (var body in changedBodies)
            if (body.IsOn) body.ApplyChanges();
        changedBodies.Clear();
        foreach (var collider in changedColliders) collider.ApplyChanges();
        changedColliders.Clear();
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
        SlidingBodies.FindOverlaps(contactTracker, anyTriggers: triggers.Count > 0);
    }

    public void NotifyListeners() => contactTracker.NotifyListeners();

    public void Interpolate(float share)
    {
        foreach (var body in bodies) body.Interpolation.ReadTransform(mayGlide: false);
        foreach (var body in bodies)
            if (body.IsInterpolated) body.Interpolation.Interpolate(share);
    }

    public void Dispose() => World.Dispose();

    void FindContacts(RigidBodyAdapter rigidBodyAdapter)
    {
        foreach (var pair in rigidBodyAdapter.Raw.Contacts)
        {
            ref var data = ref pair.Handle.Data;
            // The lower four bits mark the points that touch, the next four those solved in this step. A bounce has only the latter.
            var used = (data.UsageMask | data.UsageMask >> 4) & 0xF;
            if (used == 0 || !ownersOfShapes.TryGetValue(data.Key.Key1, out var one) || !ownersOfShapes.TryGetValue(data.Key.Key2, out var other)) continue;
            if (one.RigidBody!.Raw != pair.Body1) (one, other) = (other, one);
            var first = BitOperations.TrailingZeroCount(used) switch { 0 => data.Contact0, 1 => data.Contact1, 2 => data.Contact2, _ => data.Contact3 };
            Vector3 point = pair.Body1.Position + first.RelativePosition1;
            var velocity = one.RigidBody!.VelocityBeforeAt(point) - other.RigidBody!.VelocityBeforeAt(point);
            contactTracker.AddContact(new(other, one, point, first.Normal, velocity, BitOperations.PopCount(used)));
        }
    }

    /// <summary>
    /// Reports overlaps along the path of a fast body. A body that flies further than its own size in a step would skip
    /// triggers, and a fast trigger would skip walls.
    /// </summary>
    void FindCrossed(Body body)
    {
        var path = body.Interpolation.Now.Position - body.Interpolation.Before.Position;
        var length = path.Length();
        if (length < ColliderQuery.Epsilon || body.Pending.Position != null && body.Kind == BodyKind.Dynamic) return;
        foreach (var shape in body.RigidBody!.Raw.Shapes)
        {
            var flier = ColliderShapes.OwnerOf(shape);
            var from = body.Interpolation.Before.Position + Vector3.Transform(flier.LocalPose.Position, body.Interpolation.Now.Rotation);
            foreach (var hit in Query.RaycastAll(new(from, path / length), length, FilterFor(flier)))
                contactTracker.AddOverlap(flier, hit.Collider, hit.Distance / length);
        }
    }

    void FindOverlaps(RigidBodyShape shape)
    {
        var trigger = ColliderShapes.OwnerOf(shape);
        foreach (var other in Query.Overlapping(shape, FilterFor(trigger)))
            if (trigger.Body != null || other.Body != null) contactTracker.AddOverlap(trigger, other);
    }

    /// <summary>
    /// Returns a filter for the overlaps that are reported for a collider. A trigger reports all colliders on matching
    /// layers, a solid collider only triggers.
    /// </summary>
    internal static QueryFilter FilterFor(Collider collider) =>
        new(Layers.CollidingWith(collider.Layer), collider.Trigger ? ColliderKinds.All : ColliderKinds.Triggers, collider.Body);
}
