using System.Text.Json.Nodes;

namespace Engine.Synth;

/// <summary>Who plays, and from where.</summary>
record TrackRecipe
{
    /// <summary>The name of an instrument.</summary>
    public required string Voice { get; init; }

    /// <summary>What this player wants differently from the voice.</summary>
    public JsonObject? With { get; init; }

    /// <summary>Decibels.</summary>
    public double Level { get; init; }

    /// <summary>-1 is left, 1 is right.</summary>
    public double Pan { get; init; }

    /// <summary>How much further right each octave above the middle stands.</summary>
    public double Spread { get; init; }

    /// <summary>If not 0, two play together, so many cents apart and on either side.</summary>
    public double Double { get; init; }

    /// <summary>How much of the sound the room answers.</summary>
    public double Room { get; init; } = 0.2;
}
