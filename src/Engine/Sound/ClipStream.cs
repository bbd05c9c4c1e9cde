using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>Reads a finished sound, which may still be in the making when it is asked for.</summary>
sealed class ClipStream(Task<Clip> rendering, int rate = Mixer.Rate) : ISoundStream
{
    long position;

    public int Rate => rate;
    public bool IsReady => rendering.IsCompleted;
    public bool CanJump => true;

    public long Position
    {
        get => Volatile.Read(ref position);
        set => Volatile.Write(ref position, value);
    }

    public bool Read(Span<Vector2> frames, bool loop)
    {
        var (clip, place) = (rendering.Result, position);
        while (!frames.IsEmpty && Wrap(ref place, clip, loop))
        {
            var count = (int)Math.Min(frames.Length, clip.Frames.Length - place);
            clip.Frames.AsSpan((int)place, count).CopyTo(frames);
            frames = frames[count..];
            place += count;
        }
        frames.Clear();
        Position = place;
        return frames.IsEmpty;
    }

    public bool Skip(int frames, bool loop)
    {
        var place = position + frames;
        // A loop goes on whatever its length, so no frame needs to wait for a long one to be rendered.
        var goesOn = (loop && !IsReady) || Wrap(ref place, rendering.Result, loop);
        Position = place;
        return goesOn;
    }

    static bool Wrap(ref long place, Clip clip, bool loop)
    {
        if (place < clip.Frames.Length) return true;
        if (clip.Frames.Length == 0 || !(loop || clip.Loops)) return false;
        place %= clip.Frames.Length;
        return true;
    }
}
