using System.Numerics;

namespace Engine;

/// <summary>Builds a mesh from shapes and other meshes.</summary>
public sealed class MeshBuilder
{
    /// <summary>Height in metres above which vertices get all the light.</summary>
    const float ShadeHeight = 0.6f;

    /// <summary>Points of a shape count as one if they are nearer than one metre divided by this.</summary>
    const float Grain = 4096;

    /// <summary>Square of the smallest area of a triangle. Shapes turned on a lathe leave empty triangles at their axis.</summary>
    const float LeastAreaSquared = 1e-14f;

    readonly List<MeshVertex> corners = [];
    readonly List<ushort> solid = [], flat = [];
    readonly Vector4[] hinges = new Vector4[Mesh.MaxLimbs];
    int shapeCount;

    /// <summary>How much darker the mesh is at the ground, 0 to 1.</summary>
    public float Shade { get; init; }

    /// <summary>Glow added to all shapes.</summary>
    public int Glow { get; init; }

    /// <summary>Makes a limb swing about an axis along x.</summary>
    /// <param name="at">Point on the axis.</param>
    /// <param name="swing">Angle to each side in radians.</param>
    public void Hinge(int limb, Vector3 at, float swing) => hinges[limb] = new(at, swing);

    public void Add(MeshShape shape, Vector3 at, ShapeStyle shapeStyle) => Add(shape, Matrix4x4.CreateTranslation(at), shapeStyle);

    /// <summary>Adds a shape, transformed by a matrix.</summary>
    /// <exception cref="InvalidOperationException">The mesh would get too many vertices. Nothing was added.</exception>
    public void Add(MeshShape shape, Matrix4x4 placed, ShapeStyle shapeStyle)
    {
        var bare = Faces(shape, placed).SelectMany(face => face.Points, (face, point) => (Place: point, face.Normal)).ToArray();
        var normalsAt = bare.ToLookup(corner => Spot(corner.Place), corner => corner.Normal);
        var leastCosine = MathF.Cos(float.DegreesToRadians(shapeStyle.Smooth)) - 1e-4f;
        var color = Pack(shapeStyle.Color, shapeStyle.Tint);
        var added = new MeshVertex[bare.Length];
        for (var i = 0; i < added.Length; i++)
        {
            var (place, normal) = bare[i];
            added[i] = Corner(place, Smoothed(normal, normalsAt[Spot(place)], leastCosine), color, shapeStyle.Limb, shapeStyle.Glow);
        }
        Append(added, solidCount: shape.IsFlat ? 0 : added.Length);
        shapeCount++;
    }

    /// <summary>Adds a copy of another mesh with its hinges. The copy takes the shade and overall glow of this mesh.</summary>
    /// <param name="team">Colour that permanently replaces the team colour, or null to keep it changeable.</param>
    /// <param name="limb">Limb for the parts of the mesh that belong to none.</param>
    public void Add(Mesh mesh, Matrix4x4 placed, Color? team = null, int limb = 0)
    {
        Matrix4x4.Invert(placed, out var back);
        var turnNormal = Matrix4x4.Transpose(back);
        var isMirrored = placed.GetDeterminant() < 0;
        var added = new MeshVertex[mesh.Triangles.Length];
        for (var i = 0; i < added.Length; i++)
        {
            var own = mesh.Vertices[mesh.Triangles[isMirrored ? i + 2 - 2 * (i % 3) : i]];
            added[i] = Corner(Vector3.Transform(own.Position, placed), Vector3.TransformNormal(own.Facing, turnNormal),
                team is { } color ? Pack(own.ColorIn(color), tint: 0) : own.Color, own.Limb == 0 ? limb : own.Limb, own.Glow - mesh.Glow);
        }
        Append(added, mesh.SolidIndexCount);
        shapeCount += mesh.ShapeCount;
        for (var i = 0; i < hinges.Length; i++)
            if (mesh.Hinges[i] is { W: not 0 } hinge) Hinge(i, Vector3.Transform(hinge.AsVector3(), placed), hinge.W);
    }

