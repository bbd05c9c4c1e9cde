namespace Vrex;

/// <summary>Things that wait to be used again; the one that has waited longest comes first.</summary>
sealed class ObjectPool<T> where T : class
{
    readonly Queue<T> waiting = [];

    public int Count => waiting.Count;
    public IEnumerable<T> Waiting => waiting.Where(thing => thing.IsAlive());

    /// <summary>To hand the same thing back twice does not make two of it.</summary>
    public void Put(T thing)
    {
        if (!waiting.Contains(thing)) waiting.Enqueue(thing);
    }

    /// <summary>What has died meanwhile, for instance with its scene, is never given out.</summary>
    public T? Take()
    {
        while (waiting.TryDequeue(out var thing))
            if (thing.IsAlive()) return thing;
        return null;
    }
}
