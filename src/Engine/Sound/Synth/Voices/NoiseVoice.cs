namespace Engine.Synth;

/// <summary>A single note of a <see cref="NoiseInstrument"/>.</summary>
sealed class NoiseVoice : Voice
{
    readonly NoiseInstrument recipe;
    readonly Note note;
    readonly Envelope envelope;
    Noise noise;
    BandPassFilter first, second;
    float level;
    int age;

    public NoiseVoice(NoiseInstrument recipe, Note note)
    {
        this.recipe = recipe;
        this.note = note;
        envelope = new Envelope(recipe.Attack, recipe.Decay, recipe.Release);
        noise = new Noise(note.Seed);
    }

    public override bool AddTo(Span<float> block)
    {
        for (; !block.IsEmpty; block = block[Math.Min(Step, block.Length)..])
        {
            var seconds = (double)age / SoundMath.SampleRate;
            if (envelope.IsOver(seconds, note.Seconds)) return false;
            var hertz = Curve.At(recipe.Tone, seconds) * note.Hertz / Pitch.MiddleC;
            first.Tune(hertz, recipe.Narrow);
            second.Tune(hertz, recipe.Narrow);
            Rustle(block[..Math.Min(Step, block.Length)]);
        }
        return true;
    }

    /// <summary>Adds a part of the note to the samples.</summary>
    void Rustle(Span<float> block)
    {
        Span<float> hiss = stackalloc float[block.Length];
        noise.Fill(hiss);
        first.Apply(hiss);
        second.Apply(hiss);

        var seconds = (double)(age + block.Length) / SoundMath.SampleRate;
        var flap = 1 - recipe.Flutter[1] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * recipe.Flutter[0] * seconds));
        var goal = envelope.At(seconds, note.Seconds) * (float)flap * note.Strength;
        var slope = (goal - level) / block.Length;
        for (var i = 0; i < block.Length; i++) block[i] += (level + slope * i) * hiss[i];
        level = goal;
        age += block.Length;
    }
}
