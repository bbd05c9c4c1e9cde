using System.Numerics;

namespace Engine.Synth;

/// <summary>The recipe of a sound effect.</summary>
sealed record SoundRecipe
{
    /// <summary>Seconds for which a sound is still heard after its last note.</summary>
    const double UsualRing = 0.3;

    const double Ceiling = -6;
    const int LongestAttack = Sample.Rate / 2;
    static readonly float inaudible = Sample.Gain(-56);
    static readonly RoomRecipe room = new(0.45, 0.4);

    /// <summary>How loud it comes out, whatever it is made of.</summary>
    public required double Loudness { get; init; }

    /// <summary>How many slightly different versions there are, so that the hundredth time still pleases.</summary>
    public int Takes { get; init; } = 3;

    /// <summary>How far the pitch may differ from take to take.</summary>
    public double Cents { get; init; } = 12;

    /// <summary>By how many seconds each note may come late.</summary>
    public double Loose { get; init; } = 0.006;

    /// <summary>
    /// It rises by a white key with each step, such as the level of a ship, and begins again after so many; layers that
    /// come in later tell one round from the next.
    /// </summary>
    public int Climb { get; init; } = 1;

    /// <summary>Seconds after which it begins again; 0 if it ends.</summary>
    public double Loop { get; init; }

    public required Layer[] Layers { get; init; }

    public Clip Render(Orchestra orchestra, int step = 0, int take = 0)
    {
        var loop = Sample.Frames(Loop);
        var sound = Play(Compose(orchestra, step, take), loop);
        if (loop > 0) sound = FoldTail(sound, loop);
        Master(sound, loop > 0);
        return new Clip(loop > 0 ? sound : WithoutSilence(sound));
    }

    /// <summary>About as many frames as <see cref="Render"/> gives, for a small part of the work.</summary>
    public int Length(Orchestra orchestra, int step = 0, int take = 0)
    {
        var cues = Compose(orchestra, step, take).Cues;
        return Loop > 0 ? Sample.Frames(Loop) : cues.Max(cue => cue.Frame + Sample.Frames(cue.Note.Seconds + UsualRing));
    }

    Score Compose(Orchestra orchestra, int step, int take)
    {
        var layers = Layers.Where(layer => (layer.Take == 0 || layer.Take == take + 1) && step >= layer.From).ToArray();
        if (layers.Length == 0) throw new FormatException($"nothing is heard in take {take + 1}");
        return new([.. layers.Select(layer => orchestra.Hire(layer.Voice, layer))], Cues(layers, step, take), 0, room);
    }

    Cue[] Cues(Layer[] layers, int step, int take)
    {
        var chance = new Noise((uint)(take + 1));
        var detune = take == 0 ? 0 : chance.Next() * Cents / 100;
        var cues = new List<Cue>();
        for (var player = 0; player < layers.Length; player++)
            foreach (var tone in Tune.Read(Phrases.None.Read(layers[player].Tune, step % Climb)))
            {
                var pace = layers[player].Pace * 2;
                var late = tone.Late + Loose * Math.Abs(chance.Next());
                var note = new Note(Pitch.Hertz(tone.Pitch + detune), tone.Length * pace, (float)tone.Strength, chance.Seed());
                cues.Add(new Cue(Sample.Frames(layers[player].At + tone.Start * pace + late), player, tone.Pitch, note));
            }
        return [.. cues.OrderBy(cue => cue.Frame)];
    }

    /// <summary>Until nothing of it can be heard any more.</summary>
    static Vector2[] Play(Score score, int atLeast)
    {
        var performance = new Performance(score);
        var sound = new List<Vector2>();
        var moment = new Vector2[2048];
        var loudest = 0f;
        var now = 0f;
        while (now >= loudest * inaudible * inaudible || sound.Count < Math.Max(atLeast, score.Cues[^1].Frame + LongestAttack))
        {
            performance.Read(moment);
            sound.AddRange(moment);
            now = moment.Max(frame => frame.LengthSquared());
            loudest = Math.Max(loudest, now);
        }
        return [.. sound];
    }

    /// <summary>What rings on after the end of a loop is heard at its beginning.</summary>
    static Vector2[] FoldTail(Vector2[] sound, int loop)
    {
        for (var i = loop; i < sound.Length; i++) sound[i % loop] += sound[i];
        return sound[..loop];
    }

    void Master(Vector2[] sound, bool loops)
    {
        var gain = Sample.Gain(Loudness - Synth.Loudness.OfSound(sound));
        foreach (ref var frame in sound.AsSpan()) frame *= gain;
        if (loops) return;
        Tape.Warm(sound);
        new Limiter(Ceiling).Apply(sound);
    }

    static Vector2[] WithoutSilence(Vector2[] sound)
    {
        var quiet = sound.Max(frame => frame.LengthSquared()) * inaudible * inaudible;
        var end = Array.FindLastIndex(sound, frame => frame.LengthSquared() > quiet) + 1;
        var fade = Math.Min(end, Sample.Frames(0.02));
        for (var i = 0; i < fade; i++) sound[end - 1 - i] *= (float)i / fade;
        return sound[Math.Min(Limiter.Delay, end)..end];
    }
}
