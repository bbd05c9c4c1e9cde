using System.Text.RegularExpressions;

namespace Framework.Tests;

/// <summary>Each room of the framework refers only to those above it.</summary>
public partial class RoomsTests
{
    static readonly string[] rooms = ["Core", "Model", "UI", "Services"];

    /// <summary>The base component names the services that are in frequent use; sounds and saved members obey what the player has.</summary>
    static readonly string[] exceptions = ["MonoBehaviourBase", "ExtensionMethods.Geometry", "MusicControllerBase", "PlayerSwitch", "SavedForm"];

    [Fact]
    public void NoArrowPointsDown()
    {
        var folder = Path.Combine(ContentFolder.FullPath, "../src/Framework");
        var files = rooms.SelectMany((room, index) => Directory.GetFiles(Path.Combine(folder, room), "*.cs", SearchOption.AllDirectories)
            .Select(path => (Room: index, Path: path, Text: TextOrComment().Replace(File.ReadAllText(path), "")))).ToList();
        // A word that also names a member says nothing about a type.
        var members = files.SelectMany(file => Member().Matches(file.Text)).Select(member => member.Groups[1].Value).ToHashSet();
        var homes = files.SelectMany(file => Declared().Matches(file.Text).Select(type => (Name: type.Groups[1].Value, file.Room)))
            .Where(type => !members.Contains(type.Name)).DistinctBy(type => type.Name).ToDictionary(type => type.Name, type => type.Room);
        var arrows =
            from file in files
            where !exceptions.Contains(Path.GetFileNameWithoutExtension(file.Path))
            from name in Word().Matches(file.Text).Select(match => match.Value).Distinct()
            where homes.TryGetValue(name, out var home) && home > file.Room
            select $"{Path.GetRelativePath(folder, file.Path)} refers to {name}";
        Assert.Empty(arrows);
    }

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*"|"{3}[\s\S]*?"{3}""")]
    private static partial Regex TextOrComment();

    [GeneratedRegex(@"^[a-z ]*\b(?:class|record|struct|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>Of a class, or of an enumeration.</summary>
    [GeneratedRegex(@"(?<=^    (?:[\w<>?\[\], ]+ )?)(\w+)(?= => |;| = |,$|$| \{ get|\()", RegexOptions.Multiline)]
    private static partial Regex Member();

    [GeneratedRegex(@"(?<![.\w])[A-Z]\w+\b")]
    private static partial Regex Word();
}
