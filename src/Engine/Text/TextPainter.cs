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
        var glyphs = layout.Glyphs;
        // After a change of size, the letters become sharp one after the other. All at once, the text would seem to twitch.
        var sharp = (int)(glyphs.Length * painter.Grid.SharpLetters);
        if (style.Outline > 0 || style.Shadow > 0)
            for (var i = 0; i < glyphs.Length; i++)
            {
                var opacity = ColorOf(glyphs[i], style, tint).A;
                var isClear = opacity * painter.Opacity < 1;
                Draw(painter, glyphs[i], corner, isClear ? contour with { Hole = style.Soft } : contour, style.OutlineColor.Fade(opacity), i < sharp);
            }
        for (var i = 0; i < glyphs.Length; i++) Draw(painter, glyphs[i], corner, new(style.Soft), ColorOf(glyphs[i], style, tint), i < sharp);
    }

    /// <summary>Returns the colour of a letter. A colour from a tag in the text is not tinted, but takes on the tint's opacity.</summary>
    static Color ColorOf(in PlacedGlyph glyph, TextStyle style, Color tint) => glyph.Color?.Fade(tint.A) ?? style.Color * tint;

    static void Draw(Painter painter, in PlacedGlyph glyph, Vector2 corner, GlyphForm form, Color color, bool isSharp)
    {
        var resolution = painter.Grid.Resolution;
        var size = MathF.Round(glyph.Size * resolution * GlyphKey.Phases) / GlyphKey.Phases;
        var key = new GlyphKey(glyph.Glyph, glyph.Bold, glyph.Italic, size, 0, form);
        var place = corner + glyph.Position;
        if (painter.Grid.IsUpright) DrawUnscaled(painter, key, Vector2.Transform(place, painter.ToWindow), color, isSharp);
        else if (GlyphPicture.Find(key) is { IsEmpty: false } picture)
        {
            var shift = new Vector2(picture.Left, picture.Bottom) / resolution;
            var extent = new Vector2(picture.Region.Width, picture.Region.Height) / resolution;
            painter.DrawRegion(picture.Region, new(place + shift, extent), color);
        }
    }

    /// <summary>Draws a glyph pixel by pixel. If it rests, it is on whole pixels of the window, since positions between them would blur it.</summary>
    static void DrawUnscaled(Painter painter, in GlyphKey key, Vector2 pixel, Color color, bool isSharp)
    {
        var step = MathF.Floor(pixel.X * GlyphKey.Phases + 0.5f);
        var phase = isSharp ? (int)step & GlyphKey.Phases - 1 : 0;
        if (GlyphPicture.Find(key with { Phase = phase }) is not { IsEmpty: false } picture) return;
        var real = pixel - new Vector2((float)phase / GlyphKey.Phases, 0);
        var aligned = new Vector2(isSharp ? (step - phase) / GlyphKey.Phases : real.X, MathF.Round(pixel.Y));
        painter.DrawPixels(picture.Region, painter.Grid.Align(real, aligned) + new Vector2(picture.Left, picture.Bottom), color);
    }
}
