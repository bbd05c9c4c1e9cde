using System.Text.Json;

namespace Engine;

/// <summary>
/// Finds the number of a sound or effect by the name of its recipe, so that content files can use names. The
/// numbers stand in the lists "Sounds.json" and "Effects.json". The game's own lists come before the shared ones.
/// </summary>
static class RecipeIds
{
    static readonly string[] lists = ["SystemInstantiator/Sounds.json", "SystemInstantiator/Effects.json"];
    static Dictionary<string, int>? numbers;

    static RecipeIds() => Game.Resetting += () => numbers = null;

    /// <summary>Returns the number of the sound or effect whose recipe has this name, or null if no list contains it.</summary>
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
