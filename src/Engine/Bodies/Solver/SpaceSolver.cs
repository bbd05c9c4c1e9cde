/*
 * Runs the steps of the bodies in space: it settles what changed, lets each rig hand its body to
 * Jitter, steps the world, reads the results back and then collects touches and overlaps. These
 * wait in the meetings until Tell, which Physics calls after the solvers have stepped. Rigs report
 * shapes through Note and Forget, which keep the owner map and the trigger list true to the world.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>Steps all bodies in space, and finds out after each step which colliders touch and which overlap.</summary>
sealed class SpaceSolver : ISolver, IDisposable
{
    /// <summary>With one, a stack of twelve crates leans.</summary>
    const int Substeps = 2;

    readonly List<Body> bodies = [], unsettledBodies = [];
    readonly List<Collider> colliders = [], unsettledColliders = [];
    readonly List<RigidBodyShape> triggers = [];
    /// <summary>
    /// Contacts name their shapes only by id; this leads back to the colliders.
    /// </summary>
    readonly Dictionary<ulong, Collider> ownersOfShapes = [];
    readonly Meetings meetings = new(tellsStays: false);

    internal SpaceSolver()
    {
        var filter = new PairFilter(World);
        World.BroadPhaseFilter = filter;
        World.NarrowPhaseFilter = filter;
        World.Gravity = -Vector3.UnitY * Space.Gravity;
        World.SubstepCount = Substeps;
        // Otherwise the order of solving hangs on the process's hash seed.
        World.SolveMode = SolveMode.Deterministic;
        Probe = new(World.DynamicTree);
        Sliders = new(Probe);
        Physics.Join(this);
    }

    internal World World { get; } = new();
    internal Probe Probe { get; }
    internal Sliders Sliders { get; }

    internal void Add(Body body)
    {
        bodies.Add(body);
        Unsettle(body);
    }

    internal void Remove(Body body) => bodies.Remove(body);
    internal void Unsettle(Body body) => unsettledBodies.Add(body);

    internal void Add(Collider collider) => colliders.Add(collider);
    internal void Remove(Collider collider) => colliders.Remove(collider);
    internal void Unsettle(Collider collider) => unsettledColliders.Add(collider);

    internal void Note(RigidBodyShape shape)
    {
        // Whether the owner is a trigger is read only here, so a collider that changes in this
        // must be forgotten and noted again.
        ownersOfShapes[shape.ShapeId] = Shapes.OwnerOf(shape);
        if (Shapes.OwnerOf(shape).Trigger) triggers.Add(shape);
    }

    internal void Forget(RigidBodyShape shape)
    {
        ownersOfShapes.Remove(shape.ShapeId);
        triggers.Remove(shape);
    }

    /// <summary>Makes what is new or changed known to the library.</summary>
    internal void Settle()
    {
        // Settling a body must not queue another body, since a list may not change while foreach
        // walks it; the same holds for colliders below.
        foreach (var body in unsettledBodies)
            if (body.IsOn) body.Settle();
        unsettledBodies.Clear();
        foreach (var collider in unsettledColliders) collider.Settle();
        unsettledColliders.Clear();
    }

    public void Unsmooth()
    {
        foreach (var body in bodies) body.Course.Follow(mayGlide: false);
    }

    public void Step()
    {
        foreach (var body in bodies) body.Course.BeginStep();
        foreach (var collider in colliders) collider.Follow();
        Settle();
        // Comes after Settle, so that rigs made or changed there take part in this step. Bodies
        // without a rig are passed over.
        foreach (var body in bodies) body.Rig?.BeginStep();
        World.Step(Clock.PhysicsStep, multiThread: false);
        foreach (var body in bodies) body.Rig?.EndStep();
        Sliders.Step(bodies);
        foreach (var body in bodies)
        {
            // A contact between two free bodies is found from both, with the same arguments each
            // time.
            if (body.Kind == BodyKind.Free) FindContacts(body.Rig!);
            if (body.Rig is { IsFast: true }) FindCrossed(body);
            // Cleared only now, because EndStep and FindCrossed still need to know whether a place
            // was wished for.
            body.Wished = default;
        }
        foreach (var trigger in triggers) FindOverlaps(trigger);
        Sliders.FindOverlaps(meetings, anyTriggers: triggers.Count > 0);
    }

    public void Tell() => meetings.Tell();

    public void Smooth(float share)
    {
        // Two passes, so that no Follow runs after a body has been put between its places.
        foreach (var body in bodies) body.Course.Follow(mayGlide: false);
        foreach (var body in bodies)
            if (body.Smooth) body.Course.Smooth(share);
    }

    public void Dispose() => World.Dispose();

    void FindContacts(Rig rig)
    {
        foreach (var pair in rig.Raw.Contacts)
        {
            ref var data = ref pair.Handle.Data;
            // The lower four bits say which points touch, the next which were solved in this step: a bounce has only those.
            var used = (data.UsageMask | data.UsageMask >> 4) & 0xF;
            if (used == 0 || !ownersOfShapes.TryGetValue(data.Key.Key1, out var one) || !ownersOfShapes.TryGetValue(data.Key.Key2, out var other)) continue;
            // The key's order of shapes need not be that of the pair's bodies; the point is
            // reckoned from Body1, so its collider must be the first.
            if (one.Rig!.Raw != pair.Body1) (one, other) = (other, one);
            // The lowest set bit picks the contact: a mask of 0x20 gives used = 2, so Contact1 and
            // a count of 1.
            var first = BitOperations.TrailingZeroCount(used) switch { 0 => data.Contact0, 1 => data.Contact1, 2 => data.Contact2, _ => data.Contact3 };
            Vector3 point = pair.Body1.Position + first.RelativePosition1;
            // The world step has already changed the velocities, so those from its beginning tell
            // how hard the two met. A fixed collider's rig never begins a step and counts as
            // still.
            var velocity = one.Rig!.VelocityBeforeAt(point) - other.Rig!.VelocityBeforeAt(point);
            meetings.Touch(new(other, one, point, first.Normal, velocity, BitOperations.PopCount(used)));
        }
    }

    /// <summary>What flies further than its own size in a step would pass triggers, or as a trigger walls, unnoticed.</summary>
    void FindCrossed(Body body)
    {
        var way = body.Course.Now.Position - body.Course.Before.Position;
        var length = way.Length();
        // A way too short has no direction to divide out. A free body with a wished position was
        // put there in a jump and crossed nothing, while a driven one is steered there with a
        // velocity and does cross what lies between.
        if (length < Probe.Tiny || body.Wished.Position != null && body.Kind == BodyKind.Free) return;
        foreach (var shape in body.Rig!.Raw.Shapes)
        {
            var flier = Shapes.OwnerOf(shape);
            // The offset is turned by the new rotation at the start too, so the ray ends just
            // where the collider's seat is now.
            var from = body.Course.Before.Position + Vector3.Transform(flier.Seat.Position, body.Course.Now.Rotation);
            // The last argument is the share of the way at which they met: 2 along a way of 5
            // gives 0.4.
            foreach (var hit in Probe.Along(new(from, way / length), length, Sensed(flier)))
                meetings.Overlap(flier, hit.Collider, hit.Distance / length);
        }
    }

    void FindOverlaps(RigidBodyShape shape)
    {
        var trigger = Shapes.OwnerOf(shape);
        // A trigger without a body excepts nobody in its sieve and may find itself; this check
        // drops that along with other pairs in which neither has a body.
        foreach (var other in Probe.Overlapping(shape, Sensed(trigger)))
            if (trigger.Body != null || other.Body != null) meetings.Overlap(trigger, other);
    }

    /// <summary>A trigger notices all that it meets; a solid collider only triggers.</summary>
    internal static Sieve Sensed(Collider collider) =>
        new(Layers.MetBy(collider.Layer), collider.Trigger ? Sorts.All : Sorts.Triggers, collider.Body);
}
