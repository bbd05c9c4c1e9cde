namespace Vrex;

/// <summary>Keeps records in files, one for each name, in a folder for each kind of package.</summary>
public interface IJsonParcer : IStatic
{
    void SaveData<T>(T record, AssetBundleType type, string name) where T : class;
    T? GetData<T>(AssetBundleType type, string name) where T : class;
}
