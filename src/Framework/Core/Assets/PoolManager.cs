namespace Vrex;

/// <summary>Service that keeps unused objects for reuse, in one pool for each name.</summary>
public class PoolManager : StaticBehaviour, IPool
{
    readonly Dictionary<string, ObjectPool<Component>> poolDictionary = [];

    public override StaticType StaticType => StaticType.Pool;

    public T? Get<T>(string type, Template prefab) where T : Component => Get<T>(type) ?? prefab.Create().Get<T>();

    public T? Get<T>(string type, string prefab) where T : Component =>
        Get<T>(type) ?? Resources.Load<Template>(prefab)?.Create().Get<T>();

    public void PutIntoPool<T>(string type, T obj) where T : Component
    {
        obj.Transform.SetParent(null);
        obj.Object.Active = false;
        if (!poolDictionary.TryGetValue(type, out var pool)) pool = poolDictionary[type] = new();
        pool.Put(obj);
    }

    /// <summary>Returns the objects waiting in a pool, oldest first.</summary>
    public List<Component> GetList(string type) => [.. poolDictionary.GetValueOrDefault(type)?.Waiting ?? []];

    /// <summary>Takes the oldest object from a pool and enables it. Returns null if the pool is empty.</summary>
    public T? Get<T>(string type) where T : Component
    {
        if (poolDictionary.GetValueOrDefault(type)?.Take() is not T taken) return null;
        taken.Object.Active = true;
        return taken;
    }
}

/// <summary>Object pools. Disabled objects in them are reused instead of created anew.</summary>
public interface IPool : IStatic
{
    /// <summary>Takes an object from a pool and enables it. If the pool is empty, creates one from the template.</summary>
    /// <param name="type">Name of the pool.</param>
    /// <param name="prefab">Template of a new object.</param>
    T? Get<T>(string type, Template prefab) where T : Component;

    /// <summary>Takes an object from a pool and enables it. If the pool is empty, creates one from the template.</summary>
    /// <param name="type">Name of the pool.</param>
    /// <param name="prefab">Path of the template of a new object.</param>
    T? Get<T>(string type, string prefab) where T : Component;

    /// <summary>Disables an object and puts it into a pool.</summary>
    /// <param name="type">Name of the pool.</param>
    /// <param name="obj">The object to keep.</param>
    void PutIntoPool<T>(string type, T obj) where T : Component;
}
