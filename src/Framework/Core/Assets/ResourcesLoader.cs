namespace Vrex;

/// <summary>Service that loads the game's own resources. Loaded resources are cached.</summary>
public class ResourcesLoader : StaticBehaviour, IResourcesLoader
{
    public override StaticType StaticType => StaticType.ResourcesLoader;

    public T? Load<T>(string resourcePath) where T : class => Engine.Resources.Load<T>(resourcePath);
}

/// <summary>Loads the game's own resources. Loaded resources are cached.</summary>
public interface IResourcesLoader : IStatic
{
    /// <summary>Returns the resource at this path, or null if it is missing.</summary>
    T? Load<T>(string resourcePath) where T : class;
}
