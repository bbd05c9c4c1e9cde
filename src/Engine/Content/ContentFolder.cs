namespace Engine;

/// <summary>
/// Where the games' content lies: beside a published program, or above it in a checkout, where an edited file counts
/// from the next start on without a build.
/// </summary>
public static class ContentFolder
{
    /// <summary>A folder with this file is a game.</summary>
    const string GameFile = "game.json";

    /// <summary>The folder that all games share, and its list of the assemblies whose classes any content may name.</summary>
    const string Common = "common", CommonCode = "assemblies";

    static string? found;

    static ContentFolder() => Game.Resetting += () => Mounted = null;

    /// <summary>The game that runs.</summary>
    public static string? Mounted { get; private set; }
    public static string FullPath => found ??= Find();

    public static IEnumerable<string> Games =>
        from folder in Directory.GetDirectories(FullPath)
        where File.Exists(Path.Combine(folder, GameFile))
        orderby folder
        select Path.GetFileName(folder);

    /// <summary>Makes the content of a game known, and behind it what all games share.</summary>
    public static void Mount(string game)
    {
        Mounted = game;
        TypeNames.Include(char.ToUpperInvariant(game[0]) + game[1..]);
        Resources.Mount(new FolderRoot(Path.Combine(FullPath, game)));
        MountCommon();
    }

    /// <summary>Makes known what all games share, also the classes that only content names and no code of the game.</summary>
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
