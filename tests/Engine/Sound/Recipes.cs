using Engine.Synth;

namespace Engine.Tests;

/// <summary>The games' recipes for sounds and music.</summary>
static class Recipes
{
    const string Sounds = "content/common/sound";
    public static readonly string Root = FindRoot();

    public static readonly InstrumentBank Orchestra = InstrumentBank.Read(File.ReadAllText(Path.Combine(Root, "voices.jsonc")));

    /// <summary>Returns all recipes in a folder, from the common content and from every game.</summary>
    public static IEnumerable<(string Name, T Recipe)> All<T>(string folder) =>
        from content in Directory.GetDirectories(Path.Combine(Root, "../.."))
        let recipes = Path.Combine(content, "sound", folder)
        where Directory.Exists(recipes)
        from path in Directory.GetFiles(recipes)
        select (Path.GetFileNameWithoutExtension(path), RecipeReader.Read<T>(File.ReadAllText(path)));

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, Sounds, "voices.jsonc"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, Sounds);
    }
}
