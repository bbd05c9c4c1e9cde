namespace Engine;

/// <summary>Things as the graphics device knows them. Each goes there when it is first drawn, and leaves when it no longer is.</summary>
sealed class GpuResources<TThing, TThere>(Func<TThing, TThere> load, Action<TThere> unload) where TThing : class
{
    readonly Dictionary<TThing, (TThere There, long Used)> things = [];
    long frame;

    internal int Count => things.Count;

    internal TThere this[TThing thing]
    {
        get
        {
            var there = things.TryGetValue(thing, out var known) ? known.There : load(thing);
            things[thing] = (there, frame);
            return there;
        }
    }

    /// <summary>Ends a frame. What was not drawn in so many before it is let go.</summary>
    internal void UnloadUnused(int patience)
    {
        foreach (var (thing, (there, used)) in things)
            if (frame - used > patience && things.Remove(thing)) unload(there);
        frame++;
    }
}
