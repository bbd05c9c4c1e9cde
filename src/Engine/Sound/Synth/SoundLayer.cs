namespace Engine.Synth;

/// <summary>One of the instruments that sound together in a sound effect.</summary>
sealed record SoundLayer : TrackRecipe
{
    /// <summary>The notes in letter notation, see <see cref="AbcNotation"/>. An eighth note lasts <see cref="Pace"/> seconds.</summary>
    public string Tune { get; init; } = "C";

    /// <summary>Length of an eighth note in seconds.</summary>
    public double Pace { get; init; } = 0.1;

    /// <summary>Delay in seconds before the first note.</summary>
    public double At { get; init; }

    /// <summary>Number of the only version of the sound in which the layer is heard, counted from 1. 0 means all versions.</summary>
    public int Take { get; init; }

    /// <summary>First step at which the layer is heard, see <see cref="SoundRecipe.Climb"/>.</summary>
    public int From { get; init; }
}
