using System.Numerics;

namespace Engine;

/// <summary>
/// Places side by side that a camera keeps in sight. Meshes whose material <see cref="Material.GivesWay"/> become transparent
/// while they hide one of them.
/// </summary>
/// <param name="First">Position in the world of the first place.</param>
/// <param name="Last">Position in the world of the last place.</param>
/// <param name="Opacity">Opacity of a mesh that hides a place, 0 to 1.</param>
public readonly record struct LineOfSight(Vector3 First, Vector3 Last, float Opacity)
{
    /// <summary>Number of places, the first and the last included.</summary>
    const int Places = 5;

    /// <summary>Whether a mesh hides any of the places from a position.</summary>
    internal bool IsBlockedBy(Mesh mesh, in Matrix4x4 placed, Vector3 eye)
    {
        if (!Matrix4x4.Invert(placed, out var toMesh)) return false;
        var from = Vector3.Transform(eye, toMesh);
        for (var i = 0; i < Places; i++)
            if (mesh.IsBetween(from, Vector3.Transform(Vector3.Lerp(First, Last, i / (Places - 1f)), toMesh))) return true;
        return false;
    }
}
