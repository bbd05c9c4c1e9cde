using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>Reads a sound of fixed length. The sound may still be rendered in the background.</summary>
/// <param name="render">Renders the sound. Only called if the sound is played to a listener.</param>
/// <param name="length">Returns the length in stereo samples, used if nobody listens.</param>
/// <param name="loops">Whether the sound always repeats, even if the reader doesn't ask for it.</param>
/// <param name="rate">Stereo samples per second.</param>
sealed class ClipStream(Func<Task<SoundBuffer>> render, Func<int> length, bool loops = false, int rate = Mixer.Rate) : ISoundStream
{
    long position;

    public int Rate => rate;
    public bool IsReady => Rendering.IsCompleted;
    public bool CanSeek => true;
    public bool Loops => loops;

    public long Position
    {
        get => Volatile.Read(ref position);
        set => Volatile.Write(ref position, value);
    }

    /// <summary>The rendered sound, or the task that still renders it.</summary>
    Task<SoundBuffer> Rendering => field ??= render();

    public bool Read(Span<Vector2> frames, bool loop)
    {
        var soundBuffer = Rendering.Result;
        var place = position;
        while (!frames.IsEmpty && Wrap(ref place, soundBuffer.Frames.Length, loop))
        {
            var count = (int)Math.Min(frames.Length, soundBuffer.Frames.Length - place);
            soundBuffer.Frames.AsSpan((int)place, count).CopyTo(frames);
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
        var goesOn = Wrap(ref place, length(), loop);
        Position = place;
        return goesOn;
    }

    /// <summary>Moves a position beyond the end back to the start if the sound repeats. Returns false if the sound is over.</summary>
    bool Wrap(ref long place, int end, bool loop)
    {
        if (place < end) return true;
        if (end == 0 || !(loop || loops)) return false;
        place %= end;
        return true;
    }
}
