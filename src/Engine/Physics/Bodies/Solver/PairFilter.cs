using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Tells the physics library which shapes collide, in which direction they push each other, and with what friction and bounce.</summary>
sealed class PairFilter(World world) : IBroadPhaseFilter, INarrowPhaseFilter
{
    /// <summary>Greatest depth in metres at which a body counts as lying on a box, not beside it. Bodies at rest sink in by up to a centimetre.</summary>
    const float MaxRestingDepth = 0.03f;

    /// <summary>Cosine of the steepest slope that counts as a floor.</summary>
    const float MinFloorCosine = 0.7f;

    readonly TriangleEdgeCollisionFilter innerEdges = new();

    /// <summary>Whether two shapes can collide: both solid, on layers that collide.</summary>
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        ColliderShapes.OwnerOf(a) is { Trigger: false } one && ColliderShapes.OwnerOf(b) is { Trigger: false } other && Layers.CanCollide(one.Layer, other.Layer);

    /// <summary>Whether a contact counts. Also corrects its normal on floors, and sets the pair's friction and bounce.</summary>
    public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector onA, ref JVector onB, ref JVector normal, ref float depth)
    {
        if (!innerEdges.Filter(a, b, ref onA, ref onB, ref normal, ref depth)) return false;
        if (FloorNormal(a, b) is { } up) normal = up;
        else if (FloorNormal(b, a) is { } down) normal = -down;
        // The library works out the bounce with the first contact point, so friction and bounce must be set before that.
        var (one, other) = (ColliderShapes.OwnerOf(a).Surface, ColliderShapes.OwnerOf(b).Surface);
        world.GetOrCreateArbiter(a.ShapeId, b.ShapeId, a.RigidBody, b.RigidBody, out var pair);
        pair.Handle.Data.Friction = MathF.Sqrt(Math.Max(one.Friction * other.Friction, 0));
        pair.Handle.Data.Restitution = Math.Clamp(Math.Max(one.Bounce, other.Bounce), 0, 1);
        return true;
    }

    /// <summary>
    /// Returns the upward direction of a fixed box if a thing lies on top of it, otherwise null. Contacts there push
    /// only upwards, so things do not catch on the edges between adjoining floors.
    /// </summary>
    static JVector? FloorNormal(RigidBodyShape floor, RigidBodyShape thing)
    {
        if (ColliderShapes.OwnerOf(floor) is not { Form: ColliderForm.Box, Body: null }) return null;
        var up = Vector3.Transform(Vector3.UnitY, floor.RigidBody.Orientation);
        return up.Y > MinFloorCosine && Math.Abs(Furthest(floor, up) + Furthest(thing, -up)) < MaxRestingDepth ? up : null;
    }

    /// <summary>Returns how far the shape reaches in a direction, as a coordinate along that direction.</summary>
    static float Furthest(RigidBodyShape shape, Vector3 direction)
    {
        var local = Vector3.Transform(direction, Quaternion.Conjugate(shape.RigidBody.Orientation));
        shape.SupportMap(local, out var point);
        return Vector3.Dot(point, local) + Vector3.Dot(shape.RigidBody.Position, direction);
    }
}
