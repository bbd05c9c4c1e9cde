using System.Numerics;

namespace Engine;

/// <summary>Aligns drawing coordinates with the window's pixels, so that pictures stay sharp.</summary>
readonly struct PixelGrid
{
    /// <summary>Stretch up to which a picture is not painted at a higher resolution. Small animations thus need no new pictures.</summary>
    const float FreeStretch = 1.42f;

    /// <summary>Largest difference in pixels between a picture and its rectangle that counts as rounding.</summary>
    const float LargestRounding = 1.01f;

    readonly Vector2 scale, offset;
    readonly float pixelsPerUnit;

    /// <summary>Whether pictures can be shown pixel by pixel: not rotated, and at the scale for which they are painted.</summary>
    readonly bool isUnscaled;

    internal PixelGrid(Matrix3x2 toWindow, float pixelsPerUnit)
    {
        this.pixelsPerUnit = pixelsPerUnit;
        scale = new(toWindow.M11, toWindow.M22);
        offset = toWindow.Translation;
        isUnscaled = toWindow is { M12: 0, M21: 0 } && Vector2.Distance(Vector2.Abs(scale), new(pixelsPerUnit)) < 1e-4f;

        var stretch = new Vector2(toWindow.M11, toWindow.M12).Length() / pixelsPerUnit;
        Resolution = stretch < FreeStretch ? pixelsPerUnit : pixelsPerUnit * MathF.Pow(2, MathF.Round(MathF.Log2(stretch)));
    }

    /// <summary>Whether letters can be shown pixel by pixel: not rotated, mirrored or scaled.</summary>
    internal bool IsUpright => isUnscaled && scale is { X: > 0, Y: > 0 };

    /// <summary>Pixels painted for each canvas unit. Grows in steps.</summary>
    internal float Resolution { get; }

    /// <summary>Returns the nearest position on whole pixels. Pictures between pixels would be blurred.</summary>
    internal Vector2 Snap(Vector2 place)
    {
        if (!isUnscaled) return place;
        var pixel = place * scale + offset;
        return (new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - offset) / scale;
    }

    /// <summary>Moves a rectangle so that a region's pixels match those of the window. A rectangle of another size than the region stays.</summary>
    internal Rectangle Snap(Rectangle rectangle, AtlasRegion atlasRegion)
    {
        var size = new Vector2(atlasRegion.Width, atlasRegion.Height) / pixelsPerUnit;
        var difference = Vector2.Abs(size - rectangle.Size) * pixelsPerUnit;
        return isUnscaled && MathF.Max(difference.X, difference.Y) < LargestRounding ? new(Snap(rectangle.Min), size) : rectangle;
    }
}
