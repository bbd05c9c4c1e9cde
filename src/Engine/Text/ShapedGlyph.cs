using System.Numerics;

namespace Engine;

/// <summary>A glyph of a text before line breaking. Measures are in the units of the font size.</summary>
/// <param name="Index">Index of the glyph's first character in the text.</param>
/// <param name="Run">Index of the run that gives the glyph's formatting.</param>
/// <param name="Advance">Distance to the origin of the next glyph.</param>
/// <param name="Shift">Offset from the glyph's normal position, for example of an accent.</param>
readonly record struct ShapedGlyph(char Character, int Index, int Run, ushort Glyph, float Size, float Advance, Vector2 Shift)
{
    internal bool IsSpace => Character == ' ';
    internal bool IsLineEnd => Character == '\n';
}
