using System.Numerics;

namespace Engine;

/// <summary>The samples of a clip as one voice reads them. A frame is a stereo sample: the values for left and right at one moment.</summary>
interface ISoundStream
{
    /// <summary>Stereo samples per second.</summary>
    int Rate { get; }

    /// <summary>Whether the next samples can be read without waiting for their rendering.</summary>
    bool IsReady { get; }

    /// <summary>Whether the position can be changed. Not possible for music, which is generated while it plays.</summary>
    bool CanSeek { get; }

    /// <summary>Whether the sound always repeats, even if the reader doesn't ask for it.</summary>
    bool Loops { get; }

    /// <summary>Index of the next stereo sample to be read.</summary>
    long Position { get; set; }

    /// <summary>Reads the next samples, followed by silence after the end. Returns false once the sound is over.</summary>
    bool Read(Span<Vector2> frames, bool loop);

    /// <summary>Moves on as if samples had been read, without rendering them. Returns false once the sound is over.</summary>
    bool Skip(int frames, bool loop);
}
