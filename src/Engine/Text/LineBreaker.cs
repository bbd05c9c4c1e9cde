namespace Engine;

/// <summary>Finds the line breaks in a text of limited width. Spaces at the end of a line don't count for its width.</summary>
/// <param name="scale">Factor for the size of the glyphs.</param>
/// <param name="room">Largest width of a line.</param>
/// <param name="breaksWords">Whether a word that is too long for a line is broken.</param>
readonly ref struct LineBreaker(ReadOnlySpan<ShapedGlyph> shapedGlyphs, float scale, float room, bool breaksWords)
{
    /// <summary>Tolerance for rounding errors. A text must fit into exactly the width that was measured for it.</summary>
    internal const float Tolerance = 0.01f;

    readonly ReadOnlySpan<ShapedGlyph> shapedGlyphs = shapedGlyphs;

    /// <summary>Returns the index of the first glyph after the line that begins at <paramref name="start"/>.</summary>
    internal int FindEnd(int start, out float width)
    {
        width = 0;
        var (wordStart, widthBefore) = (start, 0f);
        for (var i = start; i < shapedGlyphs.Length; i++)
        {
            if (shapedGlyphs[i].IsLineEnd) return i + 1;
            var next = width + shapedGlyphs[i].Advance * scale;
            if (shapedGlyphs[i].IsSpace)
            {
                if (wordStart != i) widthBefore = width;
                wordStart = i + 1;
            }
            else if (next > room + Tolerance && i > start)
            {
                if (wordStart > start)
                {
                    width = widthBefore;
                    return wordStart;
                }
                if (breaksWords) return i;
            }
            width = next;
        }
        return shapedGlyphs.Length;
    }
}
