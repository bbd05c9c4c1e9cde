using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>A player's place in a performance: the notes that sound there, and their way into the mix.</summary>
sealed class Stand
{
    /// <summary>What rings on in the body of an instrument after its last note.</summary>
    const int AfterRing = 20;

    readonly Player player;
    readonly Filter[] body;
    readonly float gain;
    readonly List<Sounding> voices = [];
    readonly float[] mono = new float[Performance.Block];
    readonly Vector2[] stereo = new Vector2[Performance.Block];
    int silent = AfterRing;

    struct Sounding
    {
        public Voice Voice;
        public Vector2 Gain;
        public int Wait;
    }

    public Stand(Player player)
    {
        this.player = player;
        gain = Sample.Gain(player.Place.Level + player.Instrument.Level);
        body = [.. player.Instrument.Body.Select(b => Filter.Peak(b[0], b[1], b[2]))];
    }

    public void Start(Cue cue, int wait)
    {
        var place = player.Place;
        var middle = 67;
        var pan = place.Pan + place.Spread * (cue.Pitch - middle) / 12;
        if (place.Double == 0)
        {
            Start(cue.Note, wait, pan);
            return;
        }
        var apart = Math.Pow(2, place.Double / 2400);
        Start(cue.Note with { Hertz = cue.Note.Hertz * apart }, wait, pan - 0.5);
        Start(cue.Note with { Hertz = cue.Note.Hertz / apart, Seed = ~cue.Note.Seed }, wait, pan + 0.5);
    }

    void Start(Note note, int wait, double pan)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        voices.Add(new Sounding
        {
            Voice = player.Instrument.Play(note),
            Gain = gain * new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle)),
            Wait = wait,
        });
        silent = 0;
    }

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
            sent[i] += stereo[i] * (float)player.Place.Room;
        }
        if (voices.Count == 0 && ++silent == AfterRing)
            for (var i = 0; i < body.Length; i++) body[i].Rest();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool Add(Sounding sounding)
    {
        Array.Clear(mono);
        var alive = sounding.Voice.AddTo(mono.AsSpan(sounding.Wait));
        for (var i = sounding.Wait; i < mono.Length; i++) stereo[i] += mono[i] * sounding.Gain;
        return alive;
    }
}
