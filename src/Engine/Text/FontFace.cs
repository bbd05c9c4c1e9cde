using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One weight of the game's font. Shapes text and provides the outlines of glyphs.</summary>
sealed class FontFace
{
    /// <summary>Height above the base line and height of a line, as fractions of the font size. Capital letters are vertically centred in the line.</summary>
    internal const float Ascent = 0.96875f, LineHeight = 1.21f;

    const int Unit = 1 << 16;

    static readonly Lazy<FontFace> medium = new(() => new("Inter-Medium.ttf")), bold = new(() => new("Inter-Bold.ttf"));
    static readonly Feature[] changingDigits = [], evenDigits = [new(new Tag('t', 'n', 'u', 'm'), 1)];

    readonly Font shaper;
    readonly SKTypeface typeface;

    /// <param name="name">Name of a file in the common content's folder "fonts".</param>
    FontFace(string name)
    {
        var file = SKData.CreateCopy(File.ReadAllBytes(Path.Combine(ContentFolder.FullPath, "common", "fonts", name)));
        typeface = SKTypeface.FromData(file);
        // The shaper uses the same bytes. Naming the method that frees them keeps them in memory as long as the shaper.
        shaper = new(new Face(new Blob(file.Data, (int)file.Size, MemoryMode.ReadOnly, file.Dispose), 0));
        shaper.SetScale(Unit, Unit);
        shaper.SetFunctionsOpenType();
    }

    /// <summary>Returns the bold or the medium weight of the font.</summary>
    internal static FontFace Of(bool isBold) => (isBold ? bold : medium).Value;

    /// <summary>Converts the buffer's text to positioned glyphs.</summary>
    /// <param name="even">Whether all digits have the same width, which keeps changing numbers from trembling.</param>
    internal void Shape(HarfBuzzSharp.Buffer text, bool even) => shaper.Shape(text, even ? evenDigits : changingDigits);

    /// <summary>Converts measures of a shaped buffer to fractions of the font size.</summary>
    internal static float ToSize(int units) => units / (float)Unit;

    /// <summary>Returns the outline of a glyph at a font size in pixels, or null if it has none.</summary>
    internal SKPath? Outline(ushort glyph, float size)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        return font.GetGlyphPath(glyph);
    }
}
