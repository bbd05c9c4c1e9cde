using System.Numerics;

namespace Engine;

/// <summary>
/// Line from a camera to something that must stay in sight. Nearer meshes whose material <see cref="Material.GivesWay"/> are
/// transparent around it. Ignored without perspective.
/// </summary>
/// <param name="Target">Position in the world at which the line ends.</param>
/// <param name="Radius">Distance in metres from the line within which meshes are transparent.</param>
/// <param name="Opacity">Opacity of the meshes there, 0 to 1.</param>
public readonly record struct LineOfSight(Vector3 Target, float Radius, float Opacity)
{
    /// <summary>Returns whether any part of a mesh may have to be transparent, and whether any part stays opaque.</summary>
    /// <param name="centre">Centre of the ball around the mesh.</param>
    internal (bool Transparent, bool Opaque) PartsOf(Mesh mesh, in Matrix4x4 placed, Vector3 centre, float radius, in ViewFrustum from)
    {
        var (way, depth) = (Target - from.Eye, from.DepthOf(Target));
        var direction = Vector3.Normalize(way);
        var nearest = from.Eye + direction * Math.Clamp(Vector3.Dot(centre - from.Eye, direction), 0, way.Length());
        if (Vector3.Distance(centre, nearest) > radius + Radius) return (false, true);
        var (isAnyNearer, areAllWithin) = (false, true);
        for (var i = 0; i < 8; i++)
        {
            var corner = Vector3.Transform(new((i & 1) == 0 ? mesh.Min.X : mesh.Max.X, (i & 2) == 0 ? mesh.Min.Y : mesh.Max.Y, (i & 4) == 0 ? mesh.Min.Z : mesh.Max.Z), placed);
            var isNearer = from.DepthOf(corner) < depth;
            isAnyNearer |= isNearer;
            areAllWithin &= isNearer && Vector3.Cross(corner - from.Eye, direction).Length() < Radius;
        }
        return (isAnyNearer, !areAllWithin);
    }
}
