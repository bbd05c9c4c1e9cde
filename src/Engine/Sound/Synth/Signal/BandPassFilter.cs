using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>Filter that passes the frequencies around a centre. It can be retuned while it is in use.</summary>
struct BandPassFilter
{
    float damping, a1, a2, a3, first, second;

    /// <summary>Sets the centre frequency and the width of the passed band.</summary>
    /// <param name="sharpness">How narrow the band is: 0.5 is wide, 10 narrow.</param>
    public void Tune(double hertz, double sharpness)
    {
        var g = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 10, SoundMath.HighestHertz) / SoundMath.SampleRate);
        damping = (float)(1 / sharpness);
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    /// <summary>Filters the samples in place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Apply(Span<float> samples)
    {
        var d = damping;
        var b1 = a1;
        var b2 = a2;
        var b3 = a3;
        var one = first;
        var two = second;
        foreach (ref var sample in samples)
        {
            var rest = sample - two;
            var band = b1 * one + b2 * rest;
            var low = two + b2 * one + b3 * rest;
            (one, two) = (2 * band - one, 2 * low - two);
            sample = band * d;
        }
        (first, second) = (one, two);
    }
}
