using System.Numerics;

namespace Engine;

/// <summary>Flat lines of points, from which shapes are turned or pushed out.</summary>
public static class Outline
{
    /// <summary>Part of a circle, with degrees counted from the right against the clock.</summary>
    public static Vector2[] Arc(Vector2 centre, float radius, float from, float to, int steps) =>
    [
        .. Enumerable.Range(0, steps + 1)
            .Select(step => float.Lerp(from, to, (float)step / steps) / 180)
            .Select(halfTurns => centre + radius * new Vector2(float.CosPi(halfTurns), float.SinPi(halfTurns))),
    ];

    public static Vector2[] Rectangle(Vector2 size) => [-size / 2, new(size.X / 2, -size.Y / 2), size / 2, new(-size.X / 2, size.Y / 2)];

    /// <summary>Every corner becomes a curve that begins so far before it.</summary>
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

    /// <summary>The same ring of points, running against the clock and without any point twice in a row.</summary>
    internal static Vector2[] Normalized(Vector2[] points)
    {
        Vector2[] ring = [.. points.Where((point, i) => point != After(points, i))];
        if (ring.Select((point, i) => Orientation(Vector2.Zero, point, After(ring, i))).Sum() < 0) Array.Reverse(ring);
        return ring;
    }

    /// <summary>Each side moved inwards. Sharp tips move less than they should, or they would cross the far side.</summary>
    internal static Vector2[] Inset(Vector2[] ring, float by) =>
    [
        .. ring.Select((point, i) =>
        {
            var (before, after) = (Inwards(Before(ring, i), point), Inwards(point, After(ring, i)));
            return point + (before + after) * by / Math.Max(0.2f, Vector2.Dot(before + after, before));
        }),
    ];

    /// <summary>Triangles that fill a tidy ring: corners are cut off, one after the other, where no other point is in the way.</summary>
    internal static IEnumerable<(Vector2 A, Vector2 B, Vector2 C)> Triangulate(Vector2[] ring)
    {
        for (List<Vector2> left = [.. ring]; left.Count > 2;)
        {
            var cut = Enumerable.Range(0, left.Count).FirstOrDefault(i => CanCut(left, i));
            yield return (Before(left, cut), left[cut], After(left, cut));
            left.RemoveAt(cut);
        }
    }

    static bool CanCut(List<Vector2> ring, int corner)
    {
        var a = Before(ring, corner);
        var b = ring[corner];
        var c = After(ring, corner);
        return Orientation(a, b, c) > 0 && !ring.Exists(other => other != a && other != b && other != c && Orientation(a, b, other) >= 0 && Orientation(b, c, other) >= 0 && Orientation(c, a, other) >= 0);
    }

    /// <summary>Positive where the way from a over b to c bends to the left.</summary>
    internal static float Orientation(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>Never quite to the middle, which the next corner's curve may want too.</summary>
    static Vector2 Towards(Vector2 from, Vector2 to, float distance) => Vector2.Lerp(from, to, Math.Min(distance / Vector2.Distance(from, to), 0.49f));

    static Vector2 Inwards(Vector2 from, Vector2 to) => Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
    static Vector2 Before(IReadOnlyList<Vector2> ring, int i) => ring[(i + ring.Count - 1) % ring.Count];
    static Vector2 After(IReadOnlyList<Vector2> ring, int i) => ring[(i + 1) % ring.Count];
}
