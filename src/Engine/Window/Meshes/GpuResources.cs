namespace Engine;

/// <summary>
/// Keeps the graphics device's copies of objects such as meshes. An object is loaded when first drawn, and unloaded
/// when it has not been drawn for a while.
/// </summary>
/// <typeparam name="TThing">Type of the objects.</typeparam>
/// <typeparam name="TThere">Type of the copies on the device.</typeparam>
sealed class GpuResources<TThing, TThere>(Func<TThing, TThere> load, Action<TThere> unload) where TThing : class
{
    readonly Dictionary<TThing, (TThere There, long Used)> things = [];
    long frame;

    internal int Count => things.Count;

    /// <summary>Returns the copy of an object, and loads it if needed.</summary>
    internal TThere this[TThing thing]
    {
        get
        {
            var there = things.TryGetValue(thing, out var known) ? known.There : load(thing);
            things[thing] = (there, frame);
            return there;
        }
    }

    /// <summary>Ends a frame and unloads what has not been drawn for some time.</summary>
    /// <param name="maxUnusedFrames">Number of frames for which unused copies are kept.</param>
    internal void UnloadUnused(int maxUnusedFrames)
    {
        foreach (var (thing, (there, used)) in things)
            if (frame - used > maxUnusedFrames && things.Remove(thing)) unload(there);
        frame++;
    }
}
