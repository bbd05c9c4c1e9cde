namespace Vrex;

/// <summary>Keeps what is often needed for the next time.</summary>
public class PoolManager : StaticBehaviour, IPool
{
    readonly Dictionary<string, Reserve<Component>> poolDictionary = [];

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

    T? Get<T>(string type) where T : Component
    {
        if (poolDictionary.GetValueOrDefault(type)?.Take() is not T taken) return null;
        taken.Object.Active = true;
        return taken;
    }
}