    public Mesh Build() => Build(coarse: null);

    /// <summary>Builds the mesh. The function builds its simplified version when that is first needed; null if there is none.</summary>
    internal Mesh Build(Func<Mesh>? coarse) => new([.. corners], [.. solid, .. flat], coarse) { SolidIndexCount = solid.Count, Hinges = [.. hinges], Glow = Glow, ShapeCount = shapeCount };

    /// <summary>A triangle.</summary>
    /// <param name="Normal">Direction in which the triangle faces. Its length is twice the area.</param>
    readonly record struct Face(Vector3[] Points, Vector3 Normal);

    static List<Face> Faces(MeshShape shape, Matrix4x4 placed)
    {
        var isMirrored = placed.GetDeterminant() < 0;
        var faces = new List<Face>();
        foreach (var points in shape.Points.Select(point => Vector3.Transform(point, placed)).Chunk(3))
        {
            if (isMirrored) Array.Reverse(points);
            var normal = Vector3.Cross(points[1] - points[0], points[2] - points[0]);
            if (normal.LengthSquared() is > LeastAreaSquared and < float.PositiveInfinity) faces.Add(new(points, normal));
        }
        return faces;
    }

    /// <summary>
    /// Returns the average direction of adjoining faces that bend little. Large faces count for more, so that a
    /// bevelled box keeps flat sides and looks round at its edges.
    /// </summary>
    static Vector3 Smoothed(Vector3 own, IEnumerable<Vector3> neighbours, float leastCosine)
    {
        var sum = Vector3.Zero;
        foreach (var normal in neighbours)
            if (Vector3.Dot(Vector3.Normalize(normal), Vector3.Normalize(own)) >= leastCosine) sum += normal;
        return sum == Vector3.Zero ? own : sum;
    }

    static (int, int, int) Spot(Vector3 point) => ((int)MathF.Round(point.X * Grain), (int)MathF.Round(point.Y * Grain), (int)MathF.Round(point.Z * Grain));

    MeshVertex Corner(Vector3 place, Vector3 normal, uint color, int limb, int glow) => new(
        place, MeshVertex.Pack(normal), color, (byte)limb, byte.CreateSaturating(Glow + glow),
        byte.CreateSaturating(255 * (1 - Shade * Math.Clamp(1 - place.Y / ShadeHeight, 0, 1))));

    static uint Pack(Color color, float tint) => (color with { A = tint }).Bytes;

    /// <summary>Adds triangles, three vertices each. Equal vertices are stored once.</summary>
    void Append(MeshVertex[] added, int solidCount)
    {
        var numbers = new Dictionary<MeshVertex, int>();
        foreach (var corner in added) numbers.TryAdd(corner, corners.Count + numbers.Count);
        if (corners.Count + numbers.Count > Mesh.MaxVertices) throw new InvalidOperationException($"a mesh has room for {Mesh.MaxVertices} corners only.");
        corners.AddRange(numbers.OrderBy(entry => entry.Value).Select(entry => entry.Key));
        for (var i = 0; i < added.Length; i++) (i < solidCount ? solid : flat).Add((ushort)numbers[added[i]]);
    }
}

/// <summary>Colour, glow and smoothing of a shape in a mesh.</summary>
/// <param name="Tint">Share of the team colour, 0 to 1.</param>
/// <param name="Glow">Light of its own. At <see cref="FullGlow"/> the colour shows unchanged without any light.</param>
/// <param name="Smooth">Largest angle in degrees between faces whose common edge looks round.</param>
/// <param name="Limb">Index of the hinge with which the shape swings, 0 for none.</param>
public readonly record struct ShapeStyle(Color Color, float Tint = 0, int Glow = 0, float Smooth = ShapeStyle.DefaultSmooth, int Limb = 0)
{
    /// <summary>Largest angle in degrees at which edges look round by default.</summary>
    public const float DefaultSmooth = 50;

    /// <summary>Glow at which a colour shows unchanged without any light.</summary>
    public const float FullGlow = 50;
}
