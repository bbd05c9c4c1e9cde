using System.Numerics;

namespace Engine;

/// <summary>A glyph chosen for a place in the text, but without a place on a line yet. Measures are in canvas units.</summary>
/// <param name="Index">Of its first character in the text.</param>
/// <param name="Advance">The way to the next letter.</param>
/// <param name="Shift">From the pen to where the glyph stands, as accents need it.</param>
readonly record struct ShapedGlyph(char Character, int Index, int Run, ushort Glyph, float Size, float Advance, Vector2 Shift)
{
    internal bool IsSpace => Character == ' ';
    internal bool IsLineEnd => Character == '\n';
}
