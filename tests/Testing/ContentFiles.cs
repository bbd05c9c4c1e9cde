using Vrex;
using ZuTools;

namespace Testing;

/// <summary>Checks content by loading every file as the game would.</summary>
public static class ContentFiles
{
    const string Styles = "styles/text/";

    /// <summary>
    /// Returns the errors, and the warnings about records, that are logged while all files of a content folder are loaded, such as
    /// "common" or "merge", and the samples for it in the docs.
    /// </summary>
    public static IEnumerable<string> ErrorsIn(string root) =>
    [
        .. ErrorsIn(root, new FolderRoot(Path.Combine(ContentFolder.FullPath, root)).Files),
        .. DocSamples.For(root).SelectMany(page => ErrorsIn(root, page.Select(sample => sample.Path), page)),
    ];

    static List<string> ErrorsIn(string root, IEnumerable<string> files, params (string Path, string Text)[] samples)
    {
        using var play = new Play(samples).WithSaves();
        if (samples.Length > 0 && root == "common") Resources.Mount(new FolderRoot(Path.Combine(TestsOf("gallery"), "content"))); // Its pictures are examples, too.
        if (root == "common") ContentFolder.MountCommon();
        else ContentFolder.Mount(root);
        new SceneObject("ItemsFactory").Add<ItemsFactory>(); // Some windows create their rows with it as soon as they are created.
        foreach (var file in files) Load(Path.ChangeExtension(file, null), Path.GetExtension(file));
        return ErrorsOf(play);
    }

    /// <summary>Returns the errors, and the warnings about records, that the scenes in <c>tests/&lt;Game&gt;/gallery/</c> log in their first three seconds.</summary>
    public static IEnumerable<string> ErrorsInGallery(string game)
    {
        return [.. Directory.GetFiles(Path.Combine(TestsOf(game), "gallery"), "*.json").SelectMany(scene => ErrorsInScene(game, scene))];
    }

    /// <summary>Returns the path of the folder with a game's tests.</summary>
    internal static string TestsOf(string game) =>
        Directory.GetDirectories(Path.Combine(ContentFolder.FullPath, "../tests"), game, new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive }).Single();

    static IEnumerable<string> ErrorsInScene(string game, string file)
    {
        using var play = new Play().WithSaves();
        Resources.Mount(new FolderRoot(Path.GetDirectoryName(file)!));
        ContentFolder.Mount(game);
        Play.Open(Path.GetFileNameWithoutExtension(file));
        Play.Wait(3);
        return ErrorsOf(play);
    }

    /// <summary>Returns logged errors, and warnings about records, such as a missing picture. Other warnings are expected, because objects are created here without their game.</summary>
    static List<string> ErrorsOf(Play play) => [.. play.Lines.Where(line => line.Level == LogLevel.Error || line is { Level: LogLevel.Warning, Context: not null }).Select(line => $"{line}")];

    /// <summary>Loads a file as the type that its path or extension stands for.</summary>
    static void Load(string path, string extension)
    {
        if (extension is ".svg" or ".webp") Resources.Load<Picture>(path);
        else if (extension == ".model") Resources.Load<Mesh>(path);
        else if (path is "layers" or "more-layers") Layers.CollidingWith(0);
        else if (path == "assemblies") Resources.Load<ContentData>(path)?.Read<string[]>();
        else if (path == "game") WindowOptions.OfGame();
        else if (path == "controls") InputActions.Load();
        else if (path.StartsWith("Animations/")) Resources.Load<AnimationSet>(path);
        else if (path.StartsWith("Materials/")) Resources.Load<Material>(path);
        else if (path.StartsWith("Packages/SkinsUnits/")) Resources.Load<UnitSkin>(path);
        else if (path.StartsWith("fx/")) Resources.Load<ParticleRecipe>(path);
        else if (path.StartsWith("texts/")) Resources.Load<ContentData>(path)?.Read<Dictionary<string, Dictionary<string, string>>>();
        else if (path.StartsWith("Entities/Options/")) Resources.Load<ContentData>(path)?.Read<OptionEntity>();
        else if (path == "Prefabs/UI/ZuDebug") Resources.Load<ContentData>(path)?.Read<ZuDebug>();
        else if (path.StartsWith(Styles)) Resources.Load<TextStyle>(path[Styles.Length..]);
        else if (path.Contains("/container", StringComparison.OrdinalIgnoreCase)) Resources.Load<SoundEventsContainer>(path);
        else if (path.StartsWith("records/") || path.StartsWith("Entities/") || path.StartsWith("json/")) Resources.Load<ContentData>(path); // The type is only known to the file that refers to it, which reads it, too.
        else if (extension == ".json") Resources.Load<Template>(path)?.Create().Destroy();
    }
}
