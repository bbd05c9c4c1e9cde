namespace Engine;

/// <summary>
/// Frees unused memory when the game is idle. New scenes and newly parsed pictures leave garbage that the collector and
/// native libraries would keep for long.
/// </summary>
static class MemoryTrimmer
{
    /// <summary>Pictures parsed before memory is freed, and frames without a new one that count as idle.</summary>
    const int ManyPictures = 40, FramesOfRest = 45;

    static int pictures, idleFrames;
    static string? scene;

    /// <summary>Counts a parsed picture. Can be called on any thread.</summary>
    internal static void CountPicture()
    {
        Interlocked.Increment(ref pictures);
        idleFrames = 0;
    }

    /// <summary>Frees memory if enough pictures or a new scene were loaded and the game is idle. Called after each frame.</summary>
    internal static void TrimWhenIdle()
    {
        if (scene != Scene.Name) (scene, pictures, idleFrames) = (Scene.Name, ManyPictures, 0);
        if (pictures < ManyPictures || ++idleFrames < FramesOfRest || InputState.IsPressed) return;
        pictures = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
    }
}
