namespace Engine;

/// <summary>Finds the line breaks in a text of limited width. Spaces at the end of a line don't count for its width.</summary>
/// <param name="scale">Factor for the size of the glyphs.</param>
/// <param name="room">Largest width of a line.</param>
/// <param name="breaksWords">Whether a word that is too long for a line is broken.</param>
readonly ref struct LineBreaker(ReadOnlySpan<ShapedGlyph> shapedGlyphs, float scale, float room, bool breaksWords)
{
    /// <summary>Precision in canvas units with which the width of balanced lines is found.</summary>
    const float BalancingStep = 2;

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
            if (shapedGlyphs[i].IsSpace && !IsInNumber(i))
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

    /// <summary>Whether a space separates the thousands of a number. No line ends there.</summary>
    bool IsInNumber(int i) =>
        i > 0 && i + 1 < shapedGlyphs.Length && char.IsAsciiDigit(shapedGlyphs[i - 1].Character) && char.IsAsciiDigit(shapedGlyphs[i + 1].Character);

    /// <summary>
    /// Returns a line breaker with the narrowest width in which the paragraph that begins at <paramref name="start"/> takes no
    /// more lines than now. All lines are then about equally long, and no last word stands alone.
    /// </summary>
    internal LineBreaker Balanced(int start)
    {
        var lines = CountLines(start);
        var (tooNarrow, enough) = (0f, room);
        while (lines > 1 && enough - tooNarrow > BalancingStep)
        {
            var middle = (tooNarrow + enough) / 2;
            if (new LineBreaker(shapedGlyphs, scale, middle, breaksWords: false).CountLines(start) <= lines) enough = middle;
            else tooNarrow = middle;
        }
        return new(shapedGlyphs, scale, enough, breaksWords);
    }

    /// <summary>Returns the number of lines of the paragraph that begins at <paramref name="start"/>, or a huge number if a word doesn't fit.</summary>
    int CountLines(int start)
    {
        var lines = 1;
        for (; ; lines++)
        {
            start = FindEnd(start, out var width);
            if (width > room + Tolerance) return int.MaxValue;
            if (start == shapedGlyphs.Length || shapedGlyphs[start - 1].IsLineEnd) return lines;
        }
    }
}
