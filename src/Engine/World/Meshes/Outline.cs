using System.Numerics;

namespace Engine;

/// <summary>Helpers for 2D outlines, from which 3D shapes are built.</summary>
public static class Outline
{
    /// <summary>Returns points on part of a circle. Angles are in degrees, counted counter-clockwise from the right.</summary>
    public static Vector2[] Arc(Vector2 centre, float radius, float from, float to, int steps) =>
    [
        .. Enumerable.Range(0, steps + 1)
            .Select(step => float.Lerp(from, to, (float)step / steps) / 180)
            .Select(halfTurns => centre + radius * new Vector2(float.CosPi(halfTurns), float.SinPi(halfTurns))),
    ];

    public static Vector2[] Rectangle(Vector2 size) => [-size / 2, new(size.X / 2, -size.Y / 2), size / 2, new(-size.X / 2, size.Y / 2)];

    /// <summary>Returns the outline with rounded corners.</summary>
    /// <param name="radius">Distance before and after a corner at which its curve begins and ends.</param>
    public static Vector2[] Rounded(Vector2[] points, float radius, int steps = 4)
    {
        if (radius <= 0) return points;
        var curve = new List<Vector2>();
        for (var i = 0; i < points.Length; i++)
        {
            var corner = points[i];
            var (from, to) = (Towards(corner, Before(points, i), radius), Towards(corner, After(points, i), radius));
            for (var step = 0f; step <= steps; step++)
                curve.Add(Vector2.Lerp(Vector2.Lerp(from, corner, step / steps), Vector2.Lerp(corner, to, step / steps), step / steps));
        }
        return [.. curve];
    }

    /// <summary>Returns the outline counter-clockwise and without repeated points.</summary>
    internal static Vector2[] Normalized(Vector2[] points)
    {
        Vector2[] ring = [.. points.Where((point, i) => point != After(points, i))];
        if (ring.Select((point, i) => Orientation(Vector2.Zero, point, After(ring, i))).Sum() < 0) Array.Reverse(ring);
        return ring;
    }

    /// <summary>Returns the outline with each side moved inwards. Sharp tips move less, since they would otherwise cross the far side.</summary>
    internal static Vector2[] Inset(Vector2[] ring, float by) =>
    [
        .. ring.Select((point, i) =>
        {
            var (before, after) = (Inwards(Before(ring, i), point), Inwards(point, After(ring, i)));
            return point + (before + after) * by / Math.Max(0.2f, Vector2.Dot(before + after, before));
        }),
    ];

    /// <summary>Returns triangles that fill an outline. The outline must be <see cref="Normalized"/>.</summary>
    internal static IEnumerable<(Vector2 A, Vector2 B, Vector2 C)> Triangulate(Vector2[] ring)
    {
        for (List<Vector2> left = [.. ring]; left.Count > 2;)
        {
            var cut = Enumerable.Range(0, left.Count).FirstOrDefault(i => CanCut(left, i));
            yield return (Before(left, cut), left[cut], After(left, cut));
            left.RemoveAt(cut);
        }
    }

    /// <summary>Whether a corner can be cut off as a triangle: it points outwards and no other point lies within.</summary>
    static bool CanCut(List<Vector2> ring, int corner)
    {
        var a = Before(ring, corner);
        var b = ring[corner];
        var c = After(ring, corner);
        return Orientation(a, b, c) > 0 && !ring.Exists(other => other != a && other != b && other != c && Orientation(a, b, other) >= 0 && Orientation(b, c, other) >= 0 && Orientation(c, a, other) >= 0);
    }

    /// <summary>Returns a positive number if the path from a over b to c turns left, a negative one if it turns right.</summary>
    internal static float Orientation(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>Returns a point at a distance from a corner, always before the middle of the side. The next corner's curve needs the other half.</summary>
    static Vector2 Towards(Vector2 from, Vector2 to, float distance) => Vector2.Lerp(from, to, Math.Min(distance / Vector2.Distance(from, to), 0.49f));

    static Vector2 Inwards(Vector2 from, Vector2 to) => Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
    static Vector2 Before(IReadOnlyList<Vector2> ring, int i) => ring[(i + ring.Count - 1) % ring.Count];
    static Vector2 After(IReadOnlyList<Vector2> ring, int i) => ring[(i + 1) % ring.Count];
}
