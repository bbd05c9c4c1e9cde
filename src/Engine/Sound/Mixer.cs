using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Synth;

namespace Engine;

/// <summary>
/// Plays all sounds of the game at once. It knows no device: whoever wants to hear it reads from it, on whatever thread.
/// </summary>
public sealed class Mixer
{
    /// <summary>Frames a second.</summary>
    public const int Rate = SoundMath.SampleRate;

    /// <summary>Settings take effect once in so many frames.</summary>
    const int Block = 256;

    /// <summary>
    /// Decibels. Sounds and music each reach up to -6 dBFS; so much lower, a sound over the music still does not pass that,
    /// and the limiter has work only when many come together.
    /// </summary>
    const double Level = -6, Ceiling = -1;

    static readonly float levelGain = SoundMath.Gain(Level);

    readonly ConcurrentQueue<SoundVoice> begun = [];
    readonly Dictionary<string, SoundGroup> groups;

    // Only the reader touches these.
    readonly List<SoundVoice> voices = [];
    readonly Vector2[] mix = new Vector2[Block];
    readonly Limiter limiter = new(Ceiling);
    int read = Block;

    public Mixer() => groups = new() { ["master"] = Master };

    /// <summary>Every other group is part of this one.</summary>
    public SoundGroup Master { get; } = new();

    /// <summary>The group of that name, which begins to exist when it is first asked for.</summary>
    public SoundGroup Group(string name) =>
        groups.TryGetValue(name, out var group) ? group : groups[name] = new SoundGroup(Master);

    public void Play(SoundVoice voice) => begun.Enqueue(voice);

    /// <summary>Fills the span with what is heard next, left and right in turn.</summary>
    public void Read(Span<float> samples)
    {
        for (var frames = MemoryMarshal.Cast<float, Vector2>(samples); !frames.IsEmpty;)
        {
            if (read == Block) Mix();
            var count = Math.Min(Block - read, frames.Length);
            mix.AsSpan(read, count).CopyTo(frames);
            frames = frames[count..];
            read += count;
        }
    }

    /// <summary>Lets time pass where nobody reads, so that sounds end there too.</summary>
    public void Skip(float seconds)
    {
        LetIn();
        var frames = SoundMath.Frames(seconds);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].Skip(frames)) voices.RemoveAt(i);
    }

    void Mix()
    {
        LetIn();
        Array.Clear(mix);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].AddTo(mix)) voices.RemoveAt(i);
        foreach (ref var frame in mix.AsSpan()) frame *= levelGain;
        limiter.Apply(mix);
        read = 0;
    }

    void LetIn()
    {
        while (begun.TryDequeue(out var voice)) voices.Add(voice);
    }
}

/// <summary>Makes the mixer heard: it reads from it as fast as the sound is played, on a thread of its own.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>False if this machine has nothing to play sound with.</summary>
    bool Start(Mixer mixer);
}
