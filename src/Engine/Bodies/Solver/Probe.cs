/*
 * Answers ray, sweep and overlap questions about the shapes in Jitter's tree and gives back their
 * owning colliders, narrowed by a sieve. Rays and sweeps go straight to the tree, which calls back
 * to filter what it meets; overlaps first gather shapes by box, then test them exactly. Callbacks
 * and result lists are shared fields, so one question must end before another begins.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

[Flags]
enum Sorts { Fixed = 1, OfBodies = 2, Solids = Fixed | OfBodies, Triggers = 4, All = Solids | Triggers }

/// <summary>Which colliders a question is about.</summary>
readonly record struct Sieve(LayerSet Layers, Sorts Sorts = Sorts.Solids, Body? Except = null)
{
    /// <summary>
    /// A trigger counts as Triggers with or without a body: asked for Solids, 3 &amp; 4 gives 0 and
    /// it is left out. Without the null check on Except, a fixed collider, whose Body is null,
    /// would fail each sieve that excepts nobody.
    /// </summary>
    internal bool Passes(Collider collider) =>
        Layers.Has(collider.Object.Layer)
        && (Sorts & (collider.Trigger ? Sorts.Triggers : collider.Body == null ? Sorts.Fixed : Sorts.OfBodies)) != 0
        && (Except == null || collider.Body != Except);
}

/// <summary>Questions to the library's tree of shapes. None leaves garbage; a list holds until the next question.</summary>
sealed class Probe
{
    /// <summary>A length below this has no direction.</summary>
    internal const float Tiny = 1e-4f;

    const int FreeingRounds = 4;
    /// <summary>
    /// Ray cuts its length to this, so infinity may be passed there.
    /// </summary>
    const float LongestRay = 1e6f;

    readonly DynamicTree tree;
    readonly List<IDynamicTreeProxy> proxies = [];
    readonly List<RigidBodyShape> shapes = [];
    readonly List<Collider> colliders = [];
    readonly List<Hit> hits = [];
    /// <summary>
    /// Made once in the constructor, as a new delegate for each question would be garbage.
    /// </summary>
    readonly DynamicTree.RayCastFilterPre rayPasses;
    readonly DynamicTree.SweepCastFilterPre sweepPasses;
    readonly DynamicTree.RayCastFilterPost noteAndGoOn;
    /// <summary>
    /// The filters are handed only a shape, so a cast must leave its sieve here before it starts.
    /// </summary>
    Sieve asked;

    internal Probe(DynamicTree tree)
    {
        this.tree = tree;
        rayPasses = Passes;
        sweepPasses = Passes;
        noteAndGoOn = Note;
    }

    internal bool Ray(Ray ray, float length, in Sieve sieve, out Hit hit)
    {
        asked = sieve;
        // A hit at distance 0 is refused, and the ray goes on to the nearest one ahead.
        var isHit = tree.RayCast(ray.Origin, ray.Direction, Math.Min(length, LongestRay), rayPasses, static found => found.Lambda > 0, out var shape, out var normal, out var distance);
        hit = isHit ? new(Shapes.OwnerOf(shape!), ray.At(distance), normal, distance) : default;
        return isHit;
    }

    /// <summary>All that is on the ray, in no order, and without the points.</summary>
    internal List<Hit> Along(Ray ray, float length, in Sieve sieve)
    {
        asked = sieve;
        hits.Clear();
        // Note refuses each hit after writing it down, so the cast never settles on one and its
        // own results are dropped.
        tree.RayCast(ray.Origin, ray.Direction, length, rayPasses, noteAndGoOn, out _, out _, out _);
        return hits;
    }

    /// <summary>What the capsule would run into. If it touches that already, the hit has no normal.</summary>
    internal bool Sweep(Capsule capsule, Ray way, float length, in Sieve sieve, out Hit hit)
    {
        asked = sieve;
        var isHit = tree.SweepCastCapsule(capsule.Radius, capsule.Stem, JQuaternion.Identity, way.Origin, way.Direction, length, sweepPasses, null, out var shape, out _, out var point, out var normal, out var distance);
        // The library's normal is turned round; a zero normal stays zero and so still marks a
        // touch at the start.
        hit = isHit ? new(Shapes.OwnerOf(shape!), point, -(Vector3)normal, distance) : default;
        return isHit;
    }

    /// <summary>The shapes whose boxes reach into this one.</summary>
    internal List<RigidBodyShape> Near(Vector3 min, Vector3 max, in Sieve sieve)
    {
        proxies.Clear();
        shapes.Clear();
        tree.Query(proxies, new JBoundingBox(min, max));
        foreach (var proxy in proxies)
            if (sieve.Passes(Shapes.OwnerOf(proxy))) shapes.Add((RigidBodyShape)proxy);
        return shapes;
    }

    internal List<Collider> Overlapping(Capsule capsule, Vector3 centre, in Sieve sieve) =>
        Overlapping(Shapes.Support(capsule), new(centre, Quaternion.Identity), Near(centre - capsule.Reach, centre + capsule.Reach, sieve));

    internal List<Collider> Overlapping(RigidBodyShape shape, in Sieve sieve) =>
        Overlapping(shape, new(shape.RigidBody.Position, shape.RigidBody.Orientation), Near(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max, sieve));

    /// <summary>The nearest place at which the capsule is inside nothing.</summary>
    internal Vector3 Free(Capsule capsule, Vector3 centre, in Sieve sieve)
    {
        // Each push moves the centre against which the next shape is measured, and may lead into
        // another shape. So shapes are gathered again around the new centre, until a round moves
        // nothing or four have passed.
        for (var round = 0; round < FreeingRounds; round++)
        {
            var before = centre;
            foreach (var shape in Near(centre - capsule.Reach, centre + capsule.Reach, sieve)) centre += Shapes.WayOut(shape, capsule, centre);
            if (centre == before) break;
        }
        return centre;
    }

    List<Collider> Overlapping<T>(in T form, Pose pose, List<RigidBodyShape> near) where T : ISupportMappable
    {
        colliders.Clear();
        foreach (var shape in near)
        {
            var owner = Shapes.OwnerOf(shape);
            // A mesh has many triangles with one owner; once that is listed, the others need no
            // test.
            if (shape is TriangleShape && colliders.Contains(owner)) continue;
            if (NarrowPhase.Overlap(form, shape, pose.Rotation, shape.RigidBody.Orientation, pose.Position, shape.RigidBody.Position)) colliders.Add(owner);
        }
        return colliders;
    }

    bool Passes(IDynamicTreeProxy shape) => asked.Passes(Shapes.OwnerOf(shape));

    bool Note(DynamicTree.RayCastResult found)
    {
        hits.Add(new(Shapes.OwnerOf(found.Entity!), default, found.Normal, found.Lambda));
        return false;
    }
}
