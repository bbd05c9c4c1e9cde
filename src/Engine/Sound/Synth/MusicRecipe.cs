namespace Engine.Synth;

/// <summary>Recipe of a piece of music, read from a content file.</summary>
sealed record MusicRecipe
{
    /// <summary>Beats per minute.</summary>
    public required double Tempo { get; init; }

    /// <summary>Beats per bar.</summary>
    public int Beats { get; init; } = 4;

    /// <summary>Delay of the second half of each beat, as a fraction of a beat. 0 plays even, 0.17 like triplets.</summary>
    public double Swing { get; init; }

    /// <summary>How much slower the end of a phrase is played than its middle. 0 keeps strict time.</summary>
    public double Sway { get; init; }

    /// <summary>Gain of the whole piece in decibels.</summary>
    public double Level { get; init; }

    /// <summary>Settings of the reverb.</summary>
    public ReverbRecipe Room { get; init; } = new();

    /// <summary>The instruments of the piece and how they are played, by player.</summary>
    public required Dictionary<string, PartRecipe> Players { get; init; }

    /// <summary>Melodies and patterns by name, for use in several sections.</summary>
    public Dictionary<string, string> Phrases { get; init; } = [];

    /// <summary>
    /// The sections of the piece. Each contains the lines of its players, its <c>chords</c>, optionally
    /// the section that it varies (<c>use</c>) and a transposition in semitones (<c>up</c>).
    /// </summary>
    public required Dictionary<string, Dictionary<string, string>> Sections { get; init; }

    /// <summary>Names of the sections in the order in which they are played, separated by spaces.</summary>
    public required string Form { get; init; }
}
