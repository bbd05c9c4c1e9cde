namespace Vrex;

/// <summary>Opens downloadable asset packages and hands out what they hold.</summary>
public interface IAssetBundlesLoader : IStatic
{
    void LoadScene(AssetBundleType type, string scene);
    void LoadSceneFullPath(AssetBundleType type, string scene);

    /// <summary>Nothing when no such package is open, as with the next two.</summary>
    string[]? GetAllScenesPath(AssetBundleType type);
    T[]? GetAll<T>(AssetBundleType type) where T : class;
    T? Get<T>(AssetBundleType type, string path) where T : class;
}
