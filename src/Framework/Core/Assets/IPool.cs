namespace Vrex;

/// <summary>Named pools of switched-off objects that are used again instead of made anew.</summary>
public interface IPool : IStatic
{
    T? Get<T>(string type, T prefab) where T : Component;
    T? Get<T>(string type, string prefab) where T : Component;
    void PutIntoPool<T>(string type, T obj) where T : Component;
}
