/*
 * Finds glyph pictures by key and renders missing ones into the shared atlas. Find asks the static
 * cache first, Make then measures the outline and reserves a region, and Paint fills it. Cached
 * regions are valid only while the atlas holds them, so one lost region discards the whole cache.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A glyph rendered in white in the texture atlas, with the position of its lower left pixel relative to the glyph's origin.</summary>
readonly record struct GlyphPicture(AtlasRegion Region, int Left, int Bottom)
{
    const float Slant = -0.2f;

    static readonly Dictionary<GlyphKey, GlyphPicture> known = [];

    internal bool IsEmpty => Region.Width == 0;

    /// <summary>Returns the rendered glyph, from the cache if possible.</summary>
    internal static GlyphPicture Find(in GlyphKey key)
    {
        if (known.TryGetValue(key, out var picture) && (picture.IsEmpty || Atlas.Holds(picture.Region))) return picture;
        // After a miss the picture is default and thus empty, so only a found picture with a lost
        // region gets here.
        if (!picture.IsEmpty) known.Clear(); // the atlas has been emptied
        return known[key] = Make(key);
    }

    static GlyphPicture Make(GlyphKey key)
    {
        // Glyphs without an outline give an empty picture, which is cached too and needs no
        // region.
        if (FontFace.Of(key.Bold).Outline(key.Glyph, key.Size) is not { IsEmpty: false } outline) return default;
        // Y points down, so the negative slant moves parts above the base line right. Phase 3 adds
        // 0.75 pixels.
        outline.Transform(new SKMatrix(1, key.Italic ? Slant : 0, (float)key.Phase / GlyphKey.Phases, 0, 1, 0, 0, 0, 1));
        var bounds = outline.Bounds;
        // Half the line lies outside: 0.1 at size 40 adds 2 pixels per side.
        bounds.Inflate(key.Form.Line * key.Size / 2, key.Form.Line * key.Size / 2);
        bounds.Bottom += key.Form.Drop * key.Size;
        var pixels = SKRectI.Ceiling(bounds, outwards: true);
        var atlasRegion = Atlas.Add(pixels.Width, pixels.Height, target => Paint(target, pixels.Location, outline, key));
        // Negated because Bottom counts upwards: a lower edge at 3 gives -3.
        return new(atlasRegion, pixels.Left, -pixels.Bottom);
    }

    static void Paint(SKBitmap target, SKPointI corner, SKPath outline, GlyphKey key)
    {
        using var canvas = new SKCanvas(target);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
        canvas.Translate(-corner.X, -corner.Y);
        Draw(key.Form.Line);
        if (key.Form.Drop > 0)
        {
            canvas.Translate(0, key.Form.Drop * key.Size);
            Draw(key.Form.Line);
            canvas.Translate(0, -key.Form.Drop * key.Size);
        }
        if (key.Form.Hole >= 0)
        {
            // Erases what is already drawn, so it must come last. A hole of 0 removes just the
            // filled outline.
            paint.BlendMode = SKBlendMode.DstOut;
            Draw(key.Form.Hole);
        }
        outline.Dispose();

        void Draw(float line)
        {
            paint.Style = line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            paint.StrokeWidth = line * key.Size;
            canvas.DrawPath(outline, paint);
        }
    }
}
