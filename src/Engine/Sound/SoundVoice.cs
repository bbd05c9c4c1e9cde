using System.Numerics;

namespace Engine;

/// <summary>
/// One playback of a clip. The game changes its settings, and the mixer reads it on the
/// sound device's thread. Changes of volume are gradual, so that they cause no clicks.
/// </summary>
public sealed class SoundVoice(SoundClip clip, SoundGroup group)
{
    enum State { Playing, Paused, Stopped }

    const long Nowhere = -1;

    /// <summary>Seconds within which two equal sounds start as one for the ear.</summary>
    const float SameMoment = 0.05f;

    /// <summary>Difference in volume that nobody hears.</summary>
    const float Tiny = 0.0005f;

    readonly ISoundStream stream = clip.Open();
    volatile State state;
    volatile SoundGroup group = group;
    volatile float volume = 1, pitch = 1, pan;
    volatile bool loop, over;

    /// <summary>Stereo sample to which the playback will jump, or <see cref="Nowhere"/>.</summary>
    long jump = Nowhere;

    // The following fields are only used by the mixer's thread.
    Resampler? resampler;
    Vector2 level;

    public SoundGroup Group { get => group; set => group = value; }

    /// <summary>Volume from 0 to 1.</summary>
    public float Volume { get => volume; set => volume = value; }

    /// <summary>Playback speed: 1 is unchanged, 2 is twice as fast and an octave higher.</summary>
    public float Pitch { get => pitch; set => pitch = Math.Clamp(value, 0.1f, 4); }

    /// <summary>Stereo position: -1 is left, 0 the centre, 1 right.</summary>
    public float Pan { get => pan; set => pan = Math.Clamp(value, -1, 1); }

    /// <summary>Whether the clip repeats. Music and looping sound effects repeat anyway.</summary>
    public bool Loop { get => loop; set => loop = value; }

    /// <summary>Playback position in the clip, in seconds. Can't be changed for music.</summary>
    public float Time
    {
        get => (Volatile.Read(ref jump) is var wanted and not Nowhere ? wanted : stream.Position) / (float)stream.Rate;
        set
        {
            if (stream.CanSeek) Volatile.Write(ref jump, (long)(Math.Max(0, value) * (double)stream.Rate));
        }
    }

    public bool IsPlaying => state == State.Playing && !over;

    /// <summary>Whether the clip has ended or was stopped. The voice can't be heard again then.</summary>
    public bool IsOver => state == State.Stopped || over;

    public void Pause()
    {
        if (state == State.Playing) state = State.Paused;
    }

    public void Resume()
    {
        if (state == State.Paused) state = State.Playing;
    }

    /// <summary>Ends the playback for good. Playing the clip again needs a new voice.</summary>
    public void Stop() => state = State.Stopped;

    /// <summary>
    /// Stops the softer of two voices if they have both just started to play the same clip. Together they would not sound like
    /// more, only louder: five of them are a bang.
    /// </summary>
    internal void MergeWith(SoundVoice other)
    {
        if (other.Clip != Clip || !HasJustStarted || !other.HasJustStarted) return;
        if (other.Loudness < Loudness) other.Stop();
        else Stop();
    }

    SoundClip Clip { get; } = clip;

    /// <summary>Whether the voice plays the start of a clip. False for a repeating one, whose sound lasts.</summary>
    bool HasJustStarted => IsPlaying && !loop && !stream.Loops && Time < SameMoment;

    float Loudness => volume * group.Gain;

    bool IsJumping => Volatile.Read(ref jump) != Nowhere;

    /// <summary>Number of the clip's samples that are played per sample of the mixer.</summary>
    double Pace => (double)pitch * stream.Rate / Mixer.Rate;

    /// <summary>Target volume for left and right.</summary>
    Vector2 Goal => state != State.Playing || IsJumping
        ? Vector2.Zero
        : Loudness * new Vector2(Math.Min(1, 1 - pan), Math.Min(1, 1 + pan));

    /// <summary>Adds the next samples to the mix. Returns false once the voice is over.</summary>
    internal bool AddTo(Span<Vector2> mix)
    {
        var silent = level == Vector2.Zero;
        if (silent && state == State.Stopped) return false;
        if (silent && IsJumping) Jump();
        if ((silent && state == State.Paused) || !stream.IsReady) return true;
        Span<Vector2> frames = stackalloc Vector2[mix.Length];
        resampler ??= Begin();
        over = !resampler.Read(frames, Pace, loop);
        Glide(mix, frames);
        return !over;
    }

    /// <summary>Moves on without rendering samples, if there is no sound device. Returns false once the voice is over.</summary>
    internal bool Skip(int frames)
    {
        if (state == State.Stopped) return false;
        if (IsJumping) Jump();
        if (state == State.Paused) return true;
        over = !stream.Skip((int)(frames * Pace), loop);
        return !over;
    }

    void Jump() => stream.Position = Interlocked.Exchange(ref jump, Nowhere);

    /// <summary>Starts reading the clip. Its very start gets the full volume at once, since a gradual change would weaken sounds such as bells.</summary>
    Resampler Begin()
    {
        if (stream.Position == 0) level = Goal;
        return new Resampler(stream);
    }

    /// <summary>Adds samples to the mix, while the volume moves gradually towards its target.</summary>
    void Glide(Span<Vector2> mix, Span<Vector2> frames)
    {
        var goal = Goal;
        var next = (level + goal) / 2;
        if ((next - goal).Length() < Tiny) next = goal;
        var slope = (next - level) / mix.Length;
        for (var i = 0; i < mix.Length; i++) mix[i] += frames[i] * (level + slope * i);
        level = next;
    }
}
