using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Synth;

namespace Engine;

/// <summary>Mixes all playing sounds of the game. It doesn't play them itself: an <see cref="ISoundOutput"/> reads the result, on any thread.</summary>
public sealed class Mixer
{
    /// <summary>Stereo samples per second.</summary>
    public const int Rate = SoundMath.SampleRate;

    /// <summary>Number of stereo samples that are mixed at once. Changed settings take effect at the start of the next block.</summary>
    const int Block = 256;

    /// <summary>
    /// Gain of the mix and its highest peak, in decibels. Sounds and music each reach up to -6 dBFS. With this
    /// gain, a sound over music still stays below that, and the limiter only acts when many sounds come together.
    /// </summary>
    const double Level = -6, Ceiling = -1;

    static readonly float levelGain = SoundMath.Gain(Level);

    readonly ConcurrentQueue<SoundVoice> begun = [];
    readonly Dictionary<string, SoundGroup> groups;

    /// <summary>Parent of the master group, so that muting leaves the volumes that the player chose.</summary>
    readonly SoundGroup output = new();

    /// <summary>Held while time passes for the voices. A sound device that comes back may read at the moment in which the game still skips.</summary>
    readonly Lock passing = new();

    // The following fields are only used under this lock.
    readonly List<SoundVoice> voices = [];
    readonly Vector2[] mix = new Vector2[Block];
    readonly Limiter limiter = new(Ceiling);
    int read = Block;

    public Mixer()
    {
        Master = new(output);
        groups = new() { ["master"] = Master };
    }

    /// <summary>The group that contains all other groups. Its volume affects everything.</summary>
    public SoundGroup Master { get; }

    /// <summary>Whether the mix is silent. Changes gradually, so that a device can open and close without a click.</summary>
    public bool IsMuted { set => output.Decibels = value ? float.NegativeInfinity : 0; }

    /// <summary>Returns the group with this name, and creates it on the first call.</summary>
    public SoundGroup Group(string name) =>
        groups.TryGetValue(name, out var group) ? group : groups[name] = new SoundGroup(Master);

    public void Play(SoundVoice voice) => begun.Enqueue(voice);

    /// <summary>Fills the span with the next samples, alternating between left and right.</summary>
    public void Read(Span<float> samples)
    {
        lock (passing)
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
    }

    /// <summary>Lets time pass without mixing, so that sounds end even if nobody listens.</summary>
    public void Skip(float seconds)
    {
        var frames = SoundMath.Frames(seconds);
        lock (passing)
        {
            LetIn();
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Skip(frames)) voices.RemoveAt(i);
        }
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

    /// <summary>Takes over the voices that were started since the last block. Of equal sounds that start together, only the loudest is played.</summary>
    void LetIn()
    {
        while (begun.TryDequeue(out var voice))
        {
            foreach (var other in voices) voice.MergeWith(other);
            voices.Add(voice);
        }
    }
}

/// <summary>A sound device that plays what the mixer produces. It reads from the mixer on a thread of its own.</summary>
public interface ISoundOutput
{
    /// <summary>Whether the device plays at the moment.</summary>
    bool IsPlaying { get; }

    /// <summary>Starts playing, or does so as soon as the machine has a sound device.</summary>
    void Start(Mixer mixer);

    /// <summary>Fades out and releases the device until the next start. Doesn't wait for that, so that the game goes on.</summary>
    void Stop();
}
