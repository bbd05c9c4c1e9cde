using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Makes the physics library's shapes for colliders. The library's shapes can't hold extra data, so subclasses store their collider.</summary>
static class ColliderShapes
{
    const float KernelSize = 0.01f;

    /// <summary>Four corners added around the middle of every convex hull. Without them a flat mesh would have no volume and no mass.</summary>
    static readonly Vector3[] kernel = [new(1, 1, 1), new(1, -1, -1), new(-1, 1, -1), new(-1, -1, 1)];

    /// <summary>Returns the collider to which a shape of the library belongs.</summary>
    internal static Collider OwnerOf(IDynamicTreeProxy shape) => (shape as ConvexShape)?.Owner ?? ((Triangle)shape).Owner;

    /// <summary>Returns the shapes of a collider: one, or a triangle each for a fixed mesh.</summary>
    internal static IEnumerable<RigidBodyShape> Create(Collider collider) => collider.Form switch
    {
        ColliderForm.Box => [new ConvexShape(collider, new BoxShape(collider.ScaledSize))],
        ColliderForm.Ball or ColliderForm.Capsule => [new ConvexShape(collider, Round(collider.AsCapsule))],
        _ when (collider.Mesh ?? collider.Get<MeshView>()?.Mesh) is { Triangles.Length: > 0 } mesh =>
            collider is { Form: ColliderForm.Mesh, Body: null, Trigger: false } ? Triangles(collider, mesh) : [new ConvexShape(collider, Hull(mesh, collider.Scale))],
        _ => Missing(collider),
    };

    /// <summary>Returns the capsule in the form that the library's distance functions take.</summary>
    internal static SupportPrimitives.Capsule Support(Capsule capsule) => SupportPrimitives.CreateCapsule(capsule.Radius, capsule.HalfLength);

    /// <summary>Returns the shortest side of the shape's bounding box, in metres.</summary>
    internal static float ThicknessOf(RigidBodyShape shape)
    {
        ((ConvexShape)shape).OriginalShape.CalculateBoundingBox(JQuaternion.Identity, JVector.Zero, out var box);
        var size = box.Max - box.Min;
        return Math.Min(size.X, Math.Min(size.Y, size.Z));
    }

    /// <summary>Returns the point of the shape that is nearest to a given point, or null if the given point lies inside.</summary>
    internal static Vector3? ClosestPoint(RigidBodyShape shape, Vector3 point) =>
        shape.Distance(SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out _, out var nearest, out _, out _) ? (Vector3)nearest : null;

    /// <summary>Returns the shortest move that takes the capsule out of the shape, or zero if they don't overlap.</summary>
    internal static Vector3 Separation(RigidBodyShape shape, Capsule capsule, Vector3 centre) =>
        NarrowPhase.MprEpa(shape, Support(capsule), shape.RigidBody.Orientation, JQuaternion.Identity, shape.RigidBody.Position, centre, out _, out _, out var normal, out var depth) && depth > ColliderQuery.Epsilon
            ? (Vector3)normal * (depth + ColliderQuery.Epsilon)
            : Vector3.Zero;

    static RigidBodyShape Round(Capsule round) => round.HalfLength > 0 ? new CapsuleShape(round.Radius, 2 * round.HalfLength) : new SphereShape(round.Radius);

    static PointCloudShape Hull(Mesh mesh, Vector3 scale)
    {
        Vector3[] points = [.. Places(mesh, scale).Distinct()];
        var middle = points.Aggregate(Vector3.Add) / points.Length;
        return new(points.Concat(kernel.Select(corner => middle + corner * KernelSize)).Select(point => (JVector)point));
    }

    static IEnumerable<RigidBodyShape> Triangles(Collider collider, Mesh mesh)
    {
        Vector3[] places = [.. Places(mesh, collider.Scale).Select(place => place + collider.LocalPose.Position)];
        var whole = TriangleMesh.Create<Vector3>(places, mesh.Triangles, ignoreDegenerated: true);
        return Enumerable.Range(0, whole.Indices.Length).Select(index => new Triangle(collider, whole, index));
    }

    static IEnumerable<Vector3> Places(Mesh mesh, Vector3 scale) => mesh.Vertices.ToArray().Select(corner => corner.Position * scale);

    static RigidBodyShape[] Missing(Collider collider)
    {
        Log.Error($"{collider}: a {collider.Form} needs a mesh, its own or its object's view's.", collider);
        return [];
    }

    /// <summary>Shape of a collider without hollows, at its position within its body.</summary>
    internal sealed class ConvexShape(Collider owner, RigidBodyShape form) : TransformedShape(form, JVector.Zero, JMatrix.Identity)
    {
        internal Collider Owner => owner;

        /// <summary>Calls the exact ray test of boxes and balls. The base class only approximates it.</summary>
        public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
        {
            var turn = Transformation;
            var isHit = OriginalShape.LocalRayCast(JVector.TransposedTransform(origin - Translation, turn), JVector.TransposedTransform(direction, turn), out normal, out lambda);
            normal = JVector.Transform(normal, turn);
            return isHit;
        }
    }

    sealed class Triangle(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index)
    {
        internal Collider Owner => owner;
    }
}
