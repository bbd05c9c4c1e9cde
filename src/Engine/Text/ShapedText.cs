using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text converted to a row of glyphs with their widths, before it is broken into lines.</summary>
sealed class ShapedText
{
    static readonly HarfBuzzSharp.Buffer buffer = new();

    readonly List<TextRun> runs = [];
    readonly List<ShapedGlyph> shapedGlyphs = [];

    internal ReadOnlySpan<TextRun> Runs => CollectionsMarshal.AsSpan(runs);
    internal ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(shapedGlyphs);

    /// <summary>Converts a text to glyphs, replacing the previous ones.</summary>
    internal void Set(string text, in TextFormat format)
    {
        runs.Clear();
        shapedGlyphs.Clear();
        var look = new TextRun(0, text.Length, format.Size, format.Bold);
        if (format.Rich && text.Contains('<')) RichText.Split(text, look, runs);
        else if (text != "") runs.Add(look);
        for (var run = 0; run < runs.Count; run++) Shape(text, run, format);
    }

    void Shape(string text, int index, in TextFormat format)
    {
        var run = runs[index];
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(run.Start, run.Length));
        buffer.GuessSegmentProperties();
        buffer.Direction = HarfBuzzSharp.Direction.LeftToRight;
        FontFace.Of(run.Bold).Shape(buffer, format.HasMonospacedDigits);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < glyphs.Length; i++)
        {
            var at = run.Start + (int)glyphs[i].Cluster;
            var advance = char.IsControl(text[at]) ? 0 : FontFace.ToSize(places[i].XAdvance) + format.LetterSpacing;
            var shift = new Vector2(FontFace.ToSize(places[i].XOffset), FontFace.ToSize(places[i].YOffset));
            shapedGlyphs.Add(new(text[at], at, index, (ushort)glyphs[i].Codepoint, run.Size, advance * run.Size, shift * run.Size));
        }
    }
}

/// <summary>A part of a text with uniform formatting. If its colour is null, it has the colour of the whole text.</summary>
readonly record struct TextRun(int Start, int Length, float Size, bool Bold, bool Italic = false, Color? Color = null);
