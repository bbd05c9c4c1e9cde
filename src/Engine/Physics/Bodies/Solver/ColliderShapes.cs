using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Colliders as shapes of the library. Those carry no tag, so ours are subclasses that know their collider.</summary>
static class ColliderShapes
{
    const float KernelSize = 0.01f;

    /// <summary>A flat mesh has no hull that could be weighed, so every hull gets these four corners about its middle.</summary>
    static readonly Vector3[] kernel = [new(1, 1, 1), new(1, -1, -1), new(-1, 1, -1), new(-1, -1, 1)];

    internal static Collider OwnerOf(IDynamicTreeProxy shape) => (shape as ConvexShape)?.Owner ?? ((Triangle)shape).Owner;

    internal static IEnumerable<RigidBodyShape> Create(Collider collider) => collider.Form switch
    {
        ColliderForm.Box => [new ConvexShape(collider, new BoxShape(collider.ScaledSize))],
        ColliderForm.Ball or ColliderForm.Capsule => [new ConvexShape(collider, Round(collider.AsCapsule))],
        _ when (collider.Mesh ?? collider.Get<MeshView>()?.Mesh) is { Triangles.Length: > 0 } mesh =>
            collider is { Form: ColliderForm.Mesh, Body: null, Trigger: false } ? Triangles(collider, mesh) : [new ConvexShape(collider, Hull(mesh, collider.Scale))],
        _ => Missing(collider),
    };

    internal static SupportPrimitives.Capsule Support(Capsule capsule) => SupportPrimitives.CreateCapsule(capsule.Radius, capsule.HalfLength);

    /// <summary>Across its thinnest place, roughly.</summary>
    internal static float ThicknessOf(RigidBodyShape shape)
    {
        ((ConvexShape)shape).OriginalShape.CalculateBoundingBox(JQuaternion.Identity, JVector.Zero, out var box);
        var size = box.Max - box.Min;
        return Math.Min(size.X, Math.Min(size.Y, size.Z));
    }

    /// <summary>The point of the shape that is nearest to another; nothing if that lies inside.</summary>
    internal static Vector3? ClosestPoint(RigidBodyShape shape, Vector3 point) =>
        shape.Distance(SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out _, out var nearest, out _, out _) ? (Vector3)nearest : null;

    /// <summary>The shortest move that takes the capsule out of the shape.</summary>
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

    /// <summary>A collider without hollows, at its place in its body.</summary>
    internal sealed class ConvexShape(Collider owner, RigidBodyShape form) : TransformedShape(form, JVector.Zero, JMatrix.Identity)
    {
        internal Collider Owner => owner;

        /// <summary>The base class comes nearer step by step; boxes and balls know the exact answer.</summary>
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
