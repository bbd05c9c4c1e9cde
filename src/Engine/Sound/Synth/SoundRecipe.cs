using System.Numerics;

namespace Engine.Synth;

/// <summary>The recipe of a sound effect.</summary>
sealed record SoundRecipe
{
    /// <summary>Seconds for which a sound is still heard after its last note.</summary>
    const double UsualRing = 0.3;

    const double Ceiling = -6;
    const int LongestAttack = SoundMath.SampleRate / 2;
    static readonly float inaudible = SoundMath.Gain(-56);
    static readonly ReverbRecipe room = new(0.45, 0.4);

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

    public required SoundLayer[] Layers { get; init; }

    public SoundBuffer Render(InstrumentBank instrumentBank, int step = 0, int take = 0)
    {
        var loop = SoundMath.Frames(Loop);
        var sound = Play(Compose(instrumentBank, step, take), loop);
        if (loop > 0) sound = FoldTail(sound, loop);
        Master(sound, loop > 0);
        return new SoundBuffer(loop > 0 ? sound : WithoutSilence(sound));
    }

    /// <summary>About as many frames as <see cref="Render"/> gives, for a small part of the work.</summary>
    public int Length(InstrumentBank instrumentBank, int step = 0, int take = 0)
    {
        var noteEvents = Compose(instrumentBank, step, take).NoteEvents;
        return Loop > 0 ? SoundMath.Frames(Loop) : noteEvents.Max(noteEvent => noteEvent.Frame + SoundMath.Frames(noteEvent.Note.Seconds + UsualRing));
    }

    Score Compose(InstrumentBank instrumentBank, int step, int take)
    {
        var soundLayers = Layers.Where(soundLayer => (soundLayer.Take == 0 || soundLayer.Take == take + 1) && step >= soundLayer.From).ToArray();
        if (soundLayers.Length == 0) throw new FormatException($"nothing is heard in take {take + 1}");
        return new([.. soundLayers.Select(soundLayer => instrumentBank.CreateTrack(soundLayer.Voice, soundLayer))], Cues(soundLayers, step, take), 0, room);
    }

    NoteEvent[] Cues(SoundLayer[] soundLayers, int step, int take)
    {
        var chance = new Noise((uint)(take + 1));
        var detune = take == 0 ? 0 : chance.Next() * Cents / 100;
        var noteEvents = new List<NoteEvent>();
        for (var player = 0; player < soundLayers.Length; player++)
            foreach (var scoreNote in AbcNotation.Read(Phrases.None.Read(soundLayers[player].Tune, step % Climb)))
            {
                var pace = soundLayers[player].Pace * 2;
                var late = scoreNote.Late + Loose * Math.Abs(chance.Next());
                var note = new Note(Pitch.Hertz(scoreNote.Pitch + detune), scoreNote.Length * pace, (float)scoreNote.Strength, chance.Seed());
                noteEvents.Add(new NoteEvent(SoundMath.Frames(soundLayers[player].At + scoreNote.Start * pace + late), player, scoreNote.Pitch, note));
            }
        return [.. noteEvents.OrderBy(noteEvent => noteEvent.Frame)];
    }

    /// <summary>Until nothing of it can be heard any more.</summary>
    static Vector2[] Play(Score score, int atLeast)
    {
        var sequencer = new Sequencer(score);
        var sound = new List<Vector2>();
        var moment = new Vector2[2048];
        var loudest = 0f;
        var now = 0f;
        while (now >= loudest * inaudible * inaudible || sound.Count < Math.Max(atLeast, score.NoteEvents[^1].Frame + LongestAttack))
        {
            sequencer.Read(moment);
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
        var gain = SoundMath.Gain(Loudness - Synth.Loudness.OfSound(sound));
        foreach (ref var frame in sound.AsSpan()) frame *= gain;
        if (loops) return;
        SoftClip.Apply(sound);
        new Limiter(Ceiling).Apply(sound);
    }

    static Vector2[] WithoutSilence(Vector2[] sound)
    {
        var quiet = sound.Max(frame => frame.LengthSquared()) * inaudible * inaudible;
        var end = Array.FindLastIndex(sound, frame => frame.LengthSquared() > quiet) + 1;
        var fade = Math.Min(end, SoundMath.Frames(0.02));
        for (var i = 0; i < fade; i++) sound[end - 1 - i] *= (float)i / fade;
        return sound[Math.Min(Limiter.Delay, end)..end];
    }
}
