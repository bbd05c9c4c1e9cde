using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Sorts of colliders that a query can include: fixed ones, those of bodies, and triggers.</summary>
[Flags]
enum ColliderKinds { Fixed = 1, OfBodies = 2, Solids = Fixed | OfBodies, Triggers = 4, All = Solids | Triggers }

/// <summary>Which colliders a query includes.</summary>
/// <param name="Except">Body whose colliders are left out, or null.</param>
readonly record struct QueryFilter(LayerMask Layers, ColliderKinds Kinds = ColliderKinds.Solids, Body? Except = null)
{
    internal bool Passes(Collider collider) =>
        Layers.Has(collider.Object.Layer)
        && (Kinds & (collider.Trigger ? ColliderKinds.Triggers : collider.Body == null ? ColliderKinds.Fixed : ColliderKinds.OfBodies)) != 0
        && (Except == null || collider.Body != Except);
}

/// <summary>Queries to the physics library's tree of shapes. They allocate no memory: a returned list is valid until the next query.</summary>
sealed class ColliderQuery
{
    /// <summary>Lengths below this, in metres, count as zero.</summary>
    internal const float Epsilon = 1e-4f;

    const int MaxResolveRounds = 4;

    /// <summary>Longest ray in metres. The library can't handle an infinite one.</summary>
    const float LongestRay = 1e6f;

    readonly DynamicTree tree;
    readonly List<IDynamicTreeProxy> proxies = [];
    readonly List<RigidBodyShape> shapes = [];
    readonly List<Collider> colliders = [];
    readonly List<Hit> hits = [];
    readonly DynamicTree.RayCastFilterPre rayPasses;
    readonly DynamicTree.SweepCastFilterPre sweepPasses;
    readonly DynamicTree.RayCastFilterPost noteAndGoOn;
    QueryFilter filter;

    internal ColliderQuery(DynamicTree tree)
    {
        this.tree = tree;
        rayPasses = Passes;
        sweepPasses = Passes;
        noteAndGoOn = Note;
    }

    /// <summary>Whether a ray hits a collider within a length in metres. Returns the nearest hit.</summary>
    internal bool Raycast(Ray ray, float length, in QueryFilter queryFilter, out Hit hit)
    {
        filter = queryFilter;
        var isHit = tree.RayCast(ray.Origin, ray.Direction, Math.Min(length, LongestRay), rayPasses, static found => found.Lambda > 0, out var shape, out var normal, out var distance);
        hit = isHit ? new(ColliderShapes.OwnerOf(shape!), ray.At(distance), normal, distance) : default;
        return isHit;
    }

    /// <summary>Returns all hits on a ray, unsorted. Their points are not set.</summary>
    internal List<Hit> RaycastAll(Ray ray, float length, in QueryFilter queryFilter)
    {
        filter = queryFilter;
        hits.Clear();
        tree.RayCast(ray.Origin, ray.Direction, length, rayPasses, noteAndGoOn, out _, out _, out _);
        return hits;
    }

    /// <summary>Whether a capsule that moves along a ray would hit something. If the capsule touches it from the start, the hit has no normal.</summary>
    internal bool Sweep(Capsule capsule, Ray way, float length, in QueryFilter queryFilter, out Hit hit)
    {
        filter = queryFilter;
        var isHit = tree.SweepCastCapsule(capsule.Radius, capsule.HalfLength, JQuaternion.Identity, way.Origin, way.Direction, length, sweepPasses, null, out var shape, out _, out var point, out var normal, out var distance);
        hit = isHit ? new(ColliderShapes.OwnerOf(shape!), point, -(Vector3)normal, distance) : default;
        return isHit;
    }

    /// <summary>Returns the shapes whose bounding boxes overlap a box.</summary>
    internal List<RigidBodyShape> ShapesInBounds(Vector3 min, Vector3 max, in QueryFilter queryFilter)
    {
        proxies.Clear();
        shapes.Clear();
        tree.Query(proxies, new JBoundingBox(min, max));
        foreach (var proxy in proxies)
            if (queryFilter.Passes(ColliderShapes.OwnerOf(proxy))) shapes.Add((RigidBodyShape)proxy);
        return shapes;
    }

    /// <summary>Returns the colliders that overlap an upright capsule.</summary>
    internal List<Collider> Overlapping(Capsule capsule, Vector3 centre, in QueryFilter queryFilter) =>
        Overlapping(ColliderShapes.Support(capsule), new(centre, Quaternion.Identity), ShapesInBounds(centre - capsule.HalfExtents, centre + capsule.HalfExtents, queryFilter));

    /// <summary>Returns the colliders that overlap a shape of the physics library.</summary>
    internal List<Collider> Overlapping(RigidBodyShape shape, in QueryFilter queryFilter) =>
        Overlapping(shape, new(shape.RigidBody.Position, shape.RigidBody.Orientation), ShapesInBounds(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max, queryFilter));

    /// <summary>Returns the nearest position at which the capsule is inside nothing. Gives up after a few tries in narrow places.</summary>
    internal Vector3 ResolveOverlap(Capsule capsule, Vector3 centre, in QueryFilter queryFilter)
    {
        for (var round = 0; round < MaxResolveRounds; round++)
        {
            var before = centre;
            foreach (var shape in ShapesInBounds(centre - capsule.HalfExtents, centre + capsule.HalfExtents, queryFilter)) centre += ColliderShapes.Separation(shape, capsule, centre);
            if (centre == before) break;
        }
        return centre;
    }

    List<Collider> Overlapping<T>(in T form, Pose pose, List<RigidBodyShape> near) where T : ISupportMappable
    {
        colliders.Clear();
        foreach (var shape in near)
        {
            var owner = ColliderShapes.OwnerOf(shape);
            if (shape is TriangleShape && colliders.Contains(owner)) continue;
            if (NarrowPhase.Overlap(form, shape, pose.Rotation, shape.RigidBody.Orientation, pose.Position, shape.RigidBody.Position)) colliders.Add(owner);
        }
        return colliders;
    }

    bool Passes(IDynamicTreeProxy shape) => filter.Passes(ColliderShapes.OwnerOf(shape));

    bool Note(DynamicTree.RayCastResult found)
    {
        hits.Add(new(ColliderShapes.OwnerOf(found.Entity!), default, found.Normal, found.Lambda));
        return false;
    }
}
