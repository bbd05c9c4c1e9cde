using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>Plays the notes of one instrument and adds them to the mix.</summary>
sealed class InstrumentTrack
{
    /// <summary>Number of silent blocks for which the instrument's filters go on after the last note.</summary>
    const int AfterRing = 20;

    readonly ScoreTrack scoreTrack;
    readonly Filter[] body;
    readonly float gain;
    readonly List<ActiveVoice> voices = [];
    readonly float[] mono = new float[Sequencer.Block];
    readonly Vector2[] stereo = new Vector2[Sequencer.Block];
    int silent = AfterRing;

    struct ActiveVoice
    {
        public Voice Voice;
        public Vector2 Gain;

        /// <summary>Number of samples until the note begins, within the next block.</summary>
        public int Wait;
    }

    public InstrumentTrack(ScoreTrack scoreTrack)
    {
        this.scoreTrack = scoreTrack;
        gain = SoundMath.Gain(scoreTrack.Recipe.Level + scoreTrack.Instrument.Level);
        body = [.. scoreTrack.Instrument.Body.Select(b => Filter.Peak(b[0], b[1], b[2]))];
    }

    /// <summary>Starts a note.</summary>
    /// <param name="wait">Number of samples until the note begins, within the next block.</param>
    public void Start(NoteEvent noteEvent, int wait)
    {
        var place = scoreTrack.Recipe;
        var middle = 67;
        var pan = place.Pan + place.Spread * (noteEvent.Pitch - middle) / 12;
        if (place.Double == 0)
        {
            Start(noteEvent.Note, wait, pan);
            return;
        }
        var apart = Math.Pow(2, place.Double / 2400);
        Start(noteEvent.Note with { Hertz = noteEvent.Note.Hertz * apart }, wait, pan - 0.5);
        Start(noteEvent.Note with { Hertz = noteEvent.Note.Hertz / apart, Seed = ~noteEvent.Note.Seed }, wait, pan + 0.5);
    }

    void Start(Note note, int wait, double pan)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        voices.Add(new ActiveVoice
        {
            Voice = scoreTrack.Instrument.Play(note),
            Gain = gain * new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle)),
            Wait = wait,
        });
        silent = 0;
    }

    /// <summary>Adds the next block of the instrument to the mix.</summary>
    /// <param name="sound">The mix without reverb.</param>
    /// <param name="sent">The sound that goes to the reverb.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void AddTo(Span<Vector2> sound, Span<Vector2> sent)
    {
        if (silent == AfterRing) return;
        Array.Clear(stereo);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!Add(voices[i])) voices.RemoveAt(i);
            else voices[i] = voices[i] with { Wait = 0 };
        for (var i = 0; i < body.Length; i++) body[i].Apply(stereo);
        for (var i = 0; i < stereo.Length; i++)
        {
            sound[i] += stereo[i];
            sent[i] += stereo[i] * (float)scoreTrack.Recipe.Room;
        }
        if (voices.Count == 0 && ++silent == AfterRing)
            for (var i = 0; i < body.Length; i++) body[i].Reset();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool Add(ActiveVoice activeVoice)
    {
        Array.Clear(mono);
        var alive = activeVoice.Voice.AddTo(mono.AsSpan(activeVoice.Wait));
        for (var i = activeVoice.Wait; i < mono.Length; i++) stereo[i] += mono[i] * activeVoice.Gain;
        return alive;
    }
}
