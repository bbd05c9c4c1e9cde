namespace Engine.Tests;

public class KeyboardLayoutTests
{
    const string French = "  &é\"'(-è_çà)=  AZERTYUIOP\0$  QSDFGHJKLMù² *WXCVBN,;:!", TurkishF = "  1234567890/-  FGĞIODRNHPQW  UİEAÜTKMLYŞ+ XJÖVCÇZSB.,";

    /// <param name="typed">Characters of the keys by scan code.</param>
    /// <param name="labels">Labels of the keys W, A, S, D, Q, M, 2 and [.</param>
    /// <param name="commands">Keys that select all, copy, cut and paste together with Ctrl.</param>
    [Theory]
    [InlineData(French, "Z Q S D A , 2 [", new[] { Key.Q, Key.C, Key.X, Key.V })]
    [InlineData(TurkishF, "G U İ E F S 2 Q", new[] { Key.F, Key.V, Key.Backslash, Key.C })]
    [InlineData("  1234567890-=  ЙЦУКЕНГШЩЗХЪ  ФЫВАПРОЛДЖЭЁ \\ЯЧСМИТЬБЮ.", "W A S D Q M 2 [", new[] { Key.A, Key.C, Key.X, Key.V })]
    [InlineData("  1234567890-=  ;ΣΕΡΤΥΘΙΟΠ[]  ΑΣΔΦΓΗΞΚΛ¨'` \\ΖΧΨΩΒΝΜ,./", "W A S D Q M 2 [", new[] { Key.A, Key.C, Key.X, Key.V })]
    public void KeysAreLabelledAsOnThePlayersKeyboard(string typed, string labels, Key[] commands)
    {
        using var play = new Play();
        KeyboardLayout.Read(code => typed[code]);

        Assert.Equal(labels.Split(' '), new[] { Key.W, Key.A, Key.S, Key.D, Key.Q, Key.M, Key.Two, Key.LeftBracket }.Select(KeyboardLayout.LabelOf));
        Assert.Equal(commands, "ACXV".Select(KeyboardLayout.Find));
        Assert.Equal("Tab", KeyboardLayout.LabelOf(Key.Tab));
    }
}
