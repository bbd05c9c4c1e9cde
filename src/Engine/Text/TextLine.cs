using System.Numerics;

namespace Engine;

/// <summary>One line of a laid out text.</summary>
/// <param name="First">Index of the line's first character in the text, including tags.</param>
/// <param name="Top">Position of the line's upper edge relative to the upper edge of the text's rectangle. Lower lines have smaller values.</param>
/// <param name="Leading">Space between this line and the next.</param>
public readonly record struct TextLine(int First, float Top, float Height, float Leading, float Width)
{
    /// <summary>Index of the first glyph after this line.</summary>
    internal int End { get; init; }
}

/// <summary>A glyph with its final position: the origin on the base line, relative to the upper left corner of the text's rectangle.</summary>
readonly record struct PlacedGlyph(ushort Glyph, bool Bold, bool Italic, float Size, Color? Color, Vector2 Position);
