using System.Text.RegularExpressions;

namespace Engine.Synth;

/// <summary>
/// Reads melodies in ABC notation: <c>C</c> is middle C, <c>c</c> an octave higher, <c>c'</c> two,
/// <c>C,</c> an octave lower. <c>^</c> is sharp, <c>_</c> flat, <c>z</c> a rest. A number is the
/// length in eighths, <c>/</c> half an eighth. <c>~</c> adds a quick grace note from above.
/// </summary>
static partial class AbcNotation
{
    const int MiddleC = 35;
    const double GraceSeconds = 0.07;

    /// <summary>Converts the words of a melody to notes.</summary>
    /// <param name="barBeats">Beats per bar, by which bar lines are checked; 0 if the melody has no bar lines.</param>
    public static IEnumerable<ScoreNote> Read(IEnumerable<Token> tokens, double barBeats = 0)
    {
        var beat = 0.0;
        var bar = 0.0;
        var strength = Dynamics.Usual;
        foreach (var token in tokens)
        {
            if (Dynamics.IsMark(token.Text, ref strength)) continue;
            if (token.Text == "|")
            {
                if (beat % barBeats != 0) throw new FormatException($"bar {1 + bar / barBeats} has {(beat - bar) * 2} eighths");
                bar = beat;
                continue;
            }
            if (Note().Match(token.Text) is not { Success: true } note) throw new FormatException($"'{token.Text}' is no note");
            var length = Eighths(note.Groups[5].Value, note.Groups[6].Value) / 2;
            if (note.Groups[3].Value != "z")
            {
                var key = MiddleC + token.Shift + Key(note.Groups[3].Value[0], note.Groups[4].Value);
                var pitch = Pitch.OfWhiteKey(key) + Accidental(note.Groups[2].Value);
                var grace = note.Groups[1].Length > 0;
                if (grace) yield return new ScoreNote(beat, 0.1, Pitch.OfWhiteKey(key + 1), strength * 0.7);
                yield return new ScoreNote(beat, length, pitch, strength, grace ? GraceSeconds : 0);
            }
            beat += length;
        }
    }

    /// <summary>Returns the length of a note in eighths.</summary>
    static double Eighths(string count, string part)
    {
        var eighths = count.Length > 0 ? int.Parse(count) : 1.0;
        return part.Length switch { 0 => eighths, 1 => eighths / 2, _ => eighths / int.Parse(part[1..]) };
    }

    /// <summary>Returns the position on the white keys, counted from middle C.</summary>
    static int Key(char letter, string octaves) =>
        Pitch.Degree(letter) + (char.IsLower(letter) ? 7 : 0) + octaves.Sum(mark => mark == '\'' ? 7 : -7);

    static int Accidental(string sign) => sign switch { "^" => 1, "_" => -1, _ => 0 };

    [GeneratedRegex(@"^(~?)([\^_]?)([A-Ga-gz])([',]*)(\d*)(/\d*)?$")]
    private static partial Regex Note();
}
