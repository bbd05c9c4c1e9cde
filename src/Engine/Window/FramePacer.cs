namespace Engine;

/// <summary>Says when the next frame is due, and lets something else happen often while it waits.</summary>
sealed class FramePacer(int rate, TimeProvider time)
{
    const int UsualRate = 60;

    /// <summary>Showing a picture waits for the display too, where it can: that wait must have something left.</summary>
    const double OwnPart = 0.9;

    /// <summary>A quick click would be over before the next frame.</summary>
    const int LongestNap = 4;

    /// <summary>In milliseconds. The clock counts frames of this length in full.</summary>
    const int Doze = 50;

    /// <summary>Often enough for a progress bar to be seen moving.</summary>
    static readonly TimeSpan longestUnseen = TimeSpan.FromSeconds(0.1);

    readonly TimeSpan length = TimeSpan.FromSeconds(OwnPart / (rate > 0 ? rate : UsualRate));
    long last = time.GetTimestamp();
    long shown;
    bool isHurried;

    /// <summary>Whether the frame that is due is a hurried one, and comes too soon after the last picture to need its own.</summary>
    internal bool SkipsDrawing { get; private set; }

    /// <summary>The next frame is due at once.</summary>
    internal void SkipFramePacing() => isHurried = true;

    /// <param name="dozes">Nobody looks, so that few frames will do.</param>
    /// <returns>The seconds since the frame before.</returns>
    internal float Wait(Action meanwhile, bool dozes)
    {
        if (!SkipsDrawing) shown = time.GetTimestamp();
        if (dozes) Thread.Sleep(Doze);
        for (var left = Left; left > TimeSpan.Zero && !isHurried; left = Left)
        {
            meanwhile();
            Thread.Sleep(Math.Clamp((int)left.TotalMilliseconds, 1, LongestNap));
        }
        meanwhile();
        SkipsDrawing = isHurried && time.GetElapsedTime(shown) < longestUnseen;
        isHurried = false;
        var passed = time.GetElapsedTime(last);
        last = time.GetTimestamp();
        return (float)passed.TotalSeconds;
    }

    TimeSpan Left => length - time.GetElapsedTime(last);
}
