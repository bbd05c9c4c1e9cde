using System.Numerics;

namespace Engine;

/// <summary>Aligns drawing coordinates with the window's pixels, so that what rests is sharp.</summary>
readonly struct PixelGrid
{
    /// <summary>Stretch up to which a picture is not painted at a higher resolution. Small animations thus need no new pictures.</summary>
    const float FreeStretch = 1.42f;

    /// <summary>Largest difference in pixels between a picture and its rectangle that counts as rounding.</summary>
    const float LargestRounding = 1.01f;

    readonly Vector2 scale, offset;
    readonly float pixelsPerUnit;
    readonly PixelSnapping snapping;

    /// <summary>Whether pictures can be shown pixel by pixel: not rotated, and at the scale for which they are painted.</summary>
    readonly bool isUnscaled;

    internal PixelGrid(Matrix3x2 toWindow, float pixelsPerUnit, PixelSnapping snapping)
    {
        this.pixelsPerUnit = pixelsPerUnit;
        this.snapping = snapping;
        scale = new(toWindow.M11, toWindow.M22);
        offset = toWindow.Translation;
        isUnscaled = toWindow is { M12: 0, M21: 0 } && Vector2.Distance(Vector2.Abs(scale), new(pixelsPerUnit)) < 1e-4f;

        var stretch = new Vector2(toWindow.M11, toWindow.M12).Length() / pixelsPerUnit;
        Resolution = stretch < FreeStretch ? pixelsPerUnit : pixelsPerUnit * MathF.Pow(2, MathF.Round(MathF.Log2(stretch)));
    }

    /// <summary>Whether letters can be shown pixel by pixel: not rotated, mirrored or scaled.</summary>
    internal bool IsUpright => isUnscaled && scale is { X: > 0, Y: > 0 };

    /// <inheritdoc cref="PixelSnapping.SharpLetters"/>
    internal float SharpLetters => snapping.SharpLetters;

    /// <summary>Whether the widget rests. If not, edges can lie between two pixels.</summary>
    internal bool IsAligned => snapping.Share == Vector2.One;

    /// <summary>Pixels painted for each canvas unit. Grows in steps.</summary>
    internal float Resolution { get; }

    /// <summary>Returns the nearest position on whole pixels if the widget rests. Pictures between pixels would be blurred.</summary>
    internal Vector2 Snap(Vector2 place)
    {
        if (!isUnscaled) return place;
        var pixel = place * scale + offset;
        return (Align(pixel, new(MathF.Round(pixel.X), MathF.Round(pixel.Y))) - offset) / scale;
    }

    /// <summary>
    /// Moves a rectangle so that a region's pixels match those of the window, if the widget rests. A rectangle of another size than the region
    /// stays.
    /// </summary>
    internal Rectangle Snap(Rectangle rectangle, AtlasRegion atlasRegion)
    {
        var size = new Vector2(atlasRegion.Width, atlasRegion.Height) / pixelsPerUnit;
        var difference = Vector2.Abs(size - rectangle.Size) * pixelsPerUnit;
        return isUnscaled && MathF.Max(difference.X, difference.Y) < LargestRounding ? new(Snap(rectangle.Min), Align(rectangle.Size, size)) : rectangle;
    }

    /// <summary>Returns the aligned value for a widget that rests, the real one if it moves, and one in between while it comes to rest.</summary>
    internal Vector2 Align(Vector2 real, Vector2 aligned) => Vector2.Lerp(real, aligned, snapping.Share);
}
