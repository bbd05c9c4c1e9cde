namespace Vrex;

/// <summary>
/// Opens packages of content: those in the package folder, and others from a server if the settings name one. They add to
/// what the game has and never replace it: its own things of each kind lie in the content, as "Packages/Weapons/".
/// </summary>
public class AssetBundlesLoader : StaticBehaviour, IAssetBundlesLoader
{
    const string Folder = "assetbundles", Scenes = "scenes/", ShippedFolder = "Packages";

    /// <summary>The server's address. Without one nothing is fetched.</summary>
    public string url = "";
    public uint bundleVersion;
    public List<AssetBundleData> bundles = [];

    /// <summary>Logs where each package and each thing in one is looked for.</summary>
    public bool debug;

    Dictionary<AssetBundleType, AssetBundleData>? dictionary;

    public override StaticType StaticType => StaticType.AssetBundlesLoader;
    public float SummaryProgress => bundles.Count == 0 ? 0 : bundles.Average(bundle => bundle.Progress);

    /// <summary>For the log: one entry a line.</summary>
    public static string ToStringDict(Dictionary<string, string> map) => string.Concat(map.Select(entry => $"{entry.Key}: {entry.Value}\n"));

    public void LoadScene(AssetBundleType type, string scene) => LoadSceneFullPath(type, FindShipped(type, scene) ?? Scenes + scene);

    public void LoadSceneFullPath(AssetBundleType type, string scene)
    {
        if (GetAllScenesPath(type) is not { } scenes) return;
        if (!scenes.Contains(scene)) Log.Error($"Bundle '{type}' does not contain scene '{scene}'!");
        // The present scene stays if the other one is broken.
        else if (Resources.Load<Template>(scene) != null) Scene.Load(scene);
    }

    public string[]? GetAllScenesPath(AssetBundleType type) => PathsOf(type, _ => Scenes);

    public T[]? GetAll<T>(AssetBundleType type) where T : class =>
        PathsOf(type, bundle => bundle.additionalPath) is { } paths ? [.. paths.Select(Resources.Load<T>).OfType<T>()] : null;

    /// <summary>Things in packages have names in lower case, however they are asked for.</summary>
    public T? Get<T>(AssetBundleType type, string path) where T : class
    {
        if (FindShipped(type, path) is { } shipped) return Resources.Load<T>(shipped);
        if (Find(type) is not { } bundle) return null;
        var inside = bundle.additionalPath + path.ToLowerInvariant();
        if (debug) Log.Info($"Try to load '{type}': '{inside}'");
        return bundle.PathsIn(inside).Contains(inside) ? Resources.Load<T>(inside) : null;
    }

    protected override void OnFirstFrame()
    {
        dictionary = [];
        StartRoutine(OpenAll());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var root in bundles.Select(bundle => bundle.Bundle).OfType<PackageRoot>())
        {
            Resources.Unmount(root);
            root.Dispose();
        }
    }

    /// <summary>One after the other, whatever becomes of each.</summary>
    IEnumerator<Wait> OpenAll()
    {
        foreach (var bundle in bundles)
        {
            var fetched = $"{Folder}/{bundleVersion}.{bundle.version}/{bundle.path}";
            if (!Open(bundle, $"{Folder}/{bundle.path}") && !Open(bundle, fetched) && url != "")
            {
                var address = $"{url}/{bundleVersion}/{Device.Platform}/{bundle.path}";
                if (debug) Log.Info($"Try to load asset from server '{bundle.type}', '{address}'");
                var download = PackageDownload.Fetch(address, DataFolder.Current.PathOf(fetched), part => bundle.Progress = part);
                yield return Wait.Until(StartRoutine(Follow(bundle, download)));
                if (download.Exception is { } error) Log.Error($"Package '{bundle.type}' was not loaded from '{address}': {error.GetBaseException().Message}");
                else if (Open(bundle, fetched) && debug) Log.Info($"Loading done! asset from server '{bundle.type}', '{address}'".FormatString("color:green"));
            }
            dictionary![bundle.type] = bundle;
        }
    }

    /// <summary>Logs each new percentage until the download is over.</summary>
    static IEnumerator<Wait> Follow(AssetBundleData bundle, Task download)
    {
        for (var told = 0; !download.IsCompleted;)
        {
            if ((int)(bundle.Progress * 100) is var percent and < 100 && percent > told) Log.Info($"{bundle.type}: {told = percent}%");
            yield return Wait.NextFrame;
        }
        bundle.Progress = 1;
        if (download.IsCompletedSuccessfully) Log.Info($"{bundle.type}: 100%");
    }

    bool Open(AssetBundleData bundle, string name)
    {
        var file = DataFolder.Current.PathOf(name);
        if (debug) Log.Info($"Try to load from file '{bundle.path}': '{file}'");
        if (!File.Exists(file)) return false;
        try
        {
            Resources.Mount(bundle.Bundle = new(file));
            bundle.Progress = 1;
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Package '{name}' is refused: {error.Message}");
            return false;
        }
    }

    static IEnumerable<string> Shipped(AssetBundleType type) => Resources.PathsIn($"{ShippedFolder}/{type}");

    static string? FindShipped(AssetBundleType type, string name) =>
        Shipped(type).FirstOrDefault(path => path.Equals($"{ShippedFolder}/{type}/{name}", StringComparison.OrdinalIgnoreCase));

    /// <summary>What came with the game and what the package adds, by name. Nothing if there is neither.</summary>
    string[]? PathsOf(AssetBundleType type, Func<AssetBundleData, string> folderOf)
    {
        var installed = Find(type) is { } bundle ? bundle.PathsIn(folderOf(bundle)) : null;
        var shipped = Shipped(type).ToHashSet(StringComparer.OrdinalIgnoreCase);
        if (installed == null && shipped.Count == 0) return null;
        var added = (installed ?? []).Where(path => !shipped.Contains($"{ShippedFolder}/{type}/{Path.GetFileName(path)}"));
        return [.. shipped.Union(added).OrderBy(Path.GetFileName, StringComparer.OrdinalIgnoreCase)];
    }

    /// <summary>Where the game brings things of that kind along, a package is not missed.</summary>
    AssetBundleData? Find(AssetBundleType type)
    {
        if (Shipped(type).Any()) return dictionary?.GetValueOrDefault(type) is { Loaded: true } open ? open : null;
        if (dictionary == null) Log.Error("Dicionary is null");
        else if (!dictionary.TryGetValue(type, out var bundle)) Log.Warning($"Bundles data '{type}' is not found!");
        else if (!bundle.Loaded) Log.Error($"Bundles data '{type}' is not loaded yet!");
        else return bundle;
        return null;
    }
}

/// <summary>Opens downloadable asset packages and hands out what they hold.</summary>
public interface IAssetBundlesLoader : IStatic
{
    void LoadScene(AssetBundleType type, string scene);
    void LoadSceneFullPath(AssetBundleType type, string scene);

    /// <summary>Nothing when the game has none of that kind and no such package is open, as with the next two.</summary>
    string[]? GetAllScenesPath(AssetBundleType type);
    T[]? GetAll<T>(AssetBundleType type) where T : class;
    T? Get<T>(AssetBundleType type, string path) where T : class;
}
