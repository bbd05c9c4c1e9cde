namespace Vrex;

/// <summary>A package of content that can come with the game or later.</summary>
public class AssetBundleData
{
    /// <summary>The file in the folder of packages, and on the server.</summary>
    public string path = "";
    public AssetBundleType type;

    /// <summary>A higher one has the package fetched anew.</summary>
    public uint version;

    /// <summary>The folder inside the package where its things lie.</summary>
    public string additionalPath = "";

    /// <summary>How much of the package is there, from 0 to 1.</summary>
    public float Progress { get; set; }

    public bool Loaded => Bundle != null;

    /// <summary>Missing until the package has been opened.</summary>
    internal PackageRoot? Bundle { get; set; }

    /// <summary>Paths, without extensions, of all files below a folder of the package.</summary>
    internal IEnumerable<string> PathsIn(string folder) =>
        (Bundle?.Files ?? []).Where(file => file.StartsWith(folder, StringComparison.Ordinal)).Select(file => Path.ChangeExtension(file, null)).Distinct();
}

/// <summary>What a downloadable asset package holds.</summary>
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
