using System.Diagnostics;

namespace Testing;

/// <summary>
/// Measures how long a frame of the running scene takes, and writes one row of a table. Only the column "first visit" includes
/// drawing. Each game has an explicit test in a class named <c>Benchmarks</c> that measures its busiest scene.
/// </summary>
/// <param name="size">Size of the window in pixels; null for that of an upright phone.</param>
public sealed class Bench(Vector2? size = null) : IDisposable
{
    const float FrameTime = 1 / 60f;
    const int WarmUp = 60, Frames = 600, VisitFrames = 60;

    readonly GameWindow window = new(new WindowOptions { Size = size ?? new(1080, 1920), Hidden = true });

    /// <summary>Draws the scene for a second. The first visit in <see cref="Measure"/> then contains only what is new since.</summary>
    public void Show() => Visit(null);

    /// <summary>Measures 600 frames, and adds the row to the file named by the environment variable BENCH_TABLE.</summary>
    /// <param name="name">Name of the scene in the table.</param>
    /// <param name="play">What the player does before each frame, or null.</param>
    /// <param name="warmUp">Number of frames to run before measuring. Code reaches its full speed only after a second or two.</param>
    public void Measure(string name, Action? play = null, int warmUp = WarmUp)
    {
        for (var i = 0; i < warmUp; i++) Frame(play);
        var visit = Visit(play);
        // The game frees memory when the screen is at rest, which takes up to 40 ms. Doing it now keeps it out of the measured frames.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        var (sum, longest) = (0.0, 0.0);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var time = Frame(play);
            (sum, longest) = (sum + time, Math.Max(longest, time));
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Write($"  {name,-41}{window.DrawCalls,11}{sum / Frames,12:0.00}{longest,9:0.0}{visit,13:0}{bytes / Frames,15}{Environment.WorkingSet >> 20,6}");
    }

    public void Dispose() => window.Dispose();

    /// <summary>Draws the first frames of a scene, for which pictures are painted and sent to the graphics device. Returns the milliseconds of the longest one.</summary>
    double Visit(Action? play)
    {
        var longest = 0.0;
        for (var i = 0; i < VisitFrames; i++) longest = Math.Max(longest, Time(play, window.Frame));
        return longest;
    }

    static double Frame(Action? play) => Time(play, Game.Frame);

    /// <summary>Runs one frame and returns the milliseconds it took.</summary>
    static double Time(Action? play, Action<float> run)
    {
        play?.Invoke();
        var start = Stopwatch.GetTimestamp();
        run(FrameTime);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Appends a row to the table. Without BENCH_TABLE it goes to the console, which the test runner doesn't show.</summary>
    static void Write(string row)
    {
        if (Environment.GetEnvironmentVariable("BENCH_TABLE") is { } table) File.AppendAllLines(table, [row]);
        else Console.WriteLine(row);
    }
}
