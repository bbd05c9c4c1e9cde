using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>A single note of a <see cref="BlownInstrument"/>.</summary>
sealed class BlownVoice : Voice
{
    /// <summary>Seconds that a slide from the previous note takes.</summary>
    const double SlurSeconds = 0.05;

    /// <summary>Additional breath at the start of a note, relative to the normal level, and its duration.</summary>
    const float Chiff = 3, ChiffSeconds = 0.03f;

    static readonly float[] mouthGains = [1, 0.6f, 0.3f];

    readonly BlownInstrument recipe;
    readonly Note note;
    readonly Envelope envelope;
    readonly float[] bright, soft;
    readonly float breath;
    readonly BandPassFilter[] mouth;
    readonly double slur, vibratoStart;
    Noise noise;
    BandPassFilter air;
    uint turn;
    float level;
    int age;

    public BlownVoice(BlownInstrument recipe, Note note)
    {
        this.recipe = recipe;
        this.note = note;
        envelope = new Envelope(recipe.Attack, recipe.Decay, recipe.Release);
        var highest = note.Hertz * Math.Pow(2, recipe.Bend.Select(point => point[1]).DefaultIfEmpty().Max() / 12);
        (bright, soft) = (recipe.Bright.For(highest), recipe.Soft.For(highest));
        breath = SoundMath.Gain(recipe.Breath);
        air.Tune(note.Hertz * 2, 1.5);
        mouth = new BandPassFilter[recipe.Vowels.Length == 0 ? 0 : mouthGains.Length];
        slur = note.Before > 0 ? recipe.Slur * 12 * Math.Log2(note.Before / note.Hertz) : 0;
        noise = new Noise(note.Seed);
        vibratoStart = noise.Next() * Math.PI;
    }

    public override bool AddTo(Span<float> block)
    {
        for (; !block.IsEmpty; block = block[Math.Min(Step, block.Length)..])
        {
            var seconds = (double)age / SoundMath.SampleRate;
            if (envelope.IsOver(seconds, note.Seconds)) return false;
            OpenMouth(seconds);
            Blow(block[..Math.Min(Step, block.Length)], Hertz(seconds));
        }
        return true;
    }

    /// <summary>Returns the frequency at a time, including vibrato, slide and bend.</summary>
    double Hertz(double seconds)
    {
        var rate = recipe.Vibrato[0];
        var cents = recipe.Vibrato[1];
        var start = recipe.Vibrato[2];
        var shake = cents / 100 * Math.Clamp((seconds - start) / 0.3, 0, 1) * Math.Sin(vibratoStart + 2 * Math.PI * rate * seconds);
        var slide = slur * Math.Max(0, 1 - seconds / SlurSeconds);
        return note.Hertz * Math.Pow(2, (shake + slide + Curve.At(recipe.Bend, seconds)) / 12);
    }

    /// <summary>Tunes the resonances to the current vowel.</summary>
    void OpenMouth(double seconds)
    {
        if (mouth.Length == 0) return;
        var way = Math.Clamp(seconds / note.Seconds, 0, 1) * (recipe.Vowels.Length - 1);
        var (from, to) = (recipe.Vowels[(int)way], recipe.Vowels[(int)Math.Ceiling(way)]);
        for (var i = 0; i < mouth.Length; i++) mouth[i].Tune(from[i] + (to[i] - from[i]) * (way % 1), 6);
    }

    /// <summary>Adds a part of the note to the samples.</summary>
    void Blow(Span<float> block, double hertz)
    {
        Span<float> tone = stackalloc float[block.Length];
        Sing(tone, hertz);
        if (recipe.Breath > -60) Breathe(tone);
        if (mouth.Length > 0) Speak(tone);

        var goal = envelope.At((double)(age + block.Length) / SoundMath.SampleRate, note.Seconds) * note.Strength;
        var slope = (goal - level) / block.Length;
        for (var i = 0; i < block.Length; i++) block[i] += (level + slope * i) * tone[i];
        level = goal;
        age += block.Length;
    }

    /// <summary>Generates the tone without breath. It is brighter where the note is louder.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Sing(Span<float> tone, double hertz)
    {
        var dark = soft;
        var light = bright;
        var shine = level;
        var place = turn;
        var forward = (uint)(hertz / SoundMath.SampleRate * uint.MaxValue);
        foreach (ref var sample in tone)
        {
            var i = (int)(place >> 21);
            var between = (place & 0x1fffff) * (1f / 0x200000);
            var (from, to) = (dark[i] + shine * (light[i] - dark[i]), dark[i + 1] + shine * (light[i + 1] - dark[i + 1]));
            sample = from + between * (to - from);
            place += forward;
        }
        turn = place;
    }

    /// <summary>Adds the noise of the breath.</summary>
    void Breathe(Span<float> tone)
    {
        Span<float> hiss = stackalloc float[tone.Length];
        noise.Fill(hiss);
        air.Apply(hiss);
        var spit = breath * (1 + Chiff * MathF.Exp(-age / (ChiffSeconds * SoundMath.SampleRate)));
        for (var i = 0; i < tone.Length; i++) tone[i] += spit * hiss[i];
    }

    /// <summary>Filters the tone through the resonances of the mouth.</summary>
    void Speak(Span<float> tone)
    {
        Span<float> throat = stackalloc float[tone.Length], part = stackalloc float[tone.Length];
        tone.CopyTo(throat);
        tone.Clear();
        for (var i = 0; i < mouth.Length; i++)
        {
            throat.CopyTo(part);
            mouth[i].Apply(part);
            for (var j = 0; j < tone.Length; j++) tone[j] += mouthGains[i] * part[j];
        }
    }
}
