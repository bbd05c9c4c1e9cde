namespace Gallery;

/// <summary>The scenes that show what the engine can do. People look at them in a window, tests walk through them without one.</summary>
public static class GalleryScenes
{
    const string Folder = "scenes/";

    static readonly FolderRoot own = new(Path.Combine(ContentFolder.FullPath, "../tests/Gallery/content"));

    /// <summary>In the order in which they are shown.</summary>
    public static IReadOnlyList<string> Scenes { get; } =
        [.. own.Files.Where(file => file.StartsWith(Folder, StringComparison.Ordinal)).Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>The merge game lends its pictures, so that the kit is seen among the things it was made for.</summary>
    public static void Open()
    {
        Mount();
        Resources.Mount(new Pictures(new FolderRoot(Path.Combine(ContentFolder.FullPath, "merge"))));
    }

    /// <summary>Makes known what the gallery has itself, and behind it what all games share.</summary>
    public static void Mount()
    {
        Resources.Mount(own);
        ContentFolder.MountCommon();
    }

    /// <summary>The buttons that lead from one scene to the next.</summary>
    public static void AddMenu() => Resources.Load<Template>("menu")!.Create();

    public static void Show(string scene) => Scene.Load(Folder + scene);

    /// <summary>A game's pictures without the game.</summary>
    sealed class Pictures(FolderRoot root) : IContentRoot
    {
        public IReadOnlyCollection<string> Files { get; } = [.. root.Files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal))];
        public Stream Open(string file) => root.Open(file);
        public string Describe(string file) => root.Describe(file);
    }
}
