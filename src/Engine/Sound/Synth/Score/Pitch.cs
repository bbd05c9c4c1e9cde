using System.Text.RegularExpressions;

namespace Engine.Synth;

/// <summary>Pitches are counted in semitones; 60 is the C in the middle of the piano.</summary>
static partial class Pitch
{
    public const double MiddleC = 261.626;

    static readonly string[] names = ["C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];
    static readonly int[] naturals = [0, 2, 4, 5, 7, 9, 11];

    public static double Hertz(double pitch) => MiddleC * Math.Pow(2, (pitch - 60) / 12);

    public static string Letter(int pitch) => names[pitch % 12];

    /// <summary>Reads a note name such as A, Bb or F#3; without a number it is the octave from middle C up.</summary>
    public static int Parse(string name)
    {
        if (NoteName().Match(name) is not { Success: true } match) throw new FormatException($"'{name}' is no note name");
        var octave = match.Groups[3].Length > 0 ? int.Parse(match.Groups[3].Value) : 4;
        return 12 * (octave + 1) + naturals[Degree(name[0])] + Accidental(match.Groups[2].Value);
    }

    /// <summary>The pitch of a white key, counted from the lowest C: seven to the octave.</summary>
    public static int OfWhiteKey(int key) => 12 * (key / 7) + naturals[key % 7];

    /// <summary>C is 0, B is 6.</summary>
    public static int Degree(char letter) => (char.ToUpperInvariant(letter) - 'C' + 7) % 7;

    static int Accidental(string sign) => sign switch { "#" => 1, "b" => -1, _ => 0 };

    [GeneratedRegex("^([A-G])([#b]?)(\\d?)$")]
    private static partial Regex NoteName();
}
