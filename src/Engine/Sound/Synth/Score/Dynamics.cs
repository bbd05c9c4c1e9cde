namespace Engine.Synth;

/// <summary>Marks in a melody or pattern that set the loudness from there on, such as <c>!p!</c> for soft.</summary>
static class Dynamics
{
    /// <summary>Strength of notes before the first mark, from 0 to 1.</summary>
    public const double Usual = 0.72;

    static readonly Dictionary<string, double> marks = new()
    {
        ["!pp!"] = 0.36, ["!p!"] = 0.48, ["!mp!"] = 0.6, ["!mf!"] = Usual, ["!f!"] = 0.86, ["!ff!"] = 1,
    };

    /// <summary>Whether a word is a loudness mark. If so, sets the strength of the following notes, from 0 to 1.</summary>
    public static bool IsMark(string word, ref double strength)
    {
        if (!marks.TryGetValue(word, out var marked)) return false;
        strength = marked;
        return true;
    }
}
