using System.Text;

namespace Vrex;

/// <summary>Turns dictionary forms into the text of save files and back.</summary>
public static class JsonHelper
{
    public static string ToJSON(Dictionary<string, object?> dictionary) => Json.Write(dictionary);

    /// <returns>Null where the text holds something else than one object.</returns>
    /// <exception cref="System.Text.Json.JsonException">The text is not JSON.</exception>
    public static Dictionary<string, object?>? FromJSON(string text) => Deserealize(text) as Dictionary<string, object?>;

    /// <inheritdoc cref="Json.Read"/>
    public static object? Deserealize(string text) => Json.Read(text);

    /// <summary>Follows the keys down through nested dictionaries, as far as they are there.</summary>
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

    /// <summary>The entries in one line, for log lines.</summary>
    public static string GetString(Dictionary<string, object?> dictionary)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in dictionary)
            text.Append($"{key}: {(value is Dictionary<string, object?> nested ? GetString(nested) : value)}; ");
        return text.ToString();
    }
}
