namespace Vrex;

/// <summary>Named pools of switched-off objects that are used again instead of made anew.</summary>
public interface IPool : IStatic
{
    /// <summary>The one that was put in first, switched on again, or a new copy of the template.</summary>
    T? Get<T>(string type, Template prefab) where T : Component;

    /// <param name="prefab">The path of the template.</param>
    T? Get<T>(string type, string prefab) where T : Component;

    void PutIntoPool<T>(string type, T obj) where T : Component;
}
