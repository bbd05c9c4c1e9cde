namespace Engine.Synth;

/// <summary>Interpolates between given points, each a pair of [seconds, value].</summary>
static class Curve
{
    /// <summary>Returns the value at a time. Before the first and after the last point, the value stays the same.</summary>
    public static double At(double[][] points, double seconds)
    {
        var next = Array.FindIndex(points, point => point[0] > seconds);
        if (next == 0) return points[0][1];
        if (next < 0) return points.Length == 0 ? 0 : points[^1][1];
        var (from, to) = (points[next - 1], points[next]);
        return from[1] + (to[1] - from[1]) * (seconds - from[0]) / (to[0] - from[0]);
    }
}
