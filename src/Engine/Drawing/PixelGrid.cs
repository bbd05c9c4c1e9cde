using System.Numerics;

namespace Engine;

/// <summary>How the coordinates of what is drawn lie on the window's pixels, and how pictures stay sharp there.</summary>
readonly struct PixelGrid
{
    /// <summary>A tween that makes a thing a little larger than it is does not need a finer picture.</summary>
    const float FreeStretch = 1.42f;

    /// <summary>In pixels: a picture has whole ones, where its area may have a fraction less.</summary>
    const float LargestRounding = 1.01f;

    readonly Vector2 scale, offset;
    readonly float pixelsPerUnit;

    /// <summary>Upright and at the size for which pictures are made: each of their pixels can have one of the window's.</summary>
    readonly bool fits;

    internal PixelGrid(Matrix3x2 toWindow, float pixelsPerUnit)
    {
        this.pixelsPerUnit = pixelsPerUnit;
        scale = new(toWindow.M11, toWindow.M22);
        offset = toWindow.Translation;
        fits = toWindow is { M12: 0, M21: 0 } && Vector2.Distance(Vector2.Abs(scale), new(pixelsPerUnit)) < 1e-4f;

        var stretch = new Vector2(toWindow.M11, toWindow.M12).Length() / pixelsPerUnit;
        Resolution = stretch < FreeStretch ? pixelsPerUnit : pixelsPerUnit * MathF.Pow(2, MathF.Round(MathF.Log2(stretch)));
    }

    /// <summary>As <see cref="fits"/>, and not mirrored: letters can be put on the window as they are.</summary>
    internal bool IsUpright => fits && scale is { X: > 0, Y: > 0 };

    /// <summary>How many pixels a picture gets for each unit. It grows in steps.</summary>
    internal float Resolution { get; }

    /// <summary>The nearest place on whole pixels; half a pixel beside them would blur the picture.</summary>
    internal Vector2 Snap(Vector2 place)
    {
        if (!fits) return place;
        var pixel = place * scale + offset;
        return (new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - offset) / scale;
    }

    /// <summary>Moves the area so that the region's pixels fall on those of the window, if it was made for this size.</summary>
    internal Rectangle Snap(Rectangle rectangle, AtlasRegion atlasRegion)
    {
        var size = new Vector2(atlasRegion.Width, atlasRegion.Height) / pixelsPerUnit;
        var difference = Vector2.Abs(size - rectangle.Size) * pixelsPerUnit;
        return fits && MathF.Max(difference.X, difference.Y) < LargestRounding ? new(Snap(rectangle.Min), size) : rectangle;
    }
}
