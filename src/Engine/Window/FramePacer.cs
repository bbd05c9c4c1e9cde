namespace Engine;

/// <summary>Limits the frame rate: waits until the next frame is due, and lets other work run meanwhile. Works with and without vsync.</summary>
/// <param name="rate">Frames a second, or 0 if unknown.</param>
sealed class FramePacer(int rate, TimeProvider time)
{
    const int UsualRate = 60;

    /// <summary>Share of a frame's time that the pacer waits. The rest is left for the display, which may wait for its refresh, too.</summary>
    const double OwnPart = 0.9;

    /// <summary>Longest pause in milliseconds between two calls of other work. A quick click could be missed in a longer one.</summary>
    const int MaxSleep = 4;

    /// <summary>Extra wait in milliseconds for each frame while nobody sees the window. The game's clock still counts such frames in full.</summary>
    const int HiddenDelay = 50;

    /// <summary>Longest time without drawing while frames start without waiting. A progress bar still seems to move.</summary>
    static readonly TimeSpan longestUnseen = TimeSpan.FromSeconds(0.1);

    readonly TimeSpan length = TimeSpan.FromSeconds(OwnPart / (rate > 0 ? rate : UsualRate));
    long last = time.GetTimestamp();
    long shown;
    bool skipsWait;

    /// <summary>Whether the current frame needn't be drawn: frames start without waiting, and one was drawn only a moment ago.</summary>
    internal bool SkipsDrawing { get; private set; }

    /// <summary>Makes the next frame start without waiting.</summary>
    internal void SkipFramePacing() => skipsWait = true;

    /// <summary>Waits for the next frame.</summary>
    /// <param name="meanwhile">Work that is repeated during the wait.</param>
    /// <param name="dozes">Whether few frames are enough, because nobody sees the window.</param>
    /// <returns>Seconds since the last frame.</returns>
    internal float Wait(Action meanwhile, bool dozes)
    {
        if (!SkipsDrawing) shown = time.GetTimestamp();
        if (dozes) Thread.Sleep(HiddenDelay);
        for (var left = Left; left > TimeSpan.Zero && !skipsWait; left = Left)
        {
            meanwhile();
            Thread.Sleep(Math.Clamp((int)left.TotalMilliseconds, 1, MaxSleep));
        }
        meanwhile();
        SkipsDrawing = skipsWait && time.GetElapsedTime(shown) < longestUnseen;
        skipsWait = false;
        var passed = time.GetElapsedTime(last);
        last = time.GetTimestamp();
        return (float)passed.TotalSeconds;
    }

    TimeSpan Left => length - time.GetElapsedTime(last);
}
