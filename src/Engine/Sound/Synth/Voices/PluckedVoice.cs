using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>A single note of a <see cref="PluckedInstrument"/>.</summary>
sealed class PluckedVoice : Voice
{
    /// <summary>Speed at which a released string is damped, per sample. Damping at once would cause a click.</summary>
    const float Damping = 0.01f;

    readonly float[] line;
    readonly float released, smooth, tuning, rise;
    readonly int letGo, end;
    float kept, lastSmooth, lastIn, lastOut, level;
    int place, age;

    public PluckedVoice(PluckedInstrument recipe, Note note)
    {
        var round = 2 * Math.PI * note.Hertz / SoundMath.SampleRate;
        var ring = recipe.Ring * Math.Sqrt(220 / note.Hertz);
        smooth = Smoothing(note.Hertz, ring, Math.Min(ring, recipe.Sparkle));
        kept = (float)Math.Pow(10, -3 / (ring * note.Hertz));
        released = (float)Math.Pow(10, -3 / (recipe.Release * note.Hertz));

        // The buffer holds a whole number of samples. An all-pass filter adds the rest of the period.
        var late = Math.Atan(smooth * Math.Sin(round) / (1 - smooth * Math.Cos(round))) / round;
        var period = SoundMath.SampleRate / note.Hertz - late;
        line = new float[(int)(period - 0.3)];
        var rest = period - line.Length;
        tuning = (float)(Math.Sin((1 - rest) * round / 2) / Math.Sin((1 + rest) * round / 2));

        Pull(recipe.Pluck, note, period);
        rise = (float)(1 / (recipe.Attack * SoundMath.SampleRate));
        letGo = SoundMath.Frames(note.Seconds);
        end = Math.Min(SoundMath.Frames(ring * 1.1), letGo + SoundMath.Frames(recipe.Release * 1.2));
    }

    /// <summary>Returns the coefficient of the low-pass filter that lets 3000 Hz die away in its own time.</summary>
    static float Smoothing(double hertz, double ring, double sparkle)
    {
        var ratio = Math.Pow(10, -3 / hertz * (1 / sparkle - 1 / ring));
        var (a, b) = (1 - ratio * ratio * Math.Cos(2 * Math.PI * 3000 / SoundMath.SampleRate), 1 - ratio * ratio);
        return b < 1e-6 ? 0 : (float)((a - Math.Sqrt(a * a - b * b)) / b);
    }

    /// <summary>
    /// Fills the string with the starting wave. Soft notes get fewer high frequencies. Each
    /// note starts at a random point of the wave, since strummed strings would otherwise add
    /// up. The wave runs for a while before it is heard, to avoid a click in every period.
    /// </summary>
    void Pull(float[] pluck, Note note, double period)
    {
        var follow = 0.1f + 0.6f * note.Strength;
        var value = 0f;
        var begin = 1 + Math.Abs(new Noise(note.Seed).Next());
        for (var i = -line.Length; i < line.Length; i++)
        {
            var way = begin + i / period;
            value += follow * (pluck[(int)(way % 1 * Waveform.Length)] * note.Strength - value);
            if (i < 0) Reflect(value);
            else line[i] = value;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override bool AddTo(Span<float> block)
    {
        if (block.Length > end - age) block = block[..(end - age)];
        foreach (ref var sample in block)
        {
            if (age++ >= letGo) kept += Damping * (released - kept);
            line[place] = Reflect(line[place]);
            if (++place == line.Length) place = 0;
            level = Math.Min(1, level + rise);
            sample += level * lastOut;
        }
        return age < end;
    }

    /// <summary>Returns a sample after its reflection at the end of the string.</summary>
    float Reflect(float sample)
    {
        lastSmooth = sample + smooth * (lastSmooth - sample);
        var input = lastSmooth * kept;
        lastOut = tuning * (input - lastOut) + lastIn;
        lastIn = input;
        return lastOut;
    }
}
