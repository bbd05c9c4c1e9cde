using System.Numerics;

namespace Engine;

/// <summary>What one voice reads of its clip, frame after frame.</summary>
interface ISoundStream
{
    /// <summary>Frames a second.</summary>
    int Rate { get; }

    /// <summary>False while the next frames are still being made.</summary>
    bool IsReady { get; }

    /// <summary>Music can only go on.</summary>
    bool CanSeek { get; }

    /// <summary>The next frame to be read.</summary>
    long Position { get; set; }

    /// <summary>Reads the next frames, and silence after the last. False once it is over.</summary>
    bool Read(Span<Vector2> frames, bool loop);

    /// <summary>Goes on as if so many frames had been read, at hardly any cost. False once it is over.</summary>
    bool Skip(int frames, bool loop);
}
