using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A rigid form of coloured triangles, from a ".model" file or a <see cref="MeshBuilder"/>. It never changes.</summary>
public sealed class Mesh
{
    /// <summary>The graphics device counts them in 16 bits.</summary>
    public const int MaxVertices = 1 << 16;

    /// <summary>Limb 0 is the trunk, which does not swing.</summary>
    public const int MaxLimbs = 8;

    internal const string Extension = ".model";

    /// <summary>A coarse form costs a draw call of its own; with more than this share of the triangles it isn't worth one.</summary>
    const float CoarseShare = 0.75f;

    static int made;

    readonly MeshVertex[] corners;
    readonly ushort[] triangles;
    readonly Func<Mesh>? makeCoarse;

    static Mesh() => Resources.Register([Extension], ModelParser.Read);

    internal Mesh(MeshVertex[] corners, ushort[] triangles, Func<Mesh>? makeCoarse)
    {
        this.corners = corners;
        this.triangles = triangles;
        this.makeCoarse = makeCoarse;
        if (corners.Length == 0) return;
        var places = corners.Select(corner => corner.Position);
        (Min, Max) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        Radius = places.Max(place => Vector3.Distance(place, Centre));
    }

    public ReadOnlySpan<MeshVertex> Vertices => corners;

    /// <summary>Three corners each, by number. A triangle a b c faces Cross(b - a, c - a).</summary>
    public ReadOnlySpan<ushort> Triangles => triangles;

    /// <summary>Of the box that holds it.</summary>
    public Vector3 Min { get; }
    public Vector3 Max { get; }
    public Vector3 Centre => (Min + Max) / 2;

    /// <summary>Of the ball about its centre that holds it.</summary>
    public float Radius { get; }

    /// <summary>Tells it from others where they are sorted.</summary>
    internal int Id { get; } = ++made;

    /// <summary>So many numbers of <see cref="Triangles"/> belong to shapes that cast shadows; the flat ones follow.</summary>
    internal int SolidIndexCount { get; init; }

    /// <summary>For each limb the point about which it swings, and by how many radians.</summary>
    internal Vector4[] Hinges { get; init; } = [];

    /// <summary>What all its corners glow beyond their own.</summary>
    internal int Glow { get; init; }

    /// <summary>How many shapes it was made of.</summary>
    internal int ShapeCount { get; init; }

    /// <summary>Degrees from which its picture shows it: from above, and turned about y.</summary>
    internal Vector2 PreviewAngles { get; set; } = new(20, 215);

    /// <summary>The same with fewer sides and no bevels, for where it is small. It may be this very mesh.</summary>
    internal Mesh LowDetail => field ??= makeCoarse?.Invoke() is { } coarse && coarse.triangles.Length < CoarseShare * triangles.Length ? coarse : this;

    /// <summary>From lines as a ".model" file holds them.</summary>
    public static Mesh FromText(string text, string name = "model") => ModelParser.Read(text, name, folder: "");
}

/// <summary>A corner of a mesh, as the graphics device reads it.</summary>
/// <param name="Normal">x, y and z as signed bytes.</param>
/// <param name="Color">Red in the lowest byte; the highest says how much of the team's colour it takes.</param>
/// <param name="Shade">How much of its light is left so near the ground, up to 255.</param>
[StructLayout(LayoutKind.Sequential, Size = 24)]
public readonly record struct MeshVertex(Vector3 Position, uint Normal, uint Color, byte Limb, byte Glow, byte Shade)
{
    public Vector3 Facing => new Vector3((sbyte)Normal, (sbyte)(Normal >> 8), (sbyte)(Normal >> 16)) / sbyte.MaxValue;

    /// <summary>What it looks like in a coat of that colour.</summary>
    public Color ColorIn(Color team) =>
        Engine.Color.Lerp(new((byte)Color / 255f, (byte)(Color >> 8) / 255f, (byte)(Color >> 16) / 255f), team with { A = 1 }, (Color >> 24) / 255f);

    internal static uint Pack(Vector3 normal)
    {
        normal = Vector3.Round(Vector3.Normalize(normal) * sbyte.MaxValue);
        return (uint)((byte)(sbyte)normal.X | (byte)(sbyte)normal.Y << 8 | (byte)(sbyte)normal.Z << 16);
    }
}
