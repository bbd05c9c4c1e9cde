namespace Vrex;

/// <summary>Opens packages that lie among the program's own content, and loads the first scene of each, one in place of the other.</summary>
public class ScenesLoader : Component
{
    /// <summary>They stay open: the scene that comes out of one outlives this component.</summary>
    static readonly List<PackageRoot> opened = [];

    static ScenesLoader() => Game.Resetting += () =>
    {
        opened.ForEach(package => package.Dispose());
        opened.Clear();
    };

    /// <summary>Counted from the content's folder.</summary>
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
