using System.Text.Json.Nodes;

namespace Engine.Synth;

/// <summary>The instrument of a track, and its place in the mix.</summary>
record TrackRecipe
{
    /// <summary>Name of the instrument, as listed in "sound/voices.jsonc".</summary>
    public required string Voice { get; init; }

    /// <summary>Settings that replace those of the instrument; null if there are none.</summary>
    public JsonObject? With { get; init; }

    /// <summary>Gain in decibels.</summary>
    public double Level { get; init; }

    /// <summary>Stereo position: -1 is left, 0 the centre, 1 right.</summary>
    public double Pan { get; init; }

    /// <summary>
    /// How much further right notes are heard for each octave above the middle of the
    /// keyboard. Spreads an instrument like a piano across the stereo field.
    /// </summary>
    public double Spread { get; init; }

    /// <summary>Detuning in cents between two copies of the instrument that play together, one on each side. 0 means a single copy.</summary>
    public double Double { get; init; }

    /// <summary>Amount of reverb, from 0 to 1.</summary>
    public double Room { get; init; } = 0.2;
}
