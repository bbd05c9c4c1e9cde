using Engine.Synth;

namespace Testing;

/// <summary>Measures what a listener would notice in a sound, such as clicks and wrong pitches.</summary>
public static class Ears
{
    /// <summary>Returns the loudest sample in decibels: 0 is the loudest possible, -180 is silence.</summary>
    public static double Peak(ReadOnlySpan<Vector2> frames)
    {
        var peak = 0f;
        foreach (var frame in frames) peak = Math.Max(peak, Math.Max(Math.Abs(frame.X), Math.Abs(frame.Y)));
        return SoundMath.Decibels(peak);
    }

    /// <summary>Returns the largest difference between two neighbouring samples. It is high if the sound contains a click.</summary>
    public static float Step(ReadOnlySpan<Vector2> frames)
    {
        var step = 0f;
        for (var i = 1; i < frames.Length; i++) step = Math.Max(step, (frames[i] - frames[i - 1]).Length());
        return step;
    }

    /// <summary>Returns the largest change of slope between three neighbouring samples. It is high where a wave has a corner, which is heard as a soft click.</summary>
    public static float Corner(ReadOnlySpan<Vector2> frames)
    {
        var corner = 0f;
        for (var i = 2; i < frames.Length; i++) corner = Math.Max(corner, (frames[i] - 2 * frames[i - 1] + frames[i - 2]).Length());
        return corner;
    }

    /// <summary>Returns how far a tone is from its intended pitch, in cents (hundredths of a semitone). Positive if it is too high.</summary>
    /// <param name="start">Index of the first sample that is used.</param>
    /// <param name="hertz">Intended pitch.</param>
    public static double Cents(ReadOnlySpan<Vector2> frames, int start, double hertz)
    {
        const int Size = 32768;
        var spectrum = Spectrum.Of(frames, start, Size);
        var near = (int)(hertz * Size / SoundMath.SampleRate);
        var range = Math.Max(2, near / 17);
        var best = Enumerable.Range(near - range, 2 * range + 2).MaxBy(i => spectrum[i]);
        var left = Math.Log(spectrum[best - 1]);
        var top = Math.Log(spectrum[best]);
        var right = Math.Log(spectrum[best + 1]);
        var found = (best + (left - right) / (2 * (left - 2 * top + right))) * SoundMath.SampleRate / Size;
        return 1200 * Math.Log2(found / hertz);
    }

    /// <summary>Returns the loudness of all frequencies that don't belong to a steady tone, such as whistling, in decibels relative to the whole sound.</summary>
    /// <param name="start">Index of the first sample that is used.</param>
    /// <param name="hertz">Pitch of the tone.</param>
    public static double BetweenHarmonics(ReadOnlySpan<Vector2> frames, int start, double hertz)
    {
        const int Size = 16384;
        var spectrum = Spectrum.Of(frames, start, Size);
        double between = 0, all = 0;
        for (var i = 10; i < spectrum.Length; i++)
        {
            var harmonic = i * (double)SoundMath.SampleRate / Size / hertz;
            var power = spectrum[i] * spectrum[i];
            all += power;
            if (Math.Abs(harmonic - Math.Round(harmonic)) > 0.25 || harmonic < 0.5) between += power;
        }
        return 10 * Math.Log10(between / all + 1e-14);
    }
}
