using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Testing;

/// <summary>
/// The samples of content in <c>docs/</c>, as files that tests can load. The text or comment right before a sample names its file, such
/// as "content/farm/game.json" or "game.json". A sample without a name is a template. One without a folder belongs to the game that
/// its page describes, and otherwise to the common content.
/// </summary>
static partial class DocSamples
{
    static readonly JsonReaderOptions severalValues = new() { AllowMultipleValues = true, AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>Returns the samples for a content folder, such as "common" or "merge", page by page.</summary>
    internal static IEnumerable<(string Path, string Text)[]> For(string folder) =>
        from page in Directory.GetFiles(Path.Combine(ContentFolder.FullPath, "../docs"), "*.md")
        let name = Path.GetFileNameWithoutExtension(page)
        let samples = Block().Matches(File.ReadAllText(page)).SelectMany(block => Split(block.Groups["before"].Value, block.Groups["text"].Value))
        let files = samples.Select((sample, i) => FileOf(sample, name, i)).Where(file => file.Folder == folder).Select(file => (file.Path, file.Text)).ToArray()
        where files.Length > 0
        select files;

    /// <summary>Splits a block into its JSON values, each with the text before it.</summary>
    static List<(string Before, string Json)> Split(string before, string block)
    {
        var values = new List<(string, string)>();
        var text = Encoding.UTF8.GetBytes(block);
        var reader = new Utf8JsonReader(text, severalValues);
        for (var end = 0; reader.Read(); end = (int)reader.BytesConsumed)
        {
            var start = (int)reader.TokenStartIndex;
            reader.Skip();
            values.Add((before + Encoding.UTF8.GetString(text[end..start]), Encoding.UTF8.GetString(text[start..(int)reader.BytesConsumed])));
            before = "";
        }
        return values;
    }

    static (string Folder, string Path, string Text) FileOf((string Before, string Json) sample, string page, int index)
    {
        var named = FileName().Matches(sample.Before).LastOrDefault();
        var game = named?.Groups["game"] is { Success: true, Value: var folder } ? folder : page;
        return (ContentFolder.Games.Contains(game) ? game : "common", named?.Groups["file"].Value ?? $"{page}-{index + 1}.json", sample.Json);
    }

    [GeneratedRegex(@"(?<before>.*)\s+```jsonc?\s(?<text>[^`]*)```")]
    private static partial Regex Block();

    [GeneratedRegex(@"(content/(?<game>\w+)/)?(?<file>[\w/-]+\.jsonc?)\b")]
    private static partial Regex FileName();
}
