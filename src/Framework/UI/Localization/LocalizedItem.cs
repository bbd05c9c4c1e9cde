namespace Vrex;

/// <summary>One text of the game in all its languages.</summary>
public class LocalizedItem(string key)
{
    /// <summary>Marks of texts that are still to be translated. Upper and lower case matter, since "todo" is a Spanish word.</summary>
    static readonly string[] placeholders = ["TODO", "ToDo"];

    readonly Dictionary<Language, string> values = [];

    public LocalizedItem(string key, Dictionary<string, object?> values) : this(key) => Deserealize(values);

    /// <summary>Creates a text that is still to be translated into each of the languages.</summary>
    public LocalizedItem(string key, LocalizationType type, IEnumerable<Language> languages) : this(key)
    {
        Type = type;
        foreach (var language in languages) values[language] = $"{placeholders[0]}: {language}";
    }

    public string Key => key;
    public LocalizationType Type { get; }

    public bool Contains(string text) => key.Contains(text);

    public string? GetValue(Language language) => values.GetValueOrDefault(language);

    /// <summary>Returns the texts by language code, without those that are still to be translated.</summary>
    public Dictionary<string, object?> Serialize() =>
        values.Where(value => !placeholders.Any(value.Value.Contains))
            .ToDictionary(value => value.Key.ToSmall(), value => (object?)value.Value);

    /// <summary>Adds or replaces the texts of some languages, given by language code. Texts in other languages stay.</summary>
    public void Deserealize(Dictionary<string, object?> dictionary)
    {
        foreach (var (code, text) in dictionary)
            if (IsKnown(code, out var language)) values[language] = text?.ToString() ?? "";
            else Log.Warning($"The text '{key}' has a language that nobody knows: '{code}'");
    }

    /// <summary>Whether a language code is known. Unknown codes are read as Afrikaans, which must not receive their text.</summary>
    static bool IsKnown(string code, out Language language)
    {
        language = code.ToLanguage();
        return language != Language.Afrikaans || code.Equals(Language.Afrikaans.ToSmall(), StringComparison.OrdinalIgnoreCase);
    }
}
