namespace Vrex;

/// <summary>
/// Opens asset packages from the package folder, and downloads missing ones if a server is set. Packages add to the game's own
/// content, such as "Packages/Weapons/", but never replace it.
/// </summary>
public class AssetBundlesLoader : StaticBehaviour, IAssetBundlesLoader
{
    const string Folder = "assetbundles", Scenes = "scenes/", ShippedFolder = "Packages";

    /// <summary>Address of the package server. If empty, nothing is downloaded.</summary>
    public string url = "";

    /// <summary>Version of the whole set of packages. Part of the download address.</summary>
    public uint bundleVersion;
    public List<AssetBundleData> bundles = [];

    /// <summary>Whether all searches for packages and assets are logged.</summary>
    public bool debug;

    /// <summary>Packages by type. Null until opening has begun.</summary>
    Dictionary<AssetBundleType, AssetBundleData>? dictionary;

    public override StaticType StaticType => StaticType.AssetBundlesLoader;

    /// <summary>Average download progress of all packages, 0 to 1.</summary>
    public float SummaryProgress => bundles.Count == 0 ? 0 : bundles.Average(bundle => bundle.Progress);

    /// <summary>Formats a dictionary for the log, with one entry per line.</summary>
    public static string ToStringDict(Dictionary<string, string> map) => string.Concat(map.Select(entry => $"{entry.Key}: {entry.Value}\n"));

    public void LoadScene(AssetBundleType type, string scene) => LoadSceneFullPath(type, FindShipped(type, scene) ?? Scenes + scene);

    public void LoadSceneFullPath(AssetBundleType type, string scene)
    {
        if (GetAllScenesPath(type) is not { } scenes) return;
        if (!scenes.Contains(scene)) Log.Error($"Bundle '{type}' does not contain scene '{scene}'!");
        // Checked before the change, so that the present scene stays if the new one is damaged.
        else if (Resources.Load<Template>(scene) != null) Scene.Load(scene);
    }

    public string[]? GetAllScenesPath(AssetBundleType type) => PathsOf(type, _ => Scenes);

    public T[]? GetAll<T>(AssetBundleType type) where T : class =>
        PathsOf(type, bundle => bundle.additionalPath) is { } paths ? [.. paths.Select(Resources.Load<T>).OfType<T>()] : null;

    /// <summary>Returns an asset, or null. File names in packages are in lower case, so the path is converted.</summary>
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

    /// <summary>Opens all packages one after another, and downloads those that are missing. Continues if one fails.</summary>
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

    /// <summary>Logs the progress of a download until it ends.</summary>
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

    /// <summary>Opens a package file. Returns false if it is missing or damaged.</summary>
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

    /// <summary>Returns the path of one of the game's own assets, ignoring upper and lower case, or null.</summary>
    static string? FindShipped(AssetBundleType type, string name) =>
        Shipped(type).FirstOrDefault(path => path.Equals($"{ShippedFolder}/{type}/{name}", StringComparison.OrdinalIgnoreCase));

    /// <summary>Returns the paths of all assets of a type, from the game's own content and from the package, sorted by name. Null if there are none.</summary>
    string[]? PathsOf(AssetBundleType type, Func<AssetBundleData, string> folderOf)
    {
        var installed = Find(type) is { } bundle ? bundle.PathsIn(folderOf(bundle)) : null;
        var shipped = Shipped(type).ToHashSet(StringComparer.OrdinalIgnoreCase);
        if (installed == null && shipped.Count == 0) return null;
        var added = (installed ?? []).Where(path => !shipped.Contains($"{ShippedFolder}/{type}/{Path.GetFileName(path)}"));
        return [.. shipped.Union(added).OrderBy(Path.GetFileName, StringComparer.OrdinalIgnoreCase)];
    }

    /// <summary>Returns the open package of a type, or null. Logs its absence only if the game has no content of its own for this type.</summary>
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

/// <summary>Opens downloadable asset packages and loads assets from them.</summary>
public interface IAssetBundlesLoader : IStatic
{
    /// <summary>Changes to a scene from a package.</summary>
    /// <param name="type">Type of the package.</param>
    /// <param name="scene">Name of the scene.</param>
    void LoadScene(AssetBundleType type, string scene);

    /// <summary>Changes to a scene from a package.</summary>
    /// <param name="type">Type of the package.</param>
    /// <param name="scene">Full path of the scene.</param>
    void LoadSceneFullPath(AssetBundleType type, string scene);

    /// <summary>Returns the paths of all scenes of this type, or null if there are none.</summary>
    string[]? GetAllScenesPath(AssetBundleType type);

    /// <summary>Loads all assets of this type. Returns null if there are none.</summary>
    T[]? GetAll<T>(AssetBundleType type) where T : class;

    /// <summary>Loads one asset of this type by its path. Returns null if it does not exist.</summary>
    T? Get<T>(AssetBundleType type, string path) where T : class;
}
