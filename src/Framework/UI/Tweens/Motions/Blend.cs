/*
 * Pairs a mixing and an adding function for each supported number, vector and color type, so
 * generic code can animate a value without knowing its type.
 */
namespace Vrex;

/// <summary>How values of one type are mixed, also beyond their ends, and added.</summary>
sealed record Blend<T>(Func<T, T, float, T> Mix, Func<T, T, T> Add);

static class Blend
{
    public static readonly Blend<double> Double = new((from, to, part) => from + (to - from) * part, (a, b) => a + b);
    public static readonly Blend<float> Single = new((from, to, part) => from + (to - from) * part, (a, b) => a + b);
    /// <summary>
    /// Subtracting as double keeps distant ends from overflowing int. Halves round to the even
    /// number: 0 to 5 at 0.5 gives 2.
    /// </summary>
    public static readonly Blend<int> Whole = new((from, to, part) => (int)Math.Round(from + ((double)to - from) * part), (a, b) => a + b);
    public static readonly Blend<Vector2> Flat = new(Vector2.Lerp, (a, b) => a + b);
    public static readonly Blend<Vector3> Space = new(Vector3.Lerp, (a, b) => a + b);
    public static readonly Blend<Color> Color = new(Engine.Color.Lerp, (a, b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A));
}
