namespace Engine.Synth;

/// <summary>Marks such as <c>!p!</c> say how strongly to play from here on.</summary>
static class Dynamics
{
    public const double Usual = 0.72;

    static readonly Dictionary<string, double> marks = new()
    {
        ["!pp!"] = 0.36, ["!p!"] = 0.48, ["!mp!"] = 0.6, ["!mf!"] = Usual, ["!f!"] = 0.86, ["!ff!"] = 1,
    };

    public static bool IsMark(string word, ref double strength)
    {
        if (!marks.TryGetValue(word, out var marked)) return false;
        strength = marked;
        return true;
    }
}
