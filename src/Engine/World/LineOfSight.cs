using System.Numerics;

namespace Engine;

/// <summary>
/// Upright rectangle that a camera keeps in sight. Meshes whose material <see cref="Material.GivesWay"/> become transparent
/// while they hide a place on its lower or upper edge.
/// </summary>
/// <param name="First">Position in the world of a lower corner.</param>
/// <param name="Last">Position in the world of the opposite upper corner. At the same height, the rectangle is only a line.</param>
/// <param name="Opacity">Opacity of a mesh that hides a place, 0 to 1.</param>
public readonly record struct LineOfSight(Vector3 First, Vector3 Last, float Opacity)
{
    /// <summary>Number of places on an edge, the corners included.</summary>
    const int Places = 5;

    /// <summary>Whether a mesh hides any of the places, seen from a position.</summary>
    internal bool IsBlockedBy(Mesh mesh, in Matrix4x4 placed, Vector3 eye)
    {
        if (!Matrix4x4.Invert(placed, out var toMesh)) return false;
        var from = Vector3.Transform(eye, toMesh);
        for (var i = 0; i < Places; i++)
        {
            var place = Vector3.Lerp(First, Last, i / (Places - 1f));
            if (mesh.IsBetween(from, Vector3.Transform(place with { Y = First.Y }, toMesh))) return true;
            if (First.Y != Last.Y && mesh.IsBetween(from, Vector3.Transform(place with { Y = Last.Y }, toMesh))) return true;
        }
        return false;
    }
}
