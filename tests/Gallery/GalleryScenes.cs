namespace Gallery;

/// <summary>Scenes that show the parts of the engine and the framework, in a window or in tests without one.</summary>
public static class GalleryScenes
{
    const string Folder = "scenes/";

    static readonly FolderRoot own = new(Path.Combine(ContentFolder.FullPath, "../tests/Gallery/content"));

    /// <summary>Names of all scenes, in the order of the menu.</summary>
    public static IReadOnlyList<string> Scenes { get; } =
        [.. own.Files.Where(file => file.StartsWith(Folder, StringComparison.Ordinal)).Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>Mounts the gallery's content, and the pictures of the merge game as examples.</summary>
    public static void Open()
    {
        Mount();
        Resources.Mount(new Pictures(new FolderRoot(Path.Combine(ContentFolder.FullPath, "merge"))));
    }

    /// <summary>Mounts the gallery's own content and the common content.</summary>
    public static void Mount()
    {
        Resources.Mount(own);
        ContentFolder.MountCommon();
    }

    /// <summary>Adds the buttons that change the scene.</summary>
    public static void AddMenu() => Resources.Load<Template>("menu")!.Create();

    public static void Show(string scene) => Scene.Load(Folder + scene);

    /// <summary>Only the pictures of a content folder.</summary>
    sealed class Pictures(FolderRoot root) : IContentRoot
    {
        public IReadOnlyCollection<string> Files { get; } = [.. root.Files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal))];
        public Stream Open(string file) => root.Open(file);
        public string Describe(string file) => root.Describe(file);
    }
}
