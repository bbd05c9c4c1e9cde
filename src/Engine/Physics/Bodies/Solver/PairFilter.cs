using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Tells the library which shapes push each other, which way, and with what friction and bounce.</summary>
sealed class PairFilter(World world) : IBroadPhaseFilter, INarrowPhaseFilter
{
    /// <summary>Bodies rest up to a centimetre deep in their floor. What is no deeper than this lies on a box, not beside it.</summary>
    const float Seam = 0.03f;

    /// <summary>The cosine of the steepest top that counts as a floor.</summary>
    const float Level = 0.7f;

    readonly TriangleEdgeCollisionFilter innerEdges = new();

    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        ColliderShapes.OwnerOf(a) is { Trigger: false } one && ColliderShapes.OwnerOf(b) is { Trigger: false } other && Layers.CanCollide(one.Layer, other.Layer);

    public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector onA, ref JVector onB, ref JVector normal, ref float depth)
    {
        if (!innerEdges.Filter(a, b, ref onA, ref onB, ref normal, ref depth)) return false;
        if (FloorNormal(a, b) is { } up) normal = up;
        else if (FloorNormal(b, a) is { } down) normal = -down;
        // The bounce is worked out with the first point, so the pair must have its surface before that.
        var (one, other) = (ColliderShapes.OwnerOf(a).Surface, ColliderShapes.OwnerOf(b).Surface);
        world.GetOrCreateArbiter(a.ShapeId, b.ShapeId, a.RigidBody, b.RigidBody, out var pair);
        pair.Handle.Data.Friction = MathF.Sqrt(Math.Max(one.Friction * other.Friction, 0));
        pair.Handle.Data.Restitution = Math.Clamp(Math.Max(one.Bounce, other.Bounce), 0, 1);
        return true;
    }

    /// <summary>Where floors are laid side by side, the edge of the next would stop what slides on: there only its top may push.</summary>
    static JVector? FloorNormal(RigidBodyShape floor, RigidBodyShape thing)
    {
        if (ColliderShapes.OwnerOf(floor) is not { Form: ColliderForm.Box, Body: null }) return null;
        var up = Vector3.Transform(Vector3.UnitY, floor.RigidBody.Orientation);
        return up.Y > Level && Math.Abs(Furthest(floor, up) + Furthest(thing, -up)) < Seam ? up : null;
    }

    static float Furthest(RigidBodyShape shape, Vector3 direction)
    {
        var local = Vector3.Transform(direction, Quaternion.Conjugate(shape.RigidBody.Orientation));
        shape.SupportMap(local, out var point);
        return Vector3.Dot(point, local) + Vector3.Dot(shape.RigidBody.Position, direction);
    }
}
