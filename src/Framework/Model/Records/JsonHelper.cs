using System.Text;

namespace Vrex;

/// <summary>Converts dictionaries to the text of save files and back.</summary>
public static class JsonHelper
{
    public static string ToJSON(Dictionary<string, object?> dictionary) => Json.Write(dictionary);

    /// <summary>Returns the dictionary for the text of a save file, or null if the text is not a single object.</summary>
    /// <exception cref="System.Text.Json.JsonException">The text is not JSON.</exception>
    public static Dictionary<string, object?>? FromJSON(string text) => Deserealize(text) as Dictionary<string, object?>;

    /// <inheritdoc cref="Json.Read"/>
    public static object? Deserealize(string text) => Json.Read(text);

    /// <summary>Returns the dictionary that is nested under the given keys. If a key is missing, logs an error and returns the last one found.</summary>
    public static Dictionary<string, object?> GetByKeys(Dictionary<string, object?> dictionary, params object[] keys)
    {
        var path = "";
        foreach (var key in keys)
        {
            path += $"{key} -> ";
            if (!dictionary.TryGetValue($"{key}", out var next))
            {
                Log.Error($"Key not found: '{path}'");
                break;
            }
            dictionary = (Dictionary<string, object?>)next!;
        }
        return dictionary;
    }

    /// <summary>Returns all entries in one line, for the log.</summary>
    public static string GetString(Dictionary<string, object?> dictionary)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in dictionary)
            text.Append($"{key}: {(value is Dictionary<string, object?> nested ? GetString(nested) : value)}; ");
        return text.ToString();
    }
}
