namespace Vrex;

/// <summary>Object pool: keeps objects for reuse, oldest first.</summary>
sealed class ObjectPool<T> where T : class
{
    readonly Queue<T> waiting = [];

    public int Count => waiting.Count;
    public IEnumerable<T> Waiting => waiting.Where(thing => thing.IsAlive());

    /// <summary>Adds an object, unless it is in the pool already.</summary>
    public void Put(T thing)
    {
        if (!waiting.Contains(thing)) waiting.Enqueue(thing);
    }

    /// <summary>Returns the object that has waited longest, or null. Skips objects destroyed in the meantime, for example with their scene.</summary>
    public T? Take()
    {
        while (waiting.TryDequeue(out var thing))
            if (thing.IsAlive()) return thing;
        return null;
    }
}
