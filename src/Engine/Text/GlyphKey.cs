namespace Engine;

/// <summary>All that a letter's picture depends on.</summary>
/// <param name="Size">The font size in pixels.</param>
/// <param name="Phase">How far the letter stands to the right of a whole pixel, in parts of <see cref="Phases"/>.</param>
readonly record struct GlyphKey(ushort Glyph, bool Bold, bool Italic, float Size, int Phase, GlyphForm Form)
{
    /// <summary>Fewer make small text uneven, more are not seen.</summary>
    internal const int Phases = 4;

    /// <summary>Quicker than over all parts, and tells apart what stands side by side on a screen.</summary>
    public override int GetHashCode() => HashCode.Combine(Glyph, Size, Phase, Form.Line);
}
