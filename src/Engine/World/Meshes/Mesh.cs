using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Immutable 3D model of coloured triangles, from a ".model" file or a <see cref="MeshBuilder"/>.</summary>
public sealed class Mesh
{
    /// <summary>Most vertices of a mesh. The graphics device counts them in 16 bits.</summary>
    public const int MaxVertices = 1 << 16;

    /// <summary>Most limbs of a mesh. Limb 0 is the trunk, which does not swing.</summary>
    public const int MaxLimbs = 8;

    internal const string Extension = ".model";

    /// <summary>Largest share of the triangles that a simplified mesh may keep. With more, its extra draw call isn't worth it.</summary>
    const float CoarseShare = 0.75f;

    static int made;

    readonly MeshVertex[] corners;
    readonly ushort[] triangles;
    readonly Func<Mesh>? makeCoarse;

    static Mesh() => Resources.Register([Extension], ModelParser.Read);

    /// <param name="makeCoarse">Builds the simplified mesh on first use. Null if there is none.</param>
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

    /// <summary>Indices in <see cref="Vertices"/>, three for each triangle. A triangle a b c faces in the direction of Cross(b - a, c - a).</summary>
    public ReadOnlySpan<ushort> Triangles => triangles;

    /// <summary>Lower corner of the bounding box.</summary>
    public Vector3 Min { get; }

    /// <summary>Upper corner of the bounding box.</summary>
    public Vector3 Max { get; }
    public Vector3 Centre => (Min + Max) / 2;

    /// <summary>Radius of the ball around <see cref="Centre"/> that contains the mesh.</summary>
    public float Radius { get; }

    /// <summary>Number that differs for each mesh. Groups equal meshes when they are sorted for drawing.</summary>
    internal int Id { get; } = ++made;

    /// <summary>Number of indices in <see cref="Triangles"/> that belong to solid shapes. Those of flat shapes follow, which cast no shadow.</summary>
    internal int SolidIndexCount { get; init; }

    /// <summary>Hinge of each limb: the point about which it swings, and the angle to each side in radians.</summary>
    internal Vector4[] Hinges { get; init; } = [];

    /// <summary>Glow added to all vertices of the mesh, beyond that of their shapes.</summary>
    internal int Glow { get; init; }

    /// <summary>Number of shapes from which the mesh was built.</summary>
    internal int ShapeCount { get; init; }

    /// <summary>Angles in degrees for the mesh's preview picture: down from the horizontal, and around y.</summary>
    internal Vector2 PreviewAngles { get; set; } = new(20, 215);

    /// <summary>Lower level of detail for small sizes, with fewer sides and no bevels. The mesh itself if it can't be simplified enough.</summary>
    internal Mesh LowDetail => field ??= makeCoarse?.Invoke() is { } coarse && coarse.triangles.Length < CoarseShare * triangles.Length ? coarse : this;

    /// <summary>Whether a solid shape of the mesh lies between two points, given in the mesh's own coordinates.</summary>
    internal bool IsBetween(Vector3 from, Vector3 to)
    {
        if (!IsBoxBetween(from, to)) return false;
        for (var i = 0; i < SolidIndexCount; i += 3)
            if (IsTriangleBetween(from, to - from, corners[triangles[i]].Position, corners[triangles[i + 1]].Position, corners[triangles[i + 2]].Position)) return true;
        return false;
    }

    /// <summary>Whether the line between two points touches the bounding box.</summary>
    bool IsBoxBetween(Vector3 from, Vector3 to)
    {
        var (half, middle, reach) = ((Max - Min) / 2, (from + to) / 2 - Centre, (to - from) / 2);
        var size = Vector3.Abs(reach);
        return Vector3.LessThanOrEqualAll(Vector3.Abs(middle), half + size)
            && Vector3.LessThanOrEqualAll(Vector3.Abs(Vector3.Cross(middle, reach)), new(half.Y * size.Z + half.Z * size.Y, half.Z * size.X + half.X * size.Z, half.X * size.Y + half.Y * size.X));
    }

    /// <summary>Whether a line that begins at a point hits a triangle, from either side.</summary>
    static bool IsTriangleBetween(Vector3 from, Vector3 line, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac, start) = (b - a, c - a, from - a);
        var (across, turned) = (Vector3.Cross(line, ac), Vector3.Cross(start, ab));
        var scale = Vector3.Dot(ab, across);
        if (scale == 0) return false;
        var (u, v, distance) = (Vector3.Dot(start, across) / scale, Vector3.Dot(line, turned) / scale, Vector3.Dot(ac, turned) / scale);
        return u >= 0 && v >= 0 && u + v <= 1 && distance is >= 0 and <= 1;
    }

    /// <summary>Builds a mesh from the text of a ".model" file.</summary>
    public static Mesh FromText(string text, string name = "model") => ModelParser.Read(text, name, folder: "");
}

/// <summary>Vertex of a mesh, in the layout that the graphics device reads.</summary>
/// <param name="Normal">x, y and z as signed bytes.</param>
/// <param name="Color">Red in the lowest byte. The highest byte is the share of the team colour.</param>
/// <param name="Limb">Index of the hinge with which the vertex swings.</param>
/// <param name="Shade">Brightness, 255 for full. Vertices near the ground are darker.</param>
[StructLayout(LayoutKind.Sequential, Size = 24)]
public readonly record struct MeshVertex(Vector3 Position, uint Normal, uint Color, byte Limb, byte Glow, byte Shade)
{
    /// <summary>Unit vector in which the surface faces.</summary>
    public Vector3 Facing => new Vector3((sbyte)Normal, (sbyte)(Normal >> 8), (sbyte)(Normal >> 16)) / sbyte.MaxValue;

    /// <summary>Returns the vertex's colour for a given team colour.</summary>
    public Color ColorIn(Color team) =>
        Engine.Color.Lerp(new((byte)Color / 255f, (byte)(Color >> 8) / 255f, (byte)(Color >> 16) / 255f), team with { A = 1 }, (Color >> 24) / 255f);

    /// <summary>Converts a direction to three signed bytes, as <see cref="Normal"/> holds them.</summary>
    internal static uint Pack(Vector3 normal)
    {
        normal = Vector3.Round(Vector3.Normalize(normal) * sbyte.MaxValue);
        return (uint)((byte)(sbyte)normal.X | (byte)(sbyte)normal.Y << 8 | (byte)(sbyte)normal.Z << 16);
    }
}
