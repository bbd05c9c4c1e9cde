using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How the C library of Linux deals with the memory of the libraries that paint and draw.</summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3, MostArenas = -8;

    /// <summary>Otherwise each thread that ever painted keeps a heap of its own, and the room of each large picture stays taken.</summary>
    internal static void Spare()
    {
        Set(MostArenas, 2);
        Set(MapThreshold, 256 << 10);
    }

    /// <summary>Drawing meshes in software takes and frees megabytes in each frame; giving them back to the system costs a third of it.</summary>
    internal static void Keep()
    {
        Set(TrimThreshold, int.MaxValue);
        Set(TopPad, 64 << 20);
        Set(MapThreshold, 32 << 20);
    }

    static void Set(int option, int value)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetOption(option, value); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { } // another C library
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
