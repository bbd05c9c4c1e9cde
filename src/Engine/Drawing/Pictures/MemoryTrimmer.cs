namespace Engine;

/// <summary>
/// A new scene, and reading pictures that are not yet in the cache, leave garbage that the collector would keep for long, and
/// the native libraries keep the room that they took for it. Both are given back when the screen has come to rest.
/// </summary>
static class MemoryTrimmer
{
    const int ManyPictures = 40, FramesOfRest = 45;

    static int pictures, rest;
    static string? scene;

    /// <summary>On any thread.</summary>
    internal static void CountPicture()
    {
        Interlocked.Increment(ref pictures);
        rest = 0;
    }

    /// <summary>After each frame.</summary>
    internal static void TrimWhenIdle()
    {
        if (scene != Scene.Name) (scene, pictures, rest) = (Scene.Name, ManyPictures, 0);
        if (pictures < ManyPictures || ++rest < FramesOfRest || InputState.IsPressed) return;
        pictures = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
    }
}
