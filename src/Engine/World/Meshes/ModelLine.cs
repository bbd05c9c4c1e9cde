using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One line of a model: a word, then options such as "size=1,.4,2" and flags such as "team".</summary>
sealed class ModelLine
{
    readonly Dictionary<string, string> options = [];
    readonly HashSet<string> asked = [];

    ModelLine(string[] words, SourceLocation sourceLocation)
    {
        Word = words[0];
        Place = sourceLocation;
        foreach (var parts in words.Skip(1).Select(word => word.Split('=', 2))) options[parts[0]] = parts.ElementAtOrDefault(1) ?? "";
    }

    internal string Word { get; }
    internal SourceLocation Place { get; }

    /// <summary>A comment runs from a "#" that begins a word to the end of its line.</summary>
    internal static IEnumerable<ModelLine> All(string text, string file) =>
        from line in text.Split('\n').Index()
        let words = line.Item.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word[0] != '#').ToArray()
        where words.Length > 0
        select new ModelLine(words, new SourceLocation(file).In($"line {line.Index + 1}"));

    internal bool Has(string key) => Text(key) != null;

    internal string? Text(string key)
    {
        asked.Add(key);
        return options.GetValueOrDefault(key);
    }

    internal float Number(string key, float usual = 0) => !Has(key) ? usual : Numbers(key) is [var number] ? number : throw Error(key, "one number");

    internal int Count(string key, int usual, int least, int most) =>
        Number(key, usual) is var count && float.IsInteger(count) && count >= least && count <= most ? (int)count : throw Error(key, $"a whole number from {least} to {most}");

    internal Vector3 Vector(string key, float usual = 0) => !Has(key) ? new(usual) : Numbers(key) switch
    {
        [var all] => new(all),
        [var x, var y, var z] => new(x, y, z),
        _ => throw Error(key, "one or three numbers"),
    };

    internal Color? Color => Text("color") is not { } text ? null
        : Engine.Color.TryParse(text, out var color) || Engine.Color.TryParse("#" + text, out color) ? color
        : throw Error("color", "a colour such as 2c93f4");

    /// <summary>The "points", each of so many numbers.</summary>
    internal float[][] Points(int numbers, int least) =>
        Has("points") && Numbers("points") is var all && all.Length % numbers == 0 && all.Length >= least * numbers ? [.. all.Chunk(numbers)]
        : throw Error("points", $"at least {least} points of {numbers} numbers");

    /// <summary>When all has been read: an option that nobody asked for is misspelt, or belongs to another shape.</summary>
    internal void CheckUnknownOptions()
    {
        if (options.Keys.Except(asked).FirstOrDefault() is { } unknown)
            throw new ContentException(Place, $"\"{Word}\" has no \"{unknown}\", but {string.Join(", ", asked.Order())}.");
    }

    internal ContentException Error(string key, string expected) => new(Place, $"expected {expected} for \"{key}\", but found \"{Text(key)}\".");

    float[] Numbers(string key) =>
    [
        .. options[key].Split(',').Select(text =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : throw Error(key, "numbers")),
    ];
}
