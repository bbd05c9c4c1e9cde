using System.Numerics;

namespace Engine;

/// <summary>
/// One playing of a clip. The game sets it, the mixer reads it on the sound device's thread. Whatever is set, the
/// loudness glides to its new value, so that nothing clicks.
/// </summary>
public sealed class SoundVoice(SoundClip clip, SoundGroup group)
{
    enum State { Playing, Paused, Stopped }

    const long Nowhere = -1;

    /// <summary>A difference in loudness that nobody hears.</summary>
    const float Tiny = 0.0005f;

    readonly ISoundStream stream = clip.Open();
    volatile State state;
    volatile SoundGroup group = group;
    volatile float volume = 1, pitch = 1, pan;
    volatile bool loop, over;
    long jump = Nowhere;

    // Only the mixer touches these.
    Resampler? resampler;
    Vector2 level;

    public SoundGroup Group { get => group; set => group = value; }
    public float Volume { get => volume; set => volume = value; }

    /// <summary>1 is as it was made, 2 an octave higher and twice as fast.</summary>
    public float Pitch { get => pitch; set => pitch = Math.Clamp(value, 0.1f, 4); }

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get => pan; set => pan = Math.Clamp(value, -1, 1); }

    /// <summary>Music, and sounds that are made to go on, do so without it.</summary>
    public bool Loop { get => loop; set => loop = value; }

    /// <summary>Seconds from the start of the clip. Music can only go on and ignores a new time.</summary>
    public float Time
    {
        get => (Volatile.Read(ref jump) is var wanted and not Nowhere ? wanted : stream.Position) / (float)stream.Rate;
        set
        {
            if (stream.CanSeek) Volatile.Write(ref jump, (long)(Math.Max(0, value) * (double)stream.Rate));
        }
    }

    public bool IsPlaying => state == State.Playing && !over;

    /// <summary>It will not be heard again.</summary>
    public bool IsOver => state == State.Stopped || over;

    public void Pause()
    {
        if (state == State.Playing) state = State.Paused;
    }

    public void Resume()
    {
        if (state == State.Paused) state = State.Playing;
    }

    /// <summary>For good: to hear the clip again takes a new voice.</summary>
    public void Stop() => state = State.Stopped;

    bool IsJumping => Volatile.Read(ref jump) != Nowhere;

    /// <summary>How many frames of the clip pass in one of the mixer.</summary>
    double Pace => (double)pitch * stream.Rate / Mixer.Rate;

    /// <summary>How loud it should be, left and right.</summary>
    Vector2 Goal => state != State.Playing || IsJumping
        ? Vector2.Zero
        : volume * group.Gain * new Vector2(Math.Min(1, 1 - pan), Math.Min(1, 1 + pan));

    /// <summary>Adds what is heard next. False once there is nothing more to come.</summary>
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

    /// <summary>As <see cref="AddTo"/>, for when nobody listens.</summary>
    internal bool Skip(int frames)
    {
        if (state == State.Stopped) return false;
        if (IsJumping) Jump();
        if (state == State.Paused) return true;
        over = !stream.Skip((int)(frames * Pace), loop);
        return !over;
    }

    void Jump() => stream.Position = Interlocked.Exchange(ref jump, Nowhere);

    /// <summary>The start of a clip is heard at once, since gliding would take the strike from a bell.</summary>
    Resampler Begin()
    {
        if (stream.Position == 0) level = Goal;
        return new Resampler(stream);
    }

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
