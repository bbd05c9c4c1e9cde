namespace Engine.Synth;

/// <summary>A player in a piece.</summary>
sealed record PartRecipe : TrackRecipe
{
    public PartRole Plays { get; init; }

    /// <summary>The lowest note of the hand or the bass, or the pitch of the drum.</summary>
    public string From { get; init; } = "C4";

    /// <summary>How many notes of a chord the hand holds.</summary>
    public int Strings { get; init; } = 4;

    /// <summary>How much of its written length a note is held.</summary>
    public double Touch { get; init; } = 1;

    /// <summary>By how many seconds a note may come late.</summary>
    public double Loose { get; init; } = 0.008;
}
