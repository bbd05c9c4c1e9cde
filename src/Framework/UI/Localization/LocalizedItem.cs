namespace Vrex;

/// <summary>One text of the game in all its languages.</summary>
public class LocalizedItem(string key)
{
    /// <summary>Mark a text that still has to be written. Their case counts: "todo" is a Spanish word.</summary>
    static readonly string[] placeholders = ["TODO", "ToDo"];

    readonly Dictionary<Language, string> values = [];

    public LocalizedItem(string key, Dictionary<string, object?> values) : this(key) => Deserealize(values);

    /// <summary>A new text, still to be written in each of the languages.</summary>
    public LocalizedItem(string key, LocalizationType type, IEnumerable<Language> languages) : this(key)
    {
        Type = type;
        foreach (var language in languages) values[language] = $"{placeholders[0]}: {language}";
    }

    public string Key => key;
    public LocalizationType Type { get; }

    public bool Contains(string text) => key.Contains(text);

    public string? GetValue(Language language) => values.GetValueOrDefault(language);

    /// <summary>The texts by the codes of their languages, without those that still have to be written.</summary>
    public Dictionary<string, object?> Serialize() =>
        values.Where(value => !placeholders.Any(value.Value.Contains))
            .ToDictionary(value => value.Key.ToSmall(), value => (object?)value.Value);

    /// <summary>Takes over the texts, beside those it has in other languages.</summary>
    public void Deserealize(Dictionary<string, object?> dictionary)
    {
        foreach (var (code, text) in dictionary)
            if (IsKnown(code, out var language)) values[language] = text?.ToString() ?? "";
            else Log.Warning($"The text '{key}' has a language that nobody knows: '{code}'");
    }

    /// <summary>An unknown code reads as Afrikaans, which must not get its text.</summary>
    static bool IsKnown(string code, out Language language)
    {
        language = code.ToLanguage();
        return language != Language.Afrikaans || code.Equals(Language.Afrikaans.ToSmall(), StringComparison.OrdinalIgnoreCase);
    }
}
