namespace Vrex;

/// <summary>Hands out built-in resources. The store behind it keeps what it has loaded.</summary>
public class ResourcesLoader : StaticBehaviour, IResourcesLoader
{
    public override StaticType StaticType => StaticType.ResourcesLoader;

    public T? Load<T>(string resourcePath) where T : class => Engine.Resources.Load<T>(resourcePath);
}

/// <summary>Loads things from the built-in resources, each once.</summary>
public interface IResourcesLoader : IStatic
{
    T? Load<T>(string resourcePath) where T : class;
}
