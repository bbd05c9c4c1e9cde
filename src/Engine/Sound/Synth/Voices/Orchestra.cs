using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Engine.Synth;

/// <summary>The instruments that recipes call by name.</summary>
sealed class Orchestra(IReadOnlyDictionary<string, JsonObject> recipes)
{
    readonly ConcurrentDictionary<(string Voice, string? With), Instrument> instruments = [];

    public static Orchestra Read(string text) => new(Recipe.Read<Dictionary<string, JsonObject>>(text));

    internal IEnumerable<string> Names => recipes.Keys;

    internal Player Hire(string name, PlayerRecipe player) =>
        recipes.TryGetValue(player.Voice, out var recipe)
            ? new Player(name, instruments.GetOrAdd((player.Voice, player.With?.ToJsonString()), _ => Recipe.Read<Instrument>(recipe, player.With)), player)
            : throw new FormatException($"no voice is called '{player.Voice}'");
}
