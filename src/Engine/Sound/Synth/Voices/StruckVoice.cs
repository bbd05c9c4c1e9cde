using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine.Synth;

/// <summary>A single note of a <see cref="StruckInstrument"/>.</summary>
sealed class StruckVoice : Voice
{
    /// <summary>Number of samples for which the stick touches the instrument.</summary>
    const int Contact = 32;

    readonly StruckInstrument recipe;
    readonly double hertz;
    readonly float[] fading = new float[8];
    readonly float knockFading;
    readonly int length;
    Vector256<float> height, width, turnHeight, turnWidth;
    Noise noise;
    BandPassFilter stick;
    float knock;
    int age;

    public StruckVoice(StruckInstrument recipe, Note note)
    {
        this.recipe = recipe;
        hertz = note.Hertz;
        noise = new Noise(note.Seed);
        Span<float> levels = stackalloc float[8];
        var ring = Math.Sqrt(recipe.At / hertz);
        for (var i = 0; i < recipe.Tones.Length; i++)
        {
            var tone = recipe.Tones[i];
            if (tone[0] * hertz > SoundMath.HighestHertz) continue;
            levels[i] = SoundMath.Gain(tone[1]) * (float)Math.Pow(note.Strength, 1 + 0.5 * i);
            fading[i] = (float)SoundMath.DecayFactor(tone[2] * ring);
            length = Math.Max(length, SoundMath.Frames(tone[2] * ring * 1.2));
        }
        width = Vector256.Create<float>(levels);
        stick.Tune(recipe.Knock[1], 0.7);
        knock = SoundMath.Gain(recipe.Knock[0]) * note.Strength * note.Strength;
        knockFading = (float)SoundMath.DecayFactor(recipe.Knock[2]);
        Tune();
    }

    /// <summary>Sets the frequencies of the tones. Each tone is a rotating vector that gets slightly shorter with every sample.</summary>
    void Tune()
    {
        var high = recipe.Drop[0] * Math.Exp(-3 * age / (recipe.Drop[1] * SoundMath.SampleRate));
        Span<float> up = stackalloc float[8], along = stackalloc float[8];
        for (var i = 0; i < recipe.Tones.Length; i++)
        {
            var turn = 2 * Math.PI * hertz * recipe.Tones[i][0] * Math.Pow(2, high / 12) / SoundMath.SampleRate;
            (up[i], along[i]) = ((float)Math.Sin(turn) * fading[i], (float)Math.Cos(turn) * fading[i]);
        }
        (turnHeight, turnWidth) = (Vector256.Create<float>(up), Vector256.Create<float>(along));
    }

    public override bool AddTo(Span<float> block)
    {
        for (; !block.IsEmpty && age < length; block = block[Math.Min(Step, block.Length)..])
        {
            if (recipe.Drop[0] != 0 && age < recipe.Drop[1] * SoundMath.SampleRate * 2) Tune();
            var part = block[..Math.Min(Step, block.Length)];
            if (age < Contact) Touch(part);
            else Ring(part);
        }
        return age < length;
    }

    /// <summary>Adds the very start of the note, while the stick touches the instrument and the sound rises.</summary>
    void Touch(Span<float> block)
    {
        Span<float> ring = stackalloc float[block.Length];
        var begun = age;
        Ring(ring);
        for (var i = 0; i < block.Length; i++)
        {
            var part = Math.Min(1, (float)(begun + i) / Contact);
            block[i] += ring[i] * part * part * (3 - 2 * part);
        }
    }

    /// <summary>Adds a part of the note to the samples.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Ring(Span<float> block)
    {
        var h = height;
        var w = width;
        var th = turnHeight;
        var tw = turnWidth;
        foreach (ref var sample in block)
        {
            (h, w) = (h * tw + w * th, w * tw - h * th);
            sample += Vector256.Sum(h);
        }
        (height, width) = (h, w);
        if (knock > 1e-5f) Knock(block);
        age += block.Length;
    }

    /// <summary>Adds the noise of the stick.</summary>
    void Knock(Span<float> block)
    {
        Span<float> hit = stackalloc float[block.Length];
        noise.Fill(hit);
        foreach (ref var sample in hit) sample *= knock *= knockFading;
        stick.Apply(hit);
        for (var i = 0; i < block.Length; i++) block[i] += hit[i];
    }
}
