namespace Engine.Synth;

/// <summary>Turns written beats into seconds: tempo, swing, and phrases that breathe.</summary>
/// <param name="Swing">How far the second half of a beat comes late, as a part of the beat; 0.17 is a full triplet.</param>
/// <param name="Sway">How much slower the end of a phrase is than its middle.</param>
sealed record TempoMap(double Tempo, double Swing, double Sway, int PhraseBeats)
{
    public double Seconds(double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        var middle = 0.5 + Swing;
        part = part < 0.5 ? part / 0.5 * middle : middle + (part - 0.5) / 0.5 * (1 - middle);
        return 60 / Tempo * Breathe(whole + part);
    }

    /// <summary>Each phrase lasts as long as it would in strict time; only the beats within it move.</summary>
    double Breathe(double beat)
    {
        var phrase = Math.Floor(beat / PhraseBeats);
        var way = beat / PhraseBeats - phrase;
        return PhraseBeats * (phrase + way + Sway * (Math.Pow(way, 5) - way) / 5);
    }
}
