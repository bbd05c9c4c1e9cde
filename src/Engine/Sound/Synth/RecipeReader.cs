using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Reads recipes: JSON with comments, in which an unknown name is an error.</summary>
static class RecipeReader
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowOutOfOrderMetadataProperties = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        NumberHandling = JsonNumberHandling.Strict,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false) },
    };

    /// <summary>The first recipe takes much longer to read than all others. A free core can have that behind it before one is needed.</summary>
    internal static void Prepare() => Task.Run(() => Read<SoundRecipe>("""{ "loudness": 0, "layers": [{ "voice": "" }] }"""));

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options)!;

    /// <summary>Reads an object as if the settings had been written over its own.</summary>
    internal static T Read<T>(JsonObject recipe, JsonObject? settings)
    {
        var changed = recipe.DeepClone().AsObject();
        foreach (var (name, value) in settings ?? []) changed[name] = value?.DeepClone();
        return changed.Deserialize<T>(options)!;
    }

    /// <summary>Says where an error stands.</summary>
    internal static T WithErrorLocation<T>(string place, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            throw new FormatException($"{place}: {error.Message}", error);
        }
    }
}
