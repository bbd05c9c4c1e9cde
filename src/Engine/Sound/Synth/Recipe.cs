using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Reads recipes: JSON with comments, in which an unknown name is an error.</summary>
static class Recipe
{
    static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowOutOfOrderMetadataProperties = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        NumberHandling = JsonNumberHandling.Strict,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false) },
    };

    public static T Read<T>(string path) => Explained(path, () => JsonSerializer.Deserialize<T>(File.ReadAllText(path), Options)!);

    /// <summary>Reads an object as if the settings had been written over its own.</summary>
    internal static T Read<T>(JsonObject recipe, JsonObject? settings)
    {
        var changed = recipe.DeepClone().AsObject();
        foreach (var (name, value) in settings ?? []) changed[name] = value?.DeepClone();
        return changed.Deserialize<T>(Options)!;
    }

    /// <summary>Says in which file an error stands.</summary>
    internal static T Explained<T>(string path, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            throw new FormatException($"{path}: {error.Message}", error);
        }
    }
}
