using System.Numerics;

namespace Engine;

/// <summary>A letter where it is to be drawn: its origin on the base line, seen from the upper left corner of the text's rectangle.</summary>
readonly record struct PlacedGlyph(ushort Glyph, bool Bold, bool Italic, float Size, Color? Color, Vector2 Place);
