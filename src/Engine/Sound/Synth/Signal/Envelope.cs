namespace Engine.Synth;

/// <summary>How a held sound comes and goes, without a corner that could click.</summary>
/// <param name="Attack">Seconds until it is there.</param>
/// <param name="Decay">Seconds until it would have died away by itself; 0 if it stays.</param>
/// <param name="Release">Seconds that it takes to end after the note.</param>
readonly record struct Envelope(double Attack, double Decay, double Release)
{
    /// <summary>Whatever changes faster than this clicks.</summary>
    const double Shortest = 0.001;

    public float At(double seconds, double held)
    {
        var rise = Math.Clamp(seconds / Math.Max(Attack, Shortest), 0, 1);
        var fall = Math.Clamp(1 - (seconds - held) / Math.Max(Release, Shortest), 0, 1);
        var fade = Decay == 0 ? 1 : Math.Pow(10, -3 * seconds / Decay);
        return (float)(rise * rise * (3 - 2 * rise) * fall * fall * fade);
    }

    public bool IsOver(double seconds, double held) => seconds >= held + Release || (Decay > 0 && seconds > Decay * 1.3);
}
