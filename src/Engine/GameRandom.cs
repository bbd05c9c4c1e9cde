using System.Numerics;

namespace Engine;

/// <summary>The game's only source of random numbers. A test that seeds it gets the same numbers in every run.</summary>
public static class GameRandom
{
    /// <summary>Generator for everything that affects the course of the game.</summary>
    public static Random Generator { get; private set; } = new();

    /// <summary>Generator for what is only seen or heard, such as particles. So confetti in a window changes nothing in the game behind it.</summary>
    public static Random Effects { get; private set; } = new();

    /// <summary>Restarts the random numbers, so that the same seed always gives the same sequence.</summary>
    public static void Seed(int seed) => (Generator, Effects) = (new(seed), new(seed));

    /// <summary>Returns a random point within 1 of the origin, evenly distributed.</summary>
    public static Vector3 PointInSphere()
    {
        while (true)
        {
            var point = new Vector3(Generator.NextSingle(), Generator.NextSingle(), Generator.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
