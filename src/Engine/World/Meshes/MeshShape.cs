using System.Numerics;

namespace Engine;

/// <summary>
/// Surface of a simple shape, such as a box, to be added to a <see cref="MeshBuilder"/>. A triangle a b c faces in the
/// direction of Cross(b - a, c - a).
/// </summary>
public sealed class MeshShape
{
    static readonly int[] bothSides = [-1, 1];

    readonly List<Vector3> points = [];

    /// <summary>Whether the shape is a flat marking on another surface. It then casts no shadow.</summary>
    public bool IsFlat { get; init; }

    /// <summary>Corners of the triangles, three each.</summary>
    internal IReadOnlyList<Vector3> Points => points;

    /// <summary>Returns a rectangle that lies on the ground around the origin and faces up.</summary>
    public static MeshShape Flat(float width, float length) => Sheet(new(width / 2, 0, 0), new(0, 0, length / 2));

    /// <summary>Returns an upright rectangle around the origin that faces along z.</summary>
    public static MeshShape Panel(float width, float height) => Sheet(new(-width / 2, 0, 0), new(0, height / 2, 0));

    /// <summary>Returns a box around the origin.</summary>
    /// <param name="bevel">Width of the bevelled edges.</param>
    /// <param name="top">Scale of the upper face. Below 1 the box narrows upwards.</param>
    public static MeshShape Box(Vector3 size, float bevel = 0, float top = 1)
    {
        var box = new MeshShape();
        var half = Vector3.Abs(size) / 2;
        bevel = Math.Clamp(bevel, 0, Math.Min(half.X, Math.Min(half.Y, half.Z)));
        for (var axis = 0; axis < 3; axis++)
            foreach (var side in bothSides)
            {
                box.AddOutwards(On(axis, side, -1, -1), On(axis, side, 1, -1), On(axis, side, 1, 1), On(axis, side, -1, 1));
                foreach (var edge in bothSides)
                    box.AddOutwards(On(axis, side, edge, -1), On(axis, side, edge, 1), On(axis + 1, edge, 1, side), On(axis + 1, edge, -1, side));
            }
        foreach (var (x, y, z) in from x in bothSides from y in bothSides from z in bothSides select (x, y, z))
            box.AddOutwards(On(0, x, y, z), On(1, y, z, x), On(2, z, x, y), On(0, x, y, z));
        return box;

        // Returns a corner of the face across an axis. Its sides are given along that axis and the two that follow.
        Vector3 On(int axis, int side, int next, int last)
        {
            var point = Vector3.Zero;
            var inner = half - new Vector3(bevel);
            point[axis % 3] = side * half[axis % 3];
            point[(axis + 1) % 3] = next * inner[(axis + 1) % 3];
            point[(axis + 2) % 3] = last * inner[(axis + 2) % 3];
            return (axis % 3) switch { 0 => next, 1 => side, _ => last } > 0 ? point * new Vector3(top, 1, top) : point;
        }
    }

    /// <summary>Returns a profile turned about the y axis, as on a lathe.</summary>
    /// <param name="profile">Points of (radius, height), from the bottom up.</param>
    /// <param name="twist">Rotation of the whole shape, as a share of one side.</param>
    /// <param name="part">Share of a full turn that is built, 0 to 1.</param>
    public static MeshShape Lathe(Vector2[] profile, int sides, float twist = 0, float part = 1)
    {
        var turned = new MeshShape();
        foreach (var (lower, upper) in profile.Zip(profile.Skip(1)))
            for (var side = 0; side < MathF.Round(sides * part); side++)
                turned.Add(At(lower, side), At(upper, side), At(upper, side + 1), At(lower, side + 1));
        return turned;

        Vector3 At(Vector2 point, int side)
        {
            var (sin, cos) = MathF.SinCos((side % sides + twist) * MathF.Tau / sides);
            return new(point.X * cos, point.Y, point.X * sin);
        }
    }

    /// <summary>Returns a cylinder or cone that stands on the origin.</summary>
    public static MeshShape Cylinder(float radius, float topRadius, float height, int sides, float bevel = 0) =>
        Lathe([Vector2.Zero, new(radius - bevel, 0), new(radius, bevel), new(topRadius, height - bevel), new(topRadius - bevel, height), new(0, height)], sides, twist: 0.5f);

    /// <summary>Returns a capsule that stands on the origin.</summary>
    /// <param name="height">Height from end to end.</param>
    /// <param name="rings">Number of rings in each round end.</param>
    public static MeshShape Capsule(float radius, float height, int sides, int rings) =>
        Lathe([.. Outline.Arc(new(0, radius), radius, -90, 0, rings), .. Outline.Arc(new(0, height - radius), radius, 0, 90, rings)], sides);

    /// <summary>Returns a solid with an outline in x and y and a thickness along z, centred on z = 0. The outline may be concave but has no holes.</summary>
    public static MeshShape Extrusion(Vector2[] outline, float depth, float bevel = 0)
    {
        var pushed = new MeshShape();
        var rim = Outline.Normalized(outline);
        var face = Outline.Inset(rim, bevel);
        var half = depth / 2;
        pushed.Join(face, -half, rim, bevel - half);
        pushed.Join(rim, bevel - half, rim, half - bevel);
        pushed.Join(rim, half - bevel, face, half);
        foreach (var (a, b, c) in Outline.Triangulate(face))
        {
            pushed.Add(new(a, half), new(b, half), new(c, half));
            pushed.Add(new(a, -half), new(c, -half), new(b, -half));
        }
        return pushed;
    }

    public void Add(Vector3 a, Vector3 b, Vector3 c) => points.AddRange(a, b, c);
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => points.AddRange(a, b, c, a, c, d);

    static MeshShape Sheet(Vector3 right, Vector3 up)
    {
        var sheet = new MeshShape { IsFlat = true };
        sheet.Add(-right - up, up - right, right + up, right - up);
        return sheet;
    }

    /// <summary>Adds a surface with four corners that faces away from the origin, whatever the order of its corners.</summary>
    void AddOutwards(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (Vector3.Dot(Vector3.Cross(c - a, d - b), a + b + c + d) >= 0) Add(a, b, c, d);
        else Add(a, d, c, b);
    }

    /// <summary>Adds the surfaces between two outlines with equally many points.</summary>
    void Join(Vector2[] back, float backZ, Vector2[] front, float frontZ)
    {
        for (var i = 0; i < back.Length; i++)
        {
            var next = (i + 1) % back.Length;
            Add(new(back[i], backZ), new(back[next], backZ), new(front[next], frontZ), new(front[i], frontZ));
        }
    }
}
