using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>A stereo filter with fixed settings. Processes left and right together.</summary>
struct Filter
{
    float in0, in1, in2, out1, out2;
    Vector2 first, second;

    /// <summary>Creates a filter that removes frequencies below a limit.</summary>
    public static Filter HighPass(double hertz, double sharpness = 0.707) => Of(hertz, sharpness, (cos, alpha) =>
        ((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha));

    /// <summary>Creates a filter that amplifies or reduces the frequencies around a centre.</summary>
    public static Filter Peak(double hertz, double decibels, double sharpness)
    {
        var a = Math.Pow(10, decibels / 40);
        return Of(hertz, sharpness, (cos, alpha) =>
            (1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a));
    }

    /// <summary>Creates a filter that amplifies or reduces all frequencies above a limit.</summary>
    public static Filter HighShelf(double hertz, double decibels)
    {
        var a = Math.Pow(10, decibels / 40);
        return Of(hertz, 0.707, (cos, alpha) =>
        {
            var slope = 2 * Math.Sqrt(a) * alpha;
            return (a * (a + 1 + (a - 1) * cos + slope), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - slope),
                a + 1 - (a - 1) * cos + slope, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - slope);
        });
    }

    static Filter Of(double hertz, double sharpness,
        Func<double, double, (double In0, double In1, double In2, double Out0, double Out1, double Out2)> design)
    {
        var turn = 2 * Math.PI * hertz / SoundMath.SampleRate;
        var c = design(Math.Cos(turn), Math.Sin(turn) / (2 * sharpness));
        return new Filter
        {
            in0 = (float)(c.In0 / c.Out0), in1 = (float)(c.In1 / c.Out0), in2 = (float)(c.In2 / c.Out0),
            out1 = (float)(c.Out1 / c.Out0), out2 = (float)(c.Out2 / c.Out0),
        };
    }

    /// <summary>Filters the samples in place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Apply(Span<Vector2> frames)
    {
        // Local copies stay in the processor's registers, which is faster.
        var i0 = in0;
        var i1 = in1;
        var i2 = in2;
        var o1 = out1;
        var o2 = out2;
        var one = first;
        var two = second;
        foreach (ref var frame in frames)
        {
            var output = i0 * frame + one;
            one = i1 * frame - o1 * output + two;
            two = i2 * frame - o2 * output;
            frame = output;
        }
        (first, second) = (one, two);
    }

    /// <summary>Clears the filter's memory of earlier samples.</summary>
    public void Reset() => first = second = default;
}
