namespace Vrex;

/// <summary>All texts as one file, for those who translate them elsewhere.</summary>
public partial class Localization
{
    public Dictionary<string, object?> Serialize() => items.ToDictionary(item => item.Key, item => (object?)item.Value.Serialize());

    /// <summary>Adds and replaces texts. They are shown from the next choice of a language on.</summary>
    public void Deserealize(Dictionary<string, object?> dictionary)
    {
        foreach (var (key, values) in dictionary)
            if (values is Dictionary<string, object?> texts) Item(key).Deserealize(texts);
            else Log.Warning($"The text '{key}' has no languages");
    }

    public void Save() => Files?.PutIntoFile(FileType.Localization, Serialize());

    public void Load()
    {
        if (Files?.GetFromFile(FileType.Localization) is { } texts) Deserealize(texts);
    }

    LocalizedItem Item(string key) => items.TryGetValue(key, out var known) ? known : items[key] = new(key);
}
