namespace Engine.Synth;

/// <summary>The chords of a piece, each from its beat on.</summary>
sealed class Harmony
{
    readonly List<(double Beat, Chord Chord)> changes = [];

    public IEnumerable<Chord> Chords => changes.Select(change => change.Chord);

    /// <summary>Adds bars such as <c>C | F G</c>, whose chords share the bar. Returns how many beats they take.</summary>
    public int Add(string bars, int barBeats, int start, int up)
    {
        var beat = start;
        foreach (var bar in bars.Split('|'))
        {
            var names = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < names.Length; i++)
                changes.Add((beat + (double)barBeats * i / names.Length, Chord.Parse(names[i]).Up(up)));
            beat += barBeats;
        }
        return beat - start;
    }

    /// <summary>The number of the chord that sounds at a beat.</summary>
    public int At(double beat) => changes.FindLastIndex(change => change.Beat <= beat + 0.001);

    public bool IsChange(double beat) => changes.Exists(change => Math.Abs(change.Beat - beat) < 0.001);

    public IEnumerable<double> Between(double from, double to) =>
        changes.Select(change => change.Beat).Where(beat => beat > from + 0.001 && beat < to - 0.001);

    public Chord this[int number] => changes[number % changes.Count].Chord;
}
