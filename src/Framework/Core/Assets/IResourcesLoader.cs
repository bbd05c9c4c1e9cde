namespace Vrex;

/// <summary>Loads things from the built-in resources, each once.</summary>
public interface IResourcesLoader : IStatic
{
    T? Load<T>(string resourcePath) where T : class;
}
