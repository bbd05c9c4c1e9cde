using Vrex;

namespace ZuTools;

/// <summary>A text that contains its own translations.</summary>
public class LocalizedItem
{
    public string key = "";
    public List<TranslatedValue> values = [];

    public LocalizedItem() { }

    public LocalizedItem(string key, IEnumerable<Language> languages)
    {
        this.key = key;
        values = [.. languages.Select(language => new TranslatedValue(language))];
    }

    /// <summary>The translations by language, as of the last call of <see cref="Init"/>.</summary>
    public IReadOnlyDictionary<Language, string> Translated { get; private set; } = new Dictionary<Language, string>();

    /// <summary>Updates <see cref="Translated"/>. If a language occurs twice, the first text is used.</summary>
    public void Init() => Translated = values.DistinctBy(text => text.language).ToDictionary(text => text.language, text => text.value);

    public bool Contains(string filter) => values.Exists(text => text.value.Contains(filter)) || key.Contains(filter);
    public TranslatedValue? GetValue(Language language) => values.Find(text => text.language == language);
}
