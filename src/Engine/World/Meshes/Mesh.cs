using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A rigid form of coloured triangles, from a ".model" file or a <c>MeshBuilder</c>. It never changes.</summary>
public sealed class Mesh
{
    /// <summary>The graphics device counts them in 16 bits.</summary>
    public const int MostCorners = 1 << 16;

    /// <summary>Limb 0 is the trunk, which does not swing.</summary>
    public const int MostLimbs = 8;

    readonly MeshCorner[] corners;
    readonly ushort[] triangles;

    internal Mesh(MeshCorner[] corners, ushort[] triangles, int solidCount, Vector4[] hinges)
    {
        (this.corners, this.triangles, SolidCount, Hinges) = (corners, triangles, solidCount, hinges);
        if (corners.Length == 0) return;
        var places = corners.Select(corner => corner.Place);
        (Min, Max) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        Radius = places.Max(place => Vector3.Distance(place, Centre));
    }

    public ReadOnlySpan<MeshCorner> Corners => corners;

    /// <summary>Three corners each, by number. A triangle a b c faces Cross(b - a, c - a).</summary>
    public ReadOnlySpan<ushort> Triangles => triangles;

    /// <summary>Of the box that holds it.</summary>
    public Vector3 Min { get; }
    public Vector3 Max { get; }
    public Vector3 Centre => (Min + Max) / 2;

    /// <summary>Of the ball about its centre that holds it.</summary>
    public float Radius { get; }

    /// <summary>So many numbers of <see cref="Triangles"/> belong to shapes that cast shadows; the flat ones follow.</summary>
    internal int SolidCount { get; }

    /// <summary>For each limb the point about which it swings, and by how many radians.</summary>
    internal Vector4[] Hinges { get; }
}

/// <summary>A corner of a mesh, as the graphics device reads it.</summary>
/// <param name="Normal">x, y and z as signed bytes.</param>
/// <param name="Color">Red in the lowest byte; the highest says how much of the team's colour it takes.</param>
/// <param name="Shade">How much of its light is left so near the ground, up to 255.</param>
[StructLayout(LayoutKind.Sequential, Size = 24)]
public readonly record struct MeshCorner(Vector3 Place, uint Normal, uint Color, byte Limb, byte Glow, byte Shade);
