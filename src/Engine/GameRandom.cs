using System.Numerics;

namespace Engine;

/// <summary>The one source of chance, so that a test can have the same draws in every run.</summary>
public static class GameRandom
{
    public static Random Source { get; private set; } = new();

    public static void Seed(int seed) => Source = new(seed);

    /// <summary>Any point within 1 of the origin, each as likely as the next.</summary>
    public static Vector3 PointInSphere()
    {
        while (true)
        {
            var point = new Vector3(Source.NextSingle(), Source.NextSingle(), Source.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
