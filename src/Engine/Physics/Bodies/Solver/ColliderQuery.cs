using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

[Flags]
enum ColliderKinds { Fixed = 1, OfBodies = 2, Solids = Fixed | OfBodies, Triggers = 4, All = Solids | Triggers }

/// <summary>Which colliders a question is about.</summary>
readonly record struct QueryFilter(LayerMask Layers, ColliderKinds Kinds = ColliderKinds.Solids, Body? Except = null)
{
    internal bool Passes(Collider collider) =>
        Layers.Has(collider.Object.Layer)
        && (Kinds & (collider.Trigger ? ColliderKinds.Triggers : collider.Body == null ? ColliderKinds.Fixed : ColliderKinds.OfBodies)) != 0
        && (Except == null || collider.Body != Except);
}

/// <summary>Questions to the library's tree of shapes. None leaves garbage; a list holds until the next question.</summary>
sealed class ColliderQuery
{
    /// <summary>A length below this has no direction.</summary>
    internal const float Epsilon = 1e-4f;

    const int FreeingRounds = 4;
    const float LongestRay = 1e6f;

    readonly DynamicTree tree;
    readonly List<IDynamicTreeProxy> proxies = [];
    readonly List<RigidBodyShape> shapes = [];
    readonly List<Collider> colliders = [];
    readonly List<Hit> hits = [];
    readonly DynamicTree.RayCastFilterPre rayPasses;
    readonly DynamicTree.SweepCastFilterPre sweepPasses;
    readonly DynamicTree.RayCastFilterPost noteAndGoOn;
    QueryFilter asked;

    internal ColliderQuery(DynamicTree tree)
    {
        this.tree = tree;
        rayPasses = Passes;
        sweepPasses = Passes;
        noteAndGoOn = Note;
    }

    internal bool Raycast(Ray ray, float length, in QueryFilter queryFilter, out Hit hit)
    {
        asked = queryFilter;
        var isHit = tree.RayCast(ray.Origin, ray.Direction, Math.Min(length, LongestRay), rayPasses, static found => found.Lambda > 0, out var shape, out var normal, out var distance);
        hit = isHit ? new(ColliderShapes.OwnerOf(shape!), ray.At(distance), normal, distance) : default;
        return isHit;
    }

    /// <summary>All that is on the ray, in no order, and without the points.</summary>
    internal List<Hit> RaycastAll(Ray ray, float length, in QueryFilter queryFilter)
    {
        asked = queryFilter;
        hits.Clear();
        tree.RayCast(ray.Origin, ray.Direction, length, rayPasses, noteAndGoOn, out _, out _, out _);
        return hits;
    }

    /// <summary>What the capsule would run into. If it touches that already, the hit has no normal.</summary>
    internal bool Sweep(Capsule capsule, Ray way, float length, in QueryFilter queryFilter, out Hit hit)
    {
        asked = queryFilter;
        var isHit = tree.SweepCastCapsule(capsule.Radius, capsule.HalfLength, JQuaternion.Identity, way.Origin, way.Direction, length, sweepPasses, null, out var shape, out _, out var point, out var normal, out var distance);
        hit = isHit ? new(ColliderShapes.OwnerOf(shape!), point, -(Vector3)normal, distance) : default;
        return isHit;
    }

    /// <summary>The shapes whose boxes reach into this one.</summary>
    internal List<RigidBodyShape> ShapesInBounds(Vector3 min, Vector3 max, in QueryFilter queryFilter)
    {
        proxies.Clear();
        shapes.Clear();
        tree.Query(proxies, new JBoundingBox(min, max));
        foreach (var proxy in proxies)
            if (queryFilter.Passes(ColliderShapes.OwnerOf(proxy))) shapes.Add((RigidBodyShape)proxy);
        return shapes;
    }

    internal List<Collider> Overlapping(Capsule capsule, Vector3 centre, in QueryFilter queryFilter) =>
        Overlapping(ColliderShapes.Support(capsule), new(centre, Quaternion.Identity), ShapesInBounds(centre - capsule.HalfExtents, centre + capsule.HalfExtents, queryFilter));

    internal List<Collider> Overlapping(RigidBodyShape shape, in QueryFilter queryFilter) =>
        Overlapping(shape, new(shape.RigidBody.Position, shape.RigidBody.Orientation), ShapesInBounds(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max, queryFilter));

    /// <summary>The nearest place at which the capsule is inside nothing.</summary>
    internal Vector3 ResolveOverlap(Capsule capsule, Vector3 centre, in QueryFilter queryFilter)
    {
        for (var round = 0; round < FreeingRounds; round++)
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

    bool Passes(IDynamicTreeProxy shape) => asked.Passes(ColliderShapes.OwnerOf(shape));

    bool Note(DynamicTree.RayCastResult found)
    {
        hits.Add(new(ColliderShapes.OwnerOf(found.Entity!), default, found.Normal, found.Lambda));
        return false;
    }
}
