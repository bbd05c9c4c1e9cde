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

/// <summary>How a letter is drawn besides its outline. Measures are parts of the font size.</summary>
/// <param name="Line">The width of the line round the letter, half of which lies outside.</param>
/// <param name="Drop">How far down a second copy stands, joined to the first.</param>
/// <param name="Hole">The line of the form that is cut out, or less than 0: what shines through must not lie under it.</param>
readonly record struct GlyphForm(float Line, float Drop = 0, float Hole = -1);
