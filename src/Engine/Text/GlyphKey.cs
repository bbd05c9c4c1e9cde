namespace Engine;

/// <summary>Identifies a rendered glyph in the cache.</summary>
/// <param name="Size">Font size in pixels.</param>
/// <param name="Phase">Horizontal position between two pixels, as a multiple of 1 / <see cref="Phases"/> pixel.</param>
readonly record struct GlyphKey(ushort Glyph, bool Bold, bool Italic, float Size, int Phase, GlyphForm Form)
{
    /// <summary>
    /// Number of horizontal positions between two pixels at which glyphs are rendered.
    /// Fewer make small text uneven, more make no visible difference.
    /// </summary>
    internal const int Phases = 4;

    /// <summary>Returns a quick hash code. Uses only the properties that usually differ between the glyphs on a screen.</summary>
    public override int GetHashCode() => HashCode.Combine(Glyph, Size, Phase, Form.Line);
}

/// <summary>Outline and shadow of a rendered glyph. All measures are fractions of the font size.</summary>
/// <param name="Line">Width of the line around the glyph's edge. Half of it lies outside.</param>
/// <param name="Drop">Distance by which a second copy is shifted down, as a hard shadow joined to the glyph.</param>
/// <param name="Hole">Line width of the shape that is cut out of the middle; less than 0 cuts out nothing. Used for outlines of transparent text.</param>
readonly record struct GlyphForm(float Line, float Drop = 0, float Hole = -1);
