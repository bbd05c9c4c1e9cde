namespace Engine.Synth;

/// <summary>The recipe of a piece of music.</summary>
sealed record MusicRecipe
{
    /// <summary>Beats a minute.</summary>
    public required double Tempo { get; init; }

    /// <summary>Beats in a bar.</summary>
    public int Beats { get; init; } = 4;

    public double Swing { get; init; }
    public double Sway { get; init; }

    /// <summary>Decibels for the whole.</summary>
    public double Level { get; init; }

    public ReverbRecipe Room { get; init; } = new();
    public required Dictionary<string, PartRecipe> Players { get; init; }

    /// <summary>Melodies and patterns with a name.</summary>
    public Dictionary<string, string> Phrases { get; init; } = [];

    /// <summary>
    /// The line of each player who plays in a section, its <c>chords</c>, the section that it varies (<c>use</c>) and the
    /// semitones by which it is moved <c>up</c>.
    /// </summary>
    public required Dictionary<string, Dictionary<string, string>> Sections { get; init; }

    /// <summary>The names of the sections in the order in which they are played.</summary>
    public required string Form { get; init; }
}
