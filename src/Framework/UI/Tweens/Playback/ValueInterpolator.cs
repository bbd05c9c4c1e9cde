/*
 * Pairs interpolation with addition for each type, so that ValueTween can work out relative ends
 * and values in between without knowing the type.
 */
namespace Vrex;

/// <summary>Functions that interpolate between two values of a type, also beyond both ends, and add them.</summary>
sealed record ValueInterpolator<T>(Func<T, T, float, T> Lerp, Func<T, T, T> Add);

static class ValueInterpolator
{
    public static readonly ValueInterpolator<double> Double = new((from, to, part) => from + (to - from) * part, (a, b) => a + b);
    public static readonly ValueInterpolator<float> Single = new((from, to, part) => from + (to - from) * part, (a, b) => a + b);
    /// <summary>
    /// The difference is taken as double because it could overflow an int. Halves round to the even
    /// number: from 0 to 5, part 0.5 gives 2.5 and thus 2.
    /// </summary>
    public static readonly ValueInterpolator<int> Integer = new((from, to, part) => (int)Math.Round(from + ((double)to - from) * part), (a, b) => a + b);
    public static readonly ValueInterpolator<Vector2> ForVector2 = new(Vector2.Lerp, (a, b) => a + b);
    public static readonly ValueInterpolator<Vector3> ForVector3 = new(Vector3.Lerp, (a, b) => a + b);
    public static readonly ValueInterpolator<Color> Color = new(Engine.Color.Lerp, (a, b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A));
}
