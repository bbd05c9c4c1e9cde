using Vrex;
using ZuTools;

namespace Framework.Tests.Content;

/// <summary>Reads everything that a folder of the content holds, as the game would. It takes the classes that the files name.</summary>
static class ContentFiles
{
    const string Styles = "styles/text/";

    public static IEnumerable<string> ErrorsIn(string root)
    {
        using var play = new Play();
        var files = new FolderRoot(Path.Combine(ContentFolder.FullPath, root));
        Resources.Mount(files);
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "common")));
        foreach (var file in files.Files) Load(Path.ChangeExtension(file, null), Path.GetExtension(file));
        return [.. play.Errors];
    }

    static void Load(string path, string extension)
    {
        if (extension == ".svg") Resources.Load<Picture>(path);
        else if (path == "layers") Layers.MetBy(0);
        else if (path == "controls") Controls.Load();
        else if (path.StartsWith("Moves/")) Resources.Load<Moves>(path);
        else if (path.StartsWith("Coats/")) Resources.Load<Coat>(path);
        else if (path.StartsWith("fx/")) Resources.Load<ParticleRecipe>(path);
        else if (path.StartsWith("texts/")) Resources.Load<ContentData>(path)?.Read<Dictionary<string, Dictionary<string, string>>>();
        else if (path.StartsWith("Entities/Options/")) Resources.Load<ContentData>(path)?.Read<OptionEntity>();
        else if (path == "Prefabs/UI/ZuDebug") Resources.Load<ContentData>(path)?.Read<ZuDebug>();
        else if (path.StartsWith(Styles)) Resources.Load<TextStyle>(path[Styles.Length..]);
        else if (path.StartsWith("records/")) Resources.Load<ContentData>(path); // What it means, the container says that names it.
        else if (extension == ".json") Resources.Load<Template>(path)?.Create().Destroy();
    }
}
