using System.Diagnostics;

namespace Testing;

/// <summary>
/// Measures what a frame of the running scene costs, as one row of a table. Only the window's picture is left out, which the
/// graphics card draws. A game's busiest scene is measured by an explicit test in a class named <c>Benchmarks</c>.
/// </summary>
/// <param name="size">Of the window; that of an upright phone, if nothing is said.</param>
public sealed class Bench(Vector2? size = null) : IDisposable
{
    const float FrameTime = 1 / 60f;
    const int WarmUp = 60, Frames = 600;

    readonly GameWindow window = new(new WindowOptions { Size = size ?? new(1080, 1920), Hidden = true });

    /// <param name="play">What the player does before each frame.</param>
    /// <param name="warmUp">Frames that do not count. Code gets its full speed only when it has been busy for a second or two.</param>
    public void Measure(string name, Action? play = null, int warmUp = WarmUp)
    {
        for (var i = 0; i < warmUp; i++) Frame(play);
        window.Frame(FrameTime);
        // The window sweeps up after a start as soon as the screen is at rest. Here that would fall into some frame, for up to 40 ms.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        var (sum, longest) = (0.0, 0.0);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var time = Frame(play);
            (sum, longest) = (sum + time, Math.Max(longest, time));
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Write($"  {name,-41}{window.DrawCalls,11}{sum / Frames,12:0.00}{longest,9:0.0}{bytes / Frames,15}{Environment.WorkingSet >> 20,6}");
    }

    public void Dispose() => window.Dispose();

    static double Frame(Action? play)
    {
        play?.Invoke();
        var start = Stopwatch.GetTimestamp();
        Game.Frame(FrameTime);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>A test's own output is not shown, so those who want the table name a file for it.</summary>
    static void Write(string row)
    {
        if (Environment.GetEnvironmentVariable("BENCH_TABLE") is { } table) File.AppendAllLines(table, [row]);
        else Console.WriteLine(row);
    }
}
