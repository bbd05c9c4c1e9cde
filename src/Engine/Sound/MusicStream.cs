using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>Plays generated music. A background task renders it in advance, so that neither the sound device nor a frame has to wait.</summary>
sealed class MusicStream(SoundClip piece, Func<MusicSynthesizer> begin) : ISoundStream, IThreadPoolWorkItem
{
    /// <summary>Size of the buffer in stereo samples, about one and a half seconds.</summary>
    const int Ahead = 1 << 16;

    /// <summary>Number of stereo samples that are rendered at once.</summary>
    const int Portion = 1 << 12;

    /// <summary>Ring buffer that the background task fills and the voice reads.</summary>
    readonly Vector2[] ring = new Vector2[Ahead];

    MusicSynthesizer? musicSynthesizer;
    long written, position;
    int working;

    public bool IsReady
    {
        get
        {
            PlayAhead();
            return Volatile.Read(ref written) - position >= Portion;
        }
    }

    public int Rate => Mixer.Rate;
    public bool CanSeek => false;
    public bool Loops => true;

    public long Position
    {
        get => Volatile.Read(ref position);
        set => throw new NotSupportedException();
    }

    public bool Read(Span<Vector2> frames, bool loop)
    {
        var start = (int)(position % Ahead);
        var first = Math.Min(frames.Length, Ahead - start);
        ring.AsSpan(start, first).CopyTo(frames);
        ring.AsSpan(0, frames.Length - first).CopyTo(frames[first..]);
        Volatile.Write(ref position, position + frames.Length);
        return true;
    }

    /// <summary>Does nothing: music that nobody hears waits. Otherwise, all that was skipped would have to be rendered before it goes on.</summary>
    public bool Skip(int frames, bool loop) => true;

    /// <summary>Starts the background task if half of the buffer has been played.</summary>
    void PlayAhead()
    {
        if (written - position <= Ahead / 2 && Interlocked.Exchange(ref working, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            musicSynthesizer ??= begin();
            while (written - Position <= Ahead - Portion)
            {
                musicSynthesizer.Read(ring.AsSpan((int)(written % Ahead), Portion));
                Volatile.Write(ref written, written + Portion);
            }
            Volatile.Write(ref working, 0);
        }
        catch (Exception error)
        {
            // The music stays silent after an error, since the task is never marked as finished.
            Log.Error(error, piece);
        }
    }
}

/// <summary>A piece of music generated from a recipe. It plays until it is stopped.</summary>
sealed class MusicPiece(string name, MusicRecipe recipe, InstrumentBank instrumentBank) : SoundClip(name)
{
    internal override ISoundStream Open() => new MusicStream(this, () => new MusicSynthesizer(recipe, instrumentBank));
}
