using System.Text.RegularExpressions;

namespace Framework.Tests;

/// <summary>Each folder of the framework refers only to itself and to folders earlier in the list.</summary>
public partial class FolderOrderTests
{
    static readonly string[] folders = ["Core", "Model", "UI", "Services"];

    /// <summary>Files of Core that may refer to Model. docs/architecture.md says why.</summary>
    static readonly string[] exceptions = ["SavedToggle", "DictionarySerializer"];

    [Fact]
    public void NoFolderRefersToALaterOne()
    {
        var root = Path.Combine(ContentFolder.FullPath, "../src/Framework");
        var files = folders.SelectMany((name, index) => Directory.GetFiles(Path.Combine(root, name), "*.cs", SearchOption.AllDirectories)
            .Select(path => (Folder: index, Path: path, Text: TextOrComment().Replace(File.ReadAllText(path), "")))).ToList();
        // Names that members have, too, are ignored: they don't prove a reference to the type.
        var members = files.SelectMany(file => Member().Matches(file.Text)).Select(member => member.Groups[1].Value).ToHashSet();
        var homes = files.SelectMany(file => Declared().Matches(file.Text).Select(type => (Name: type.Groups[1].Value, file.Folder)))
            .Where(type => !members.Contains(type.Name)).DistinctBy(type => type.Name).ToDictionary(type => type.Name, type => type.Folder);
        var arrows =
            from file in files
            where !exceptions.Contains(Path.GetFileNameWithoutExtension(file.Path))
            from name in Word().Matches(file.Text).Select(match => match.Value).Distinct()
            where homes.TryGetValue(name, out var home) && home > file.Folder
            select $"{Path.GetRelativePath(root, file.Path)} refers to {name}";
        Assert.Empty(arrows);
    }

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*"|"{3}[\s\S]*?"{3}""")]
    private static partial Regex TextOrComment();

    [GeneratedRegex(@"^[a-z ]*\b(?:class|record|struct|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>Finds the names of members of classes and enumerations.</summary>
    [GeneratedRegex(@"(?<=^    (?:[\w<>?\[\], ]+ )?)(\w+)(?= => |;| = |,$|$| \{ get|\()", RegexOptions.Multiline)]
    private static partial Regex Member();

    [GeneratedRegex(@"(?<![.\w])[A-Z]\w+\b")]
    private static partial Regex Word();
}
