namespace Engine;

/// <summary>Limits the frame rate: waits until the next frame is due, and lets other work run meanwhile. Works with and without vsync.</summary>
/// <param name="rate">Refreshes a second of the screen. 0 or 1 if the system does not know it.</param>
sealed class FramePacer(int rate, TimeProvider time)
{
    const int UsualRate = 60;

    /// <summary>
    /// Time between two frames as a share of the time between two refreshes. It is below 1 because frames must never come more slowly than
    /// the screen shows them, and because the rate is only known as a whole number. With vsync, the screen makes the game wait for the rest.
    /// </summary>
    const double RefreshShare = 0.96;

    /// <summary>Number of times that other work is called during a wait. With fewer, a quick click could be missed.</summary>
    const int CallsPerWait = 4;

    /// <summary>Longest time without drawing while frames start without waiting, in milliseconds. A progress bar still seems to move.</summary>
    const double LongestUnseen = 100;

    readonly long start = time.GetTimestamp();

    /// <summary>Values of <see cref="Now"/> when the current frame was due, when it began, and when a frame was last drawn.</summary>
    double due, begun, shown;
    bool skipsWait;

    /// <summary>Refreshes a second of the screen that shows the window.</summary>
    internal int Rate { private get; set; } = rate;

    /// <summary>Whether the current frame needn't be drawn: frames start without waiting, and one was drawn only a moment ago.</summary>
    internal bool SkipsDrawing { get; private set; }

    /// <summary>Milliseconds since the pacer was created.</summary>
    double Now => time.GetElapsedTime(start).TotalMilliseconds;

    /// <summary>Makes the next frame start without waiting. It needn't be drawn.</summary>
    internal void SkipFramePacing() => skipsWait = true;

    /// <summary>Makes the next frame start without waiting, and be drawn.</summary>
    internal void StartNextFrame() => due = 0;

    /// <summary>Waits for the next frame.</summary>
    /// <param name="meanwhile">Work that is repeated during the wait.</param>
    /// <param name="maxRate">Frames a second that are enough at the moment.</param>
    /// <returns>Seconds since the last frame.</returns>
    internal float Wait(Action meanwhile, int maxRate)
    {
        if (!SkipsDrawing) shown = Now;
        var length = 1000 * RefreshShare / Math.Min(Rate > 1 ? Rate : UsualRate, maxRate);
        // A sleep always ends a little late. The next frame is nevertheless due as if the last one had been in time. Otherwise, a fast screen
        // would lack pictures.
        due = skipsWait ? Now : Math.Max(due + length, Now);
        while (due - Now is var left and > 0)
        {
            meanwhile();
            Thread.Sleep((int)Math.Max(Math.Min(left, length / CallsPerWait), 1));
        }
        meanwhile();
        SkipsDrawing = skipsWait && Now - shown < LongestUnseen;
        skipsWait = false;
        var previous = begun;
        begun = Now;
        return (float)((begun - previous) / 1000);
    }
}
