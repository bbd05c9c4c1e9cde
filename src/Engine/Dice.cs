namespace Engine;

/// <summary>The one source of chance, so that a test can have the same draws in every run.</summary>
public static class Dice
{
    public static Random Source { get; private set; } = new();

    public static void Seed(int seed) => Source = new(seed);
}
