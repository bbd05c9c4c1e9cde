namespace Engine.Synth;

/// <summary>The chords of a piece of music with the beats at which they begin.</summary>
sealed class Harmony
{
    readonly List<(double Beat, Chord Chord)> changes = [];

    public IEnumerable<Chord> Chords => changes.Select(change => change.Chord);

    /// <summary>Adds the chords of a section, written as <c>C | F G</c>. The chords within a bar have equal lengths. Returns the number of beats added.</summary>
    /// <param name="start">The beat at which the section begins.</param>
    /// <param name="up">Transposition in semitones.</param>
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

    /// <summary>Returns the index of the chord at a beat.</summary>
    public int At(double beat) => changes.FindLastIndex(change => change.Beat <= beat + 0.001);

    /// <summary>Whether a chord begins at a beat.</summary>
    public bool IsChange(double beat) => changes.Exists(change => Math.Abs(change.Beat - beat) < 0.001);

    /// <summary>Returns the beats between two others at which chords begin.</summary>
    public IEnumerable<double> Between(double from, double to) =>
        changes.Select(change => change.Beat).Where(beat => beat > from + 0.001 && beat < to - 0.001);

    /// <summary>Returns a chord by its index. After the last one, the chords start again.</summary>
    public Chord this[int number] => changes[number % changes.Count].Chord;
}
