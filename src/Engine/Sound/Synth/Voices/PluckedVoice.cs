using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>One string of a <see cref="Plucked"/> instrument, from the finger on.</summary>
sealed class PluckedVoice : Voice
{
    readonly float[] line;
    readonly float held, released, smooth, tuning, rise;
    readonly int letGo, end;
    float lastSmooth, lastIn, lastOut, level;
    int place, age;

    public PluckedVoice(Plucked recipe, Note note)
    {
        var round = 2 * Math.PI * note.Hertz / Sample.Rate;
        var ring = recipe.Ring * Math.Sqrt(220 / note.Hertz);
        smooth = Smoothing(note.Hertz, ring, Math.Min(ring, recipe.Sparkle));
        held = (float)Math.Pow(10, -3 / (ring * note.Hertz));
        released = (float)Math.Pow(10, -3 / (recipe.Release * note.Hertz));

        // The line holds whole samples only; an all-pass filter adds the rest of the period.
        var late = Math.Atan(smooth * Math.Sin(round) / (1 - smooth * Math.Cos(round))) / round;
        var period = Sample.Rate / note.Hertz - late;
        line = new float[(int)(period - 0.3)];
        var rest = period - line.Length;
        tuning = (float)(Math.Sin((1 - rest) * round / 2) / Math.Sin((1 + rest) * round / 2));

        Pull(recipe.Pluck, note);
        rise = (float)(1 / (recipe.Attack * Sample.Rate));
        letGo = Sample.Frames(note.Seconds);
        end = Math.Min(Sample.Frames(ring * 1.1), letGo + Sample.Frames(recipe.Release * 1.2));
    }

    /// <summary>The one-pole filter that makes 3000 Hz die away in its own time.</summary>
    static float Smoothing(double hertz, double ring, double sparkle)
    {
        var ratio = Math.Pow(10, -3 / hertz * (1 / sparkle - 1 / ring));
        var (a, b) = (1 - ratio * ratio * Math.Cos(2 * Math.PI * 3000 / Sample.Rate), 1 - ratio * ratio);
        return b < 1e-6 ? 0 : (float)((a - Math.Sqrt(a * a - b * b)) / b);
    }

    /// <summary>A gentle pull leaves out the highs. No two pulls begin at the same point of the wave, or strummed strings would add up.</summary>
    void Pull(float[] pluck, Note note)
    {
        var (follow, value) = (0.1f + 0.6f * note.Strength, 0f);
        var begin = Math.Abs(new Noise(note.Seed).Next());
        for (var i = -line.Length; i < line.Length; i++)
        {
            var way = begin + (double)(i + line.Length) / line.Length;
            value += follow * (pluck[(int)(way % 1 * Waveform.Length)] * note.Strength - value);
            if (i >= 0) line[i] = value;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override bool AddTo(Span<float> block)
    {
        if (block.Length > end - age) block = block[..(end - age)];
        foreach (ref var sample in block)
        {
            lastSmooth = line[place] + smooth * (lastSmooth - line[place]);
            var input = lastSmooth * (age++ < letGo ? held : released);
            lastOut = tuning * (input - lastOut) + lastIn;
            lastIn = input;
            line[place] = lastOut;
            if (++place == line.Length) place = 0;
            level = Math.Min(1, level + rise);
            sample += level * lastOut;
        }
        return age < end;
    }
}
