namespace Engine.Synth;

/// <summary>Converts beats to seconds, with swing and small variations of the tempo.</summary>
/// <param name="Tempo">Beats per minute.</param>
/// <param name="Swing">Delay of the second half of each beat, as a fraction of a beat; 0.17 plays like triplets.</param>
/// <param name="Sway">How much slower the end of a phrase is played than its middle.</param>
/// <param name="PhraseBeats">Length of a phrase in beats.</param>
sealed record TempoMap(double Tempo, double Swing, double Sway, int PhraseBeats)
{
    /// <summary>Returns the time of a beat in seconds from the start.</summary>
    public double Seconds(double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        var middle = 0.5 + Swing;
        part = part < 0.5 ? part / 0.5 * middle : middle + (part - 0.5) / 0.5 * (1 - middle);
        return 60 / Tempo * Breathe(whole + part);
    }

    /// <summary>Applies the variation of the tempo within each phrase. The phrase as a whole keeps its length.</summary>
    double Breathe(double beat)
    {
        var phrase = Math.Floor(beat / PhraseBeats);
        var way = beat / PhraseBeats - phrase;
        return PhraseBeats * (phrase + way + Sway * (Math.Pow(way, 5) - way) / 5);
    }
}
