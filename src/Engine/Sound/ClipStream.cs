using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>Reads a finished sound, which may still be in the making when it is asked for.</summary>
/// <param name="render">Called only for a listener.</param>
/// <param name="length">In frames, for when nobody listens.</param>
/// <param name="loops">It is made to go on.</param>
sealed class ClipStream(Func<Task<SoundBuffer>> render, Func<int> length, bool loops = false, int rate = Mixer.Rate) : ISoundStream
{
    long position;

    public int Rate => rate;
    public bool IsReady => Rendering.IsCompleted;
    public bool CanSeek => true;

    public long Position
    {
        get => Volatile.Read(ref position);
        set => Volatile.Write(ref position, value);
    }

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

    bool Wrap(ref long place, int end, bool loop)
    {
        if (place < end) return true;
        if (end == 0 || !(loop || loops)) return false;
        place %= end;
        return true;
    }
}
