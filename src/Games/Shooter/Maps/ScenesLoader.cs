namespace Vrex;

/// <summary>Opens content packages, and loads the first scene of each. Each scene replaces the one before.</summary>
public class ScenesLoader : Component
{
    /// <summary>Packages that were opened. They stay open, since their scenes outlive this component.</summary>
    static readonly List<PackageRoot> opened = [];

    static ScenesLoader() => Game.Resetting += () =>
    {
        opened.ForEach(package => package.Dispose());
        opened.Clear();
    };

    /// <summary>Paths of the packages, relative to the content folder.</summary>
    public string[] pathToScenes = [];

    protected override void OnFirstFrame()
    {
        foreach (var path in pathToScenes)
        {
            if (Open(path) is not { } package) return;
            var scene = package.Files.Where(file => file.StartsWith("scenes/", StringComparison.Ordinal)).Min(StringComparer.Ordinal);
            if (scene != null) Scene.Load(Path.ChangeExtension(scene, null));
        }
    }

    PackageRoot? Open(string path)
    {
        try { opened.Add(new(Path.Combine(ContentFolder.FullPath, path))); }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to load AssetBundle '{path}'!", this);
            return null;
        }
        Resources.Mount(opened[^1]);
        return opened[^1];
    }
}
