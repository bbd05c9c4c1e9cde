namespace Engine.Synth;

/// <summary>Loudness of a held note over time: it rises, decays and is released. The transitions are smooth, so that they cause no clicks.</summary>
/// <param name="Attack">Seconds until the full loudness is reached.</param>
/// <param name="Decay">Seconds until the note has died away by itself; 0 if it stays.</param>
/// <param name="Release">Seconds until the note is silent after it was released.</param>
readonly record struct Envelope(double Attack, double Decay, double Release)
{
    /// <summary>Shortest attack and release in seconds. Faster changes cause clicks.</summary>
    const double Shortest = 0.001;

    /// <summary>Returns the loudness from 0 to 1.</summary>
    /// <param name="seconds">Time since the note began.</param>
    /// <param name="held">Seconds for which the note is held.</param>
    public float At(double seconds, double held)
    {
        var rise = Math.Clamp(seconds / Math.Max(Attack, Shortest), 0, 1);
        var fall = Math.Clamp(1 - (seconds - held) / Math.Max(Release, Shortest), 0, 1);
        var fade = Decay == 0 ? 1 : Math.Pow(10, -3 * seconds / Decay);
        return (float)(rise * rise * (3 - 2 * rise) * fall * fall * fade);
    }

    /// <summary>Whether the note can't be heard any more.</summary>
    /// <inheritdoc cref="At"/>
    public bool IsOver(double seconds, double held) => seconds >= held + Release || (Decay > 0 && seconds > Decay * 1.3);
}
