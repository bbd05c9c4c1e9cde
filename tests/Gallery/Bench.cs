using System.Diagnostics;

namespace Gallery;

/// <summary>Measures what a frame of each scene costs. Only the window's picture is left out, which the graphics card draws.</summary>
static class Bench
{
    const float FrameTime = 1 / 60f;
    const int WarmUp = 60, Frames = 600;

    public static void Run()
    {
        using var window = new GameWindow("Gallery", new() { Size = new(1080, 1920), Hidden = true });
        Console.WriteLine("scene         draw calls   ms a frame   longest   bytes a frame");
        foreach (var scene in Exhibition.Scenes)
        {
            Exhibition.Show(scene);
            for (var i = 0; i < WarmUp; i++) Game.Frame(FrameTime);
            window.Frame(FrameTime);
            Console.WriteLine($"{scene,-12}{window.DrawCalls,12}{Measure()}");
        }
    }

    static string Measure()
    {
        var longest = TimeSpan.Zero;
        var bytes = GC.GetTotalAllocatedBytes(precise: true);
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++)
        {
            var before = watch.Elapsed;
            Game.Frame(FrameTime);
            if (watch.Elapsed - before > longest) longest = watch.Elapsed - before;
        }
        var average = watch.Elapsed / Frames;
        bytes = GC.GetTotalAllocatedBytes(precise: true) - bytes;
        return $"{average.TotalMilliseconds,13:0.00}{longest.TotalMilliseconds,10:0.00}{bytes / Frames,16}";
    }
}
