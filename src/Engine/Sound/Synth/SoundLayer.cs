namespace Engine.Synth;

/// <summary>One thing that is heard in a sound effect.</summary>
sealed record SoundLayer : TrackRecipe
{
    /// <summary>The notes, written as in music; an eighth lasts <see cref="Pace"/>.</summary>
    public string Tune { get; init; } = "C";

    /// <summary>Seconds.</summary>
    public double Pace { get; init; } = 0.1;

    /// <summary>Seconds until it begins.</summary>
    public double At { get; init; }

    /// <summary>If given, it is heard in this take only, counted from 1.</summary>
    public int Take { get; init; }

    /// <summary>It is heard from this step on.</summary>
    public int From { get; init; }
}
