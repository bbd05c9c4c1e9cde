namespace Engine;

/// <summary>
/// Finds the folder with the content of all games. It lies beside a published
/// program, or above it in a source checkout, where changed files need no build.
/// </summary>
public static class ContentFolder
{
    /// <summary>File that marks a folder as a game.</summary>
    const string GameFile = "game.json";

    /// <summary>Folder with the content that all games share, and its list of assemblies whose classes content files can use.</summary>
    const string Common = "common", CommonCode = "assemblies";

    static string? found;

    static ContentFolder() => Game.Resetting += () => Mounted = null;

    /// <summary>Name of the running game's folder, such as "farm"; null if there is none.</summary>
    public static string? Mounted { get; private set; }

    /// <summary>Full path of the content folder.</summary>
    public static string FullPath => found ??= Find();

    /// <summary>Folder names of all games, in alphabetical order.</summary>
    public static IEnumerable<string> Games =>
        from folder in Directory.GetDirectories(FullPath)
        where File.Exists(Path.Combine(folder, GameFile))
        orderby folder
        select Path.GetFileName(folder);

    /// <summary>Returns the name of the assembly with a game's code, such as "Farm" for "farm".</summary>
    public static string AssemblyOf(string game) => char.ToUpperInvariant(game[0]) + game[1..];

    /// <summary>Makes the content of a game available, and after it the content that all games share.</summary>
    public static void Mount(string game)
    {
        Mounted = game;
        TypeNames.Include(AssemblyOf(game));
        Resources.Mount(new FolderRoot(Path.Combine(FullPath, game)));
        MountCommon();
    }

    /// <summary>Makes the shared content available, including its classes that only content files use.</summary>
    public static void MountCommon()
    {
        Resources.Mount(new FolderRoot(Path.Combine(FullPath, Common)));
        foreach (var assembly in Resources.Load<ContentData>(CommonCode)!.Read<string[]>()) TypeNames.Include(assembly);
    }

    static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "common"))) return Path.Combine(folder, "content");
        throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}");
    }
}
