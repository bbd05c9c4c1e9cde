namespace Vrex;

/// <summary>Keeps what is often needed for the next time.</summary>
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

    /// <summary>What waits in a pool, the next one first.</summary>
    public List<Component> GetList(string type) => [.. poolDictionary.GetValueOrDefault(type)?.Waiting ?? []];

    /// <summary>Nothing from an empty pool.</summary>
    public T? Get<T>(string type) where T : Component
    {
        if (poolDictionary.GetValueOrDefault(type)?.Take() is not T taken) return null;
        taken.Object.Active = true;
        return taken;
    }
}

/// <summary>Named pools of switched-off objects that are used again instead of made anew.</summary>
public interface IPool : IStatic
{
    /// <summary>The one that was put in first, switched on again, or a new copy of the template.</summary>
    T? Get<T>(string type, Template prefab) where T : Component;

    /// <param name="prefab">The path of the template.</param>
    T? Get<T>(string type, string prefab) where T : Component;

    void PutIntoPool<T>(string type, T obj) where T : Component;
}
