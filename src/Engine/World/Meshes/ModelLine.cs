using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One line of a ".model" file: a word, followed by options such as "size=1,.4,2" and flags such as "team".</summary>
sealed class ModelLine
{
    readonly Dictionary<string, string> options = [];
    readonly HashSet<string> knownOptions = [];

    ModelLine(string[] words, SourceLocation sourceLocation)
    {
        Word = words[0];
        Place = sourceLocation;
        foreach (var parts in words.Skip(1).Select(word => word.Split('=', 2))) options[parts[0]] = parts.ElementAtOrDefault(1) ?? "";
    }

    /// <summary>First word, which names the shape or command.</summary>
    internal string Word { get; }
    internal SourceLocation Place { get; }

    /// <summary>
    /// Splits a text into its lines, without empty ones and comments. A comment runs from a "#" at the start of a word
    /// to the end of the line.
    /// </summary>
    internal static IEnumerable<ModelLine> All(string text, string file) =>
        from line in text.Split('\n').Index()
        let words = line.Item.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word[0] != '#').ToArray()
        where words.Length > 0
        select new ModelLine(words, new SourceLocation(file).Property($"line {line.Index + 1}"));

    internal bool Has(string key) => Text(key) != null;

    /// <summary>Returns the text of an option, or null if the line does not have it.</summary>
    internal string? Text(string key)
    {
        knownOptions.Add(key);
        return options.GetValueOrDefault(key);
    }

    /// <summary>Returns a numeric option, or the usual value if the line does not have it.</summary>
    internal float Number(string key, float usual = 0) => !Has(key) ? usual : Numbers(key) is [var number] ? number : throw Error(key, "one number");

    /// <summary>Returns an option that must be a whole number within limits, or the usual value if the line does not have it.</summary>
    internal int Count(string key, int usual, int least, int most) =>
        Number(key, usual) is var count && float.IsInteger(count) && count >= least && count <= most ? (int)count : throw Error(key, $"a whole number from {least} to {most}");

    /// <summary>Returns an option of three numbers. A single number counts for all three.</summary>
    internal Vector3 Vector(string key, float usual = 0) => !Has(key) ? new(usual) : Numbers(key) switch
    {
        [var all] => new(all),
        [var x, var y, var z] => new(x, y, z),
        _ => throw Error(key, "one or three numbers"),
    };

    internal Color? Color => Text("color") is not { } text ? null
        : Engine.Color.TryParse(text, out var color) || Engine.Color.TryParse("#" + text, out color) ? color
        : throw Error("color", "a colour such as 2c93f4");

    /// <summary>Returns the option "points".</summary>
    /// <param name="numbers">Numbers in each point.</param>
    /// <param name="least">Fewest points allowed.</param>
    internal float[][] Points(int numbers, int least) =>
        Has("points") && Numbers("points") is var all && all.Length % numbers == 0 && all.Length >= least * numbers ? [.. all.Chunk(numbers)]
        : throw Error("points", $"at least {least} points of {numbers} numbers");

    /// <summary>Throws an error if the line has an option that was never read: it is misspelt or belongs to another shape. Call this last.</summary>
    internal void CheckUnknownOptions()
    {
        if (options.Keys.Except(knownOptions).FirstOrDefault() is { } unknown)
            throw new ContentException(Place, $"\"{Word}\" has no \"{unknown}\", but {string.Join(", ", knownOptions.Order())}.");
    }

    /// <summary>Returns the exception to throw for a wrong option.</summary>
    internal ContentException Error(string key, string expected) => new(Place, $"expected {expected} for \"{key}\", but found \"{Text(key)}\".");

    float[] Numbers(string key) =>
    [
        .. options[key].Split(',').Select(text =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : throw Error(key, "numbers")),
    ];
}
