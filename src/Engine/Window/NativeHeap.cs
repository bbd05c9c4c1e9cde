using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Settings of the C library's memory allocator on Linux, which the native graphics libraries use. Does nothing on other systems.</summary>
static partial class NativeHeap
{
    /// <summary>Number of the allocator's option for the free memory that it keeps instead of returning it to the system.</summary>
    const int TrimThreshold = -1;

    /// <summary>Number of the allocator's option for the size from which a block gets its own memory pages.</summary>
    const int MapThreshold = -3;

    /// <summary>Number of the allocator's option for the maximum number of heaps.</summary>
    const int MostArenas = -8;

    /// <summary>
    /// Limits the memory that the allocator keeps. Otherwise each thread that ever painted would keep a heap of its
    /// own, and freed pictures would still take up room.
    /// </summary>
    internal static void LimitMemory()
    {
        Set(MostArenas, 2);
        Set(MapThreshold, 256 << 10);
    }

    /// <summary>
    /// Makes the allocator keep freed memory instead of returning it to the system. Drawing meshes without a graphics
    /// card frees megabytes in each frame, and returning them takes a third of its time. Large pictures are still
    /// returned.
    /// </summary>
    internal static void KeepFreedMemory()
    {
        Set(TrimThreshold, int.MaxValue);
        Set(MapThreshold, 1 << 20);
    }

    /// <summary>Returns all free memory to the system now.</summary>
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
