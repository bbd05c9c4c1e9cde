namespace Framework.Tests.Content;

public class ContentTests
{
    public static TheoryData<string> Roots => [.. Directory.GetDirectories(ContentFolder.FullPath).Select(folder => Path.GetFileName(folder)).Order()];

    [Theory]
    [MemberData(nameof(Roots))]
    public void Every_file_can_be_read(string root)
    {
        using var play = new Play();
        var files = new FolderRoot(Path.Combine(ContentFolder.FullPath, root));
        Resources.Mount(files);
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "common")));
        foreach (var file in files.Files) Load(Path.ChangeExtension(file, null), Path.GetExtension(file));
        Assert.Empty(play.Errors);
    }

    static void Load(string path, string extension)
    {
        const string styles = "styles/text/";
        if (extension == ".svg") Resources.Load<Picture>(path);
        else if (path.StartsWith("fx/")) Resources.Load<ParticleRecipe>(path);
        else if (path.StartsWith(styles)) Resources.Load<TextStyle>(path[styles.Length..]);
        else if (path.StartsWith("texts/")) Resources.Load<ContentData>(path)?.Read<Dictionary<string, Dictionary<string, string>>>();
        else if (extension == ".json") Resources.Load<Template>(path)?.Create().Destroy();
    }
}
