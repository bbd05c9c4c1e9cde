namespace Engine;

/// <summary>Finds where lines end that may be so wide. Spaces at a break hang over the edge and don't count.</summary>
readonly ref struct LineBreaker(ReadOnlySpan<ShapedGlyph> shapedGlyphs, float scale, float room, bool breaksWords)
{
    /// <summary>What was measured as wide as its room must fit it, whatever rounding did on the way.</summary>
    internal const float Tolerance = 0.01f;

    readonly ReadOnlySpan<ShapedGlyph> shapedGlyphs = shapedGlyphs;

    /// <summary>The first letter after the line that begins at <paramref name="start"/>.</summary>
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
