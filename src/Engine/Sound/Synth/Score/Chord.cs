using System.Text.RegularExpressions;

namespace Engine.Synth;

/// <summary>A chord, written as C, Am7, F/A or G7sus4. Pitches are numbers from 0 for C to 11 for B.</summary>
/// <param name="Root">The note after which the chord is named.</param>
/// <param name="Bass">The lowest note.</param>
/// <param name="Tones">All notes from the root upwards, with third, fifth and seventh at index 1, 2 and 3.</param>
/// <param name="Tonic">First note of the scale to which the chord belongs.</param>
sealed partial record Chord(int Root, int Bass, int[] Tones, int Tonic = 0)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["6"] = [0, 4, 7, 9], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["m"] = [0, 3, 7], ["m6"] = [0, 3, 7, 9], ["m7"] = [0, 3, 7, 10], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10],
        ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7], ["7sus4"] = [0, 5, 7, 10], ["9sus4"] = [0, 5, 7, 10, 2],
        ["add9"] = [0, 4, 7, 2], ["9"] = [0, 4, 7, 10, 2], ["maj9"] = [0, 4, 7, 11, 2], ["m9"] = [0, 3, 7, 10, 2], ["6/9"] = [0, 4, 7, 9, 2],
    };

    public static Chord Parse(string name)
    {
        if (Symbol().Match(name) is not { Success: true } match || !kinds.TryGetValue(match.Groups[2].Value, out var tones))
            throw new FormatException($"'{name}' is no chord; known kinds: {string.Join(' ', kinds.Keys)}");
        var root = Pitch.Parse(match.Groups[1].Value) % 12;
        var bass = match.Groups[3].Length > 0 ? Pitch.Parse(match.Groups[3].Value) % 12 : root;
        return new Chord(root, bass, [.. tones.Select(tone => (root + tone) % 12)]);
    }

    /// <summary>Returns the chord transposed by a number of semitones.</summary>
    public Chord Up(int semitones) =>
        new((Root + semitones) % 12, (Bass + semitones) % 12, [.. Tones.Select(tone => (tone + semitones) % 12)], (Tonic + semitones) % 12);

    [GeneratedRegex("^([A-G][#b]?)(.*?)(?:/([A-G][#b]?))?$")]
    private static partial Regex Symbol();
}
