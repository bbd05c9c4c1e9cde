namespace Vrex;

/// <summary>A downloadable package of game content, such as weapons or scenes.</summary>
public class AssetBundleData
{
    /// <summary>File name in the package folder and on the server.</summary>
    public string path = "";
    public AssetBundleType type;

    /// <summary>Version number. A higher one makes the game download the package again.</summary>
    public uint version;

    /// <summary>Folder inside the package that contains its assets.</summary>
    public string additionalPath = "";

    /// <summary>Download progress, 0 to 1.</summary>
    public float Progress { get; set; }

    public bool Loaded => Bundle != null;

    internal PackageRoot? Bundle { get; set; }

    /// <summary>Returns the paths, without extensions, of all files in the package whose path starts with this folder.</summary>
    internal IEnumerable<string> PathsIn(string folder) =>
        (Bundle?.Files ?? []).Where(file => file.StartsWith(folder, StringComparison.Ordinal)).Select(file => Path.ChangeExtension(file, null)).Distinct();
}

/// <summary>Content types of asset packages.</summary>
public enum AssetBundleType
{
    None = 0,
    Sounds = 1,
    Effects = 2,
    Scenes = 3,
    Units = 4,
    Materials = 5,
    Weapons = 6,
    SkinsUnits = 7,
    PickUps = 8,
    WeaponsTextures = 9,
    Ships = 10,
}
