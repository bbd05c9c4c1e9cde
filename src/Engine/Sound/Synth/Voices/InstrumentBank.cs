using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Engine.Synth;

/// <summary>The available instruments by name, read from a content file.</summary>
sealed class InstrumentBank(IReadOnlyDictionary<string, JsonObject> recipes)
{
    readonly ConcurrentDictionary<(string Voice, string? With), Instrument> instruments = [];

    public static InstrumentBank Read(string text) => new(RecipeReader.Read<Dictionary<string, JsonObject>>(text));

    internal IEnumerable<string> Names => recipes.Keys;

    /// <summary>Creates a track of a score, with the instrument that its recipe names. Throws an exception if there is no such instrument.</summary>
    internal ScoreTrack CreateTrack(string name, TrackRecipe player) =>
        recipes.TryGetValue(player.Voice, out var recipe)
            ? new ScoreTrack(name, instruments.GetOrAdd((player.Voice, player.With?.ToJsonString()), _ => RecipeReader.Read<Instrument>(recipe, player.With)), player)
            : throw new FormatException($"no voice is called '{player.Voice}'");
}
