using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Positions the letters of a text in a rectangle: breaks lines, aligns and shrinks the text. Works
/// without a window. An unchanged text is not laid out again, and a changed one reuses the memory.
/// </summary>
public sealed class TextLayout
{
    readonly ShapedText shaped = new();
    readonly List<TextLine> lines = [];
    readonly List<PlacedGlyph> glyphs = [];

    string? text;
    TextFormat format;
    Vector2 room;

    /// <summary>The lines of the text, from top to bottom.</summary>
    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>Width and height that the text takes, even if it is larger than its rectangle.</summary>
    public Vector2 Size { get; private set; }

    internal ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);

    bool IsCentred => (int)format.Align % 3 == 1;

    /// <summary>Lays out a text, unless nothing has changed.</summary>
    /// <param name="room">Width and height of the rectangle. 0 means no limit in that direction.</param>
    public void Set(string text, in TextFormat format, Vector2 room)
    {
        var isSame = text == this.text && format == this.format;
        if (isSame && room == this.room) return;
        if (!isSame) shaped.Set(text, format);
        this.text = text;
        this.format = format;
        this.room = room;
        Place();
    }

    /// <summary>Returns the size that the text takes at its full font size, if lines are broken at this width.</summary>
    public Vector2 Measure(float width) => Break(1, width, breaksWords: true, null);

    /// <summary>Returns the distance of a character from the left edge of the rectangle. Only for texts of one line.</summary>
    internal float PositionOf(int character)
    {
        var x = LeftOf(lines[0]);
        foreach (ref readonly var shapedGlyph in shaped.Glyphs)
            if (shapedGlyph.Index < character) x += shapedGlyph.Advance;
        return x;
    }

    /// <summary>Returns the index of the character that begins nearest to a distance from the left edge of the rectangle. Only for texts of one line.</summary>
    internal int CharacterAt(float place)
    {
        var x = LeftOf(lines[0]);
        foreach (ref readonly var shapedGlyph in shaped.Glyphs)
        {
            if (place < x + shapedGlyph.Advance / 2) return shapedGlyph.Index;
            x += shapedGlyph.Advance;
        }
        return text!.Length;
    }

    /// <summary>Returns the distance of a line from the left edge of the rectangle.</summary>
    float LeftOf(in TextLine line) => (room.X - line.Width) * ((int)format.Align % 3) / 2;

    void Place()
    {
        var scale = FindScale();
        lines.Clear();
        glyphs.Clear();
        Size = Break(scale, room.X, breaksWords: true, lines);
        var top = (Size.Y - room.Y) * ((int)format.Align / 3) / 2;
        var start = 0;
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            line = line with { Top = line.Top + top };
            Place(line, shaped.Glyphs[start..line.End], scale);
            start = line.End;
        }
    }

    void Place(in TextLine line, ReadOnlySpan<ShapedGlyph> shapedGlyphs, float scale)
    {
        var x = LeftOf(line);
        var y = line.Top - line.Height * FontFace.Ascent / FontFace.LineHeight;
        foreach (ref readonly var shapedGlyph in shapedGlyphs)
        {
            var run = shaped.Runs[shapedGlyph.Run];
            var at = new Vector2(x, y) + shapedGlyph.Shift * scale;
            if (!shapedGlyph.IsSpace && !shapedGlyph.IsLineEnd) glyphs.Add(new(shapedGlyph.Glyph, run.Bold, run.Italic, shapedGlyph.Size * scale, run.Color, at));
            x += shapedGlyph.Advance * scale;
        }
    }

    /// <summary>
    /// Returns the factor by which the text is shrunk to fit. The resulting font size
    /// is a whole number, so that shrunk texts can share rendered glyphs.
    /// </summary>
    float FindScale()
    {
        if (format.Shrink <= 0 || Fits(1)) return 1;
        var (fits, tooLarge) = ((int)MathF.Ceiling(format.Shrink), (int)MathF.Ceiling(format.Size));
        while (tooLarge - fits > 1)
        {
            var middle = (fits + tooLarge) / 2;
            if (Fits(middle / format.Size)) fits = middle;
            else tooLarge = middle;
        }
        return Math.Min(1, fits / format.Size);
    }

    bool Fits(float scale)
    {
        var size = Break(scale, room.X, breaksWords: false, null);
        return (room.X <= 0 || size.X <= room.X + LineBreaker.Tolerance) && (room.Y <= 0 || size.Y <= room.Y + LineBreaker.Tolerance);
    }

    /// <summary>Breaks the text into lines, from the top down, and returns the size of all lines together. Centred lines are balanced.</summary>
    /// <param name="into">List to which the lines are added; null if only the size is needed.</param>
    Vector2 Break(float scale, float width, bool breaksWords, List<TextLine>? into)
    {
        var shapedGlyphs = shaped.Glyphs;
        var widest = new LineBreaker(shapedGlyphs, scale, format.Wrap && width > 0 ? width : float.PositiveInfinity, breaksWords);
        var breaker = widest;
        var size = Vector2.Zero;
        var leading = 0f;
        for (var (start, more) = (0, true); more;)
        {
            var beginsParagraph = start == 0 || shapedGlyphs[start - 1].IsLineEnd;
            if (beginsParagraph && IsCentred && into != null) breaker = widest.Balanced(start);
            var end = breaker.FindEnd(start, out var wide);
            var height = Tallest(shapedGlyphs[start..end]) * FontFace.LineHeight * scale;
            size = new(Math.Max(size.X, wide), size.Y + leading + height);
            leading = height * (format.LineSpacing - 1);
            into?.Add(new(FirstCharacter(start), height - size.Y, height, leading, wide) { End = end });
            more = end < shapedGlyphs.Length || end > start && shapedGlyphs[end - 1].IsLineEnd;
            start = end;
        }
        return size;
    }

    /// <summary>Returns the index of a line's first character. Tags before the first letter belong to the line.</summary>
    /// <param name="letter">Index of the line's first glyph.</param>
    int FirstCharacter(int letter)
    {
        if (letter == 0) return 0;
        var before = shaped.Glyphs[letter - 1];
        return before.IsSpace || before.IsLineEnd ? before.Index + 1 : shaped.Glyphs[letter].Index;
    }

    /// <summary>Returns the largest font size in a line. A line break only counts if the line contains nothing else.</summary>
    float Tallest(ReadOnlySpan<ShapedGlyph> line)
    {
        if (line.Length > 1 && line[^1].IsLineEnd) line = line[..^1];
        var tallest = 0f;
        foreach (ref readonly var shapedGlyph in line) tallest = Math.Max(tallest, shapedGlyph.Size);
        return tallest > 0 ? tallest : format.Size;
    }
}
