namespace Engine;

/// <summary>Limits the frame rate: waits until the next frame is due, and lets other work run meanwhile. Works with and without vsync.</summary>
/// <param name="rate">Frames a second, or 0 if unknown.</param>
sealed class FramePacer(int rate, TimeProvider time)
{
    const int UsualRate = 60;

    /// <summary>Share of a frame's time that the pacer waits. The rest is left for the display, which may wait for its refresh, too.</summary>
    const double OwnPart = 0.9;

    /// <summary>Number of times that other work is called during a wait. With fewer, a quick click could be missed.</summary>
    const int CallsPerWait = 4;

    /// <summary>Longest time without drawing while frames start without waiting. A progress bar still seems to move.</summary>
    static readonly TimeSpan longestUnseen = TimeSpan.FromSeconds(0.1);

    long last = time.GetTimestamp();
    long shown;
    bool skipsWait;

    /// <summary>Whether the current frame needn't be drawn: frames start without waiting, and one was drawn only a moment ago.</summary>
    internal bool SkipsDrawing { get; private set; }

    /// <summary>Makes the next frame start without waiting.</summary>
    internal void SkipFramePacing() => skipsWait = true;

    /// <summary>Waits for the next frame.</summary>
    /// <param name="meanwhile">Work that is repeated during the wait.</param>
    /// <param name="maxRate">Frames a second that are enough at the moment.</param>
    /// <returns>Seconds since the last frame.</returns>
    internal float Wait(Action meanwhile, int maxRate)
    {
        if (!SkipsDrawing) shown = time.GetTimestamp();
        var length = 1000 * OwnPart / Math.Min(rate > 0 ? rate : UsualRate, maxRate);
        while (!skipsWait && length - time.GetElapsedTime(last).TotalMilliseconds is var left and > 0)
        {
            meanwhile();
            Thread.Sleep((int)Math.Max(Math.Min(left, length / CallsPerWait), 1));
        }
        meanwhile();
        SkipsDrawing = skipsWait && time.GetElapsedTime(shown) < longestUnseen;
        skipsWait = false;
        var passed = time.GetElapsedTime(last);
        last = time.GetTimestamp();
        return (float)passed.TotalSeconds;
    }
}
