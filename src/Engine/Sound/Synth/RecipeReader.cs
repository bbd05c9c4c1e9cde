using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Reads recipes of sounds and music from JSON with comments. An unknown property is an error.</summary>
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

    /// <summary>Reads a small recipe in the background. The first reading takes much longer than later ones, and would otherwise delay the game.</summary>
    internal static void Prepare() => Task.Run(() => Read<SoundRecipe>("""{ "loudness": 0, "layers": [{ "voice": "" }] }"""));

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options)!;

    /// <summary>Reads an object in which some settings replace those of the recipe.</summary>
    internal static T Read<T>(JsonObject recipe, JsonObject? settings)
    {
        var changed = recipe.DeepClone().AsObject();
        foreach (var (name, value) in settings ?? []) changed[name] = value?.DeepClone();
        return changed.Deserialize<T>(options)!;
    }

    /// <summary>Runs a function that reads content. If it fails, adds the location to the error message.</summary>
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
