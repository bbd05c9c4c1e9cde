using System.Numerics;

namespace Engine.Synth;

/// <summary>How loud a sound seems, in the decibels (LUFS) that broadcasters use.</summary>
static class Loudness
{
    const double Silence = -70;

    /// <summary>A short sound is as loud as its loudest fifth of a second.</summary>
    public static double OfSound(ReadOnlySpan<Vector2> frames) => Steps(frames, 0.2, 0.02).Max();

    /// <summary>Music is as loud as its average, without the pauses.</summary>
    public static double OfMusic(ReadOnlySpan<Vector2> frames)
    {
        var steps = Steps(frames, 0.4, 0.1).Where(level => level > Silence).ToArray();
        var gate = Average(steps) - 10;
        return Average(steps.Where(level => level > gate));
    }

    /// <summary>The loudness of every stretch of this length.</summary>
    public static List<double> Steps(ReadOnlySpan<Vector2> frames, double seconds, double apart)
    {
        var energy = Energy(frames);
        var window = SoundMath.Frames(seconds);
        var step = SoundMath.Frames(apart);
        var levels = new List<double>();
        for (var start = 0; start == 0 || start + window < energy.Length; start += step)
        {
            var end = Math.Min(start + window, energy.Length - 1);
            levels.Add(-0.691 + 10 * Math.Log10((energy[end] - energy[start]) / window + 1e-12));
        }
        return levels;
    }

    /// <summary>The running sum of what the ear takes in: less of the lows, a little more of the highs.</summary>
    static double[] Energy(ReadOnlySpan<Vector2> frames)
    {
        var (head, bass) = (Filter.HighShelf(1682, 4), Filter.HighPass(38, 0.5));
        var heard = frames.ToArray();
        head.Apply(heard);
        bass.Apply(heard);
        var energy = new double[frames.Length + 1];
        for (var i = 0; i < heard.Length; i++) energy[i + 1] = energy[i] + heard[i].LengthSquared();
        return energy;
    }

    static double Average(IEnumerable<double> levels) =>
        10 * Math.Log10(levels.Select(level => Math.Pow(10, level / 10)).DefaultIfEmpty(1e-12).Average());
}
