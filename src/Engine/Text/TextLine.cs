using System.Numerics;

namespace Engine;

/// <summary>One line of a text that has been laid out.</summary>
/// <param name="First">Its first character in the text, tags counted.</param>
/// <param name="Top">Its upper edge, seen from the upper edge of the text's rectangle; further down is less.</param>
/// <param name="Leading">The space between this line and the next.</param>
public readonly record struct TextLine(int First, float Top, float Height, float Leading, float Width)
{
    /// <summary>The first letter that stands behind this line.</summary>
    internal int End { get; init; }
}

/// <summary>A letter where it is to be drawn: its origin on the base line, seen from the upper left corner of the text's rectangle.</summary>
readonly record struct PlacedGlyph(ushort Glyph, bool Bold, bool Italic, float Size, Color? Color, Vector2 Position);
