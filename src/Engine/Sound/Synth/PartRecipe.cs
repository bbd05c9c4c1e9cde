namespace Engine.Synth;

/// <summary>How one instrument of a piece of music is played.</summary>
sealed record PartRecipe : TrackRecipe
{
    /// <summary>What the player's lines contain, such as a melody or a drum pattern.</summary>
    public PartRole Plays { get; init; }

    /// <summary>Lowest note of the chords or the bass, or pitch of the drum, such as "C4".</summary>
    public string From { get; init; } = "C4";

    /// <summary>Number of notes played per chord.</summary>
    public int Strings { get; init; } = 4;

    /// <summary>Fraction of its written length for which a note is held. Less than 1 separates the notes.</summary>
    public double Touch { get; init; } = 1;

    /// <summary>Largest random delay of a note in seconds, so that the playing sounds human.</summary>
    public double Loose { get; init; } = 0.008;
}
