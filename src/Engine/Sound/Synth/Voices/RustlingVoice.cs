namespace Engine.Synth;

/// <summary>One gust of a <see cref="Rustling"/> instrument.</summary>
sealed class RustlingVoice : Voice
{
    readonly Rustling recipe;
    readonly Note note;
    readonly Swell swell;
    Noise noise;
    Band first, second;
    float level;
    int age;

    public RustlingVoice(Rustling recipe, Note note)
    {
        this.recipe = recipe;
        this.note = note;
        swell = new Swell(recipe.Attack, recipe.Decay, recipe.Release);
        noise = new Noise(note.Seed);
    }

    public override bool AddTo(Span<float> block)
    {
        for (; !block.IsEmpty; block = block[Math.Min(Step, block.Length)..])
        {
            var seconds = (double)age / Sample.Rate;
            if (swell.IsOver(seconds, note.Seconds)) return false;
            var hertz = Curve.At(recipe.Tone, seconds) * note.Hertz / Pitch.MiddleC;
            first.Tune(hertz, recipe.Narrow);
            second.Tune(hertz, recipe.Narrow);
            Rustle(block[..Math.Min(Step, block.Length)]);
        }
        return true;
    }

    void Rustle(Span<float> block)
    {
        Span<float> hiss = stackalloc float[block.Length];
        noise.Fill(hiss);
        first.Apply(hiss);
        second.Apply(hiss);

        var seconds = (double)(age + block.Length) / Sample.Rate;
        var flap = 1 - recipe.Flutter[1] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * recipe.Flutter[0] * seconds));
        var goal = swell.At(seconds, note.Seconds) * (float)flap * note.Strength;
        var slope = (goal - level) / block.Length;
        for (var i = 0; i < block.Length; i++) block[i] += (level + slope * i) * hiss[i];
        level = goal;
        age += block.Length;
    }
}
