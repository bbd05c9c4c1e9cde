using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How the C library of Linux deals with the memory of the libraries that paint and draw.</summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>Otherwise each thread that ever painted keeps a heap of its own, and the room of each large picture stays taken.</summary>
    internal static void LimitMemory()
    {
        Set(MostArenas, 2);
        Set(MapThreshold, 256 << 10);
    }

    /// <summary>
    /// Drawing meshes in software takes and frees megabytes in each frame, piece by piece; giving them back to the system costs
    /// a third of it. Whole pictures still go back: the holes that they would leave take as much again.
    /// </summary>
    internal static void KeepFreedMemory()
    {
        Set(TrimThreshold, int.MaxValue);
        Set(MapThreshold, 1 << 20);
    }

    /// <summary>Gives back now what lies free, whatever was said above.</summary>
    internal static void Trim() => Try(static () => TrimAll(0));

    static void Set(int option, int value) => Try(() => SetOption(option, value));

    static void Try(Func<int> call)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { call(); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { } // another C library
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int TrimAll(nint keep);
}
