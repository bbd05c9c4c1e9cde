using System.Numerics;

namespace Engine;

/// <summary>Draws a laid out text. All outlines are drawn before all letters, so that no outline covers the letter next to it.</summary>
static class TextPainter
{
    /// <summary>Draws a text.</summary>
    /// <param name="corner">Upper left corner of the text's rectangle.</param>
    internal static void Draw(Painter painter, TextLayout layout, Vector2 corner, TextStyle style, Color tint)
    {
        var contour = new GlyphForm(style.Soft + 2 * style.Outline, style.Shadow);
        if (style.Outline > 0 || style.Shadow > 0)
            foreach (ref readonly var glyph in layout.Glyphs)
            {
                var opacity = ColorOf(glyph, style, tint).A;
                var isClear = opacity * painter.Opacity < 1;
                Draw(painter, glyph, corner, isClear ? contour with { Hole = style.Soft } : contour, style.OutlineColor.Fade(opacity));
            }
        foreach (ref readonly var glyph in layout.Glyphs) Draw(painter, glyph, corner, new(style.Soft), ColorOf(glyph, style, tint));
    }

    /// <summary>Returns the colour of a letter. A colour from a tag in the text is not tinted, but takes on the tint's opacity.</summary>
    static Color ColorOf(in PlacedGlyph glyph, TextStyle style, Color tint) => glyph.Color?.Fade(tint.A) ?? style.Color * tint;

    static void Draw(Painter painter, in PlacedGlyph glyph, Vector2 corner, GlyphForm form, Color color)
    {
        var resolution = painter.Grid.Resolution;
        var size = MathF.Round(glyph.Size * resolution * GlyphKey.Phases) / GlyphKey.Phases;
        var key = new GlyphKey(glyph.Glyph, glyph.Bold, glyph.Italic, size, 0, form);
        var place = corner + glyph.Position;
        if (painter.Grid.IsUpright) DrawSharp(painter, key, Vector2.Transform(place, painter.ToWindow), color);
        else if (GlyphPicture.Find(key) is { IsEmpty: false } picture)
        {
            var shift = new Vector2(picture.Left, picture.Bottom) / resolution;
            var extent = new Vector2(picture.Region.Width, picture.Region.Height) / resolution;
            painter.DrawRegion(picture.Region, new(place + shift, extent), color);
        }
    }

    /// <summary>Draws a glyph on whole pixels of the window, since positions between them would blur it.</summary>
    static void DrawSharp(Painter painter, in GlyphKey key, Vector2 pixel, Color color)
    {
        var step = (int)MathF.Floor(pixel.X * GlyphKey.Phases + 0.5f);
        var phase = step & GlyphKey.Phases - 1;
        if (GlyphPicture.Find(key with { Phase = phase }) is { IsEmpty: false } picture)
            painter.DrawPixels(picture.Region, (step - phase) / GlyphKey.Phases + picture.Left, (int)MathF.Round(pixel.Y) + picture.Bottom, color);
    }
}
