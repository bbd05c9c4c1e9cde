using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One weight of the game's font: the measures of its letters, and their outlines.</summary>
sealed class FontFace
{
    /// <summary>Of the font size; the middle between them is also the middle of a capital letter.</summary>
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
        typeface = SKTypeface.FromData(file); // keeps the file's bytes in memory, for the shaper as well
        shaper = new(new Face(new Blob(file.Data, (int)file.Size, MemoryMode.ReadOnly), 0));
        shaper.SetScale(Unit, Unit);
        shaper.SetFunctionsOpenType();
    }

    internal static FontFace Of(bool isBold) => (isBold ? bold : medium).Value;

    /// <summary>Chooses and spaces the glyphs of what the buffer holds. Even digits keep a running number from trembling.</summary>
    internal void Shape(HarfBuzzSharp.Buffer text, bool even) => shaper.Shape(text, even ? evenDigits : changingDigits);

    /// <summary>From the units of a shaped buffer to parts of the font size.</summary>
    internal static float ToSize(int units) => units / (float)Unit;

    internal SKPath? Outline(ushort glyph, float size)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        return font.GetGlyphPath(glyph);
    }
}
