using System.Numerics;

namespace Engine.Synth;

/// <summary>Measures the perceived loudness of sounds in LUFS, the unit used in broadcasting.</summary>
static class Loudness
{
    /// <summary>Level below which a part of the music counts as a pause.</summary>
    const double Silence = -70;

    /// <summary>Returns the loudness of a short sound in LUFS: that of its loudest fifth of a second.</summary>
    public static double OfSound(ReadOnlySpan<Vector2> frames) => Steps(frames, 0.2, 0.02).Max();

    /// <summary>Returns the loudness of a piece of music in LUFS: the average without its pauses.</summary>
    public static double OfMusic(ReadOnlySpan<Vector2> frames)
    {
        var steps = Steps(frames, 0.4, 0.1).Where(level => level > Silence).ToArray();
        var gate = Average(steps) - 10;
        return Average(steps.Where(level => level > gate));
    }

    /// <summary>Returns the loudness in LUFS of successive parts of a sound, which can overlap.</summary>
    /// <param name="seconds">Length of each part.</param>
    /// <param name="apart">Seconds from the start of one part to that of the next.</param>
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

    /// <summary>Returns the running sum of the energy, weighted like human hearing: less low and slightly more high frequencies.</summary>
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
