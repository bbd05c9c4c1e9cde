using System.Text.RegularExpressions;

namespace Engine.Synth;

/// <summary>Converts between note names, piano keys and frequencies. Pitches are counted in semitones; 60 is middle C.</summary>
static partial class Pitch
{
    /// <summary>Frequency of middle C in hertz.</summary>
    public const double MiddleC = 261.626;

    static readonly int[] naturals = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>Returns the frequency of a pitch in hertz.</summary>
    public static double Hertz(double pitch) => MiddleC * Math.Pow(2, (pitch - 60) / 12);

    /// <summary>Converts a note name such as A, Bb or F#3 to a pitch. Without a number, the octave above middle C is meant.</summary>
    public static int Parse(string name)
    {
        if (NoteName().Match(name) is not { Success: true } match) throw new FormatException($"'{name}' is no note name");
        var octave = match.Groups[3].Length > 0 ? int.Parse(match.Groups[3].Value) : 4;
        return 12 * (octave + 1) + naturals[Degree(name[0])] + Accidental(match.Groups[2].Value);
    }

    /// <summary>Returns the pitch of a white key of the piano. The keys are counted from the lowest C, with seven per octave.</summary>
    public static int OfWhiteKey(int key) => 12 * (key / 7) + naturals[key % 7];

    /// <summary>Returns the position of a note letter in the octave, from 0 for C to 6 for B.</summary>
    public static int Degree(char letter) => (char.ToUpperInvariant(letter) - 'C' + 7) % 7;

    static int Accidental(string sign) => sign switch { "#" => 1, "b" => -1, _ => 0 };

    [GeneratedRegex("^([A-G])([#b]?)(\\d?)$")]
    private static partial Regex NoteName();
}
