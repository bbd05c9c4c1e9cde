using System.Text.Json;

namespace Engine;

/// <summary>
/// Sounds and effects go by numbers. Content may name the recipe in place of its number, which is the one that the game's
/// own lists give it, or else the common ones.
/// </summary>
static class RecipeIds
{
    static readonly string[] lists = ["SystemInstantiator/Sounds.json", "SystemInstantiator/Effects.json"];
    static Dictionary<string, int>? numbers;

    static RecipeIds() => Game.Resetting += () => numbers = null;

    internal static int? Find(string recipe) =>
        (numbers ??= ReadAll()).TryGetValue(recipe, out var number) ? number : null;

    static Dictionary<string, int> ReadAll()
    {
        var found = new Dictionary<string, int>();
        foreach (var file in lists.SelectMany(Resources.AllFilesAt)) Collect(ContentReader.Parse(file), found);
        return found;
    }

    static void Collect(JsonElement json, Dictionary<string, int> found)
    {
        if (json.ValueKind == JsonValueKind.Array)
            foreach (var item in json.EnumerateArray()) Collect(item, found);
        if (json.ValueKind != JsonValueKind.Object) return;
        if (json.TryGetProperty("id", out var id) && json.TryGetProperty("resource", out var recipe)) found.TryAdd(recipe.GetString()!, id.GetInt32());
        foreach (var property in json.EnumerateObject()) Collect(property.Value, found);
    }
}
