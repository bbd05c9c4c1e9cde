using System.Numerics;

namespace Engine.Synth;

/// <summary>Reduces the volume just before a peak would exceed a ceiling.</summary>
/// <param name="ceiling">Highest peak in decibels.</param>
sealed class Limiter(double ceiling)
{
    /// <summary>Number of samples that the limiter looks ahead. Its output is delayed by as many.</summary>
    public const int Delay = 128;

    /// <summary>Fraction of the missing volume that returns with each sample after a peak.</summary>
    const float Recovery = 0.0002f;

    readonly float top = SoundMath.Gain(ceiling);
    readonly Vector2[] waiting = new Vector2[Delay];
    readonly float[] gains = [.. Enumerable.Repeat(1f, Delay)];
    double sum = Delay;
    float gain = 1;
    int held;
    uint time;

    /// <summary>Limits the samples in place.</summary>
    public void Apply(Span<Vector2> frames)
    {
        foreach (ref var frame in frames) frame = Next(frame);
    }

    Vector2 Next(Vector2 input)
    {
        var peak = Math.Max(Math.Abs(input.X), Math.Abs(input.Y));
        var wanted = peak > top ? top / peak : 1;
        if (wanted <= gain) (gain, held) = (wanted, Delay);
        else if (held > 0) held--;
        else gain += Recovery * (1 - gain);

        var slot = time++ % Delay;
        sum += gain - gains[slot];
        gains[slot] = gain;
        var output = waiting[slot] * (float)(sum / Delay);
        waiting[slot] = input;
        return Vector2.Clamp(output, new Vector2(-top), new Vector2(top));
    }
}
