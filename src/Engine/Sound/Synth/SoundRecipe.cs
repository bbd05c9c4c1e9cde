using System.Numerics;

namespace Engine.Synth;

/// <summary>Recipe of a sound effect, read from a content file.</summary>
sealed record SoundRecipe
{
    /// <summary>Seconds for which a sound usually can be heard after its last note ends.</summary>
    const double UsualRing = 0.3;

    const double Ceiling = -6;
    const int LongestAttack = SoundMath.SampleRate / 2;
    static readonly float inaudible = SoundMath.Gain(-56);
    static readonly ReverbRecipe room = new(0.45, 0.4);

    /// <summary>Perceived loudness of the finished sound in LUFS, whatever its layers are.</summary>
    public required double Loudness { get; init; }

    /// <summary>Number of slightly different versions that are played in turn, so that frequent sounds don't become monotonous.</summary>
    public int Takes { get; init; } = 3;

    /// <summary>Largest random difference in pitch from the first version, in cents.</summary>
    public double Cents { get; init; } = 12;

    /// <summary>Largest random delay of a note, in seconds.</summary>
    public double Loose { get; init; } = 0.006;

    /// <summary>
    /// Number of steps after which the pitch starts again from the bottom. With each step, such as the level of a ship,
    /// the sound rises by a white key of the piano. Layers that start at a later step distinguish the repetitions.
    /// </summary>
    public int Climb { get; init; } = 1;

    /// <summary>Length in seconds after which the sound repeats; 0 if it doesn't.</summary>
    public double Loop { get; init; }

    /// <summary>The instruments that play together.</summary>
    public required SoundLayer[] Layers { get; init; }

    /// <summary>Renders the sound.</summary>
    /// <param name="step">How many steps the sound has risen, see <see cref="Climb"/>.</param>
    /// <param name="take">Number of the version, counted from 0.</param>
    public SoundBuffer Render(InstrumentBank instrumentBank, int step = 0, int take = 0)
    {
        var loop = SoundMath.Frames(Loop);
        var sound = Play(Compose(instrumentBank, step, take), loop);
        if (loop > 0) sound = FoldTail(sound, loop);
        Master(sound, loop > 0);
        return new SoundBuffer(loop > 0 ? sound : WithoutSilence(sound));
    }

    /// <summary>Returns the approximate length of the rendered sound in stereo samples, without rendering it.</summary>
    public int Length(InstrumentBank instrumentBank, int step = 0, int take = 0)
    {
        var noteEvents = Compose(instrumentBank, step, take).NoteEvents;
        return Loop > 0 ? SoundMath.Frames(Loop) : noteEvents.Max(noteEvent => noteEvent.Frame + SoundMath.Frames(noteEvent.Note.Seconds + UsualRing));
    }

    /// <summary>Returns the notes of all layers that are heard at a step and in a version.</summary>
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

    /// <summary>Renders a score until it has faded below the audible level.</summary>
    /// <param name="atLeast">Smallest length of the result, in stereo samples.</param>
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

    /// <summary>Adds what still sounds after the end of a loop to its beginning.</summary>
    static Vector2[] FoldTail(Vector2[] sound, int loop)
    {
        for (var i = loop; i < sound.Length; i++) sound[i % loop] += sound[i];
        return sound[..loop];
    }

    /// <summary>Brings the sound to its loudness, and limits its peaks.</summary>
    void Master(Vector2[] sound, bool loops)
    {
        var gain = SoundMath.Gain(Loudness - Synth.Loudness.OfSound(sound));
        foreach (ref var frame in sound.AsSpan()) frame *= gain;
        if (loops) return;
        SoftClip.Apply(sound);
        new Limiter(Ceiling).Apply(sound);
    }

    /// <summary>Removes the silence at the start and the end.</summary>
    static Vector2[] WithoutSilence(Vector2[] sound)
    {
        var quiet = sound.Max(frame => frame.LengthSquared()) * inaudible * inaudible;
        var end = Array.FindLastIndex(sound, frame => frame.LengthSquared() > quiet) + 1;
        var fade = Math.Min(end, SoundMath.Frames(0.02));
        for (var i = 0; i < fade; i++) sound[end - 1 - i] *= (float)i / fade;
        return sound[Math.Min(Limiter.Delay, end)..end];
    }
}
