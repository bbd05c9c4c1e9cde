using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Source of a picture, independent of its size in pixels. Can draw on any thread.</summary>
interface IDrawing
{
    /// <summary>Size in canvas units.</summary>
    Vector2 Size { get; }

    /// <summary>Width of the border that keeps its shape when the picture is stretched.</summary>
    Margins Border { get; }

    /// <summary>Draws the picture in the area from (0, 0) to <see cref="Size"/>.</summary>
    void Draw(SKCanvas canvas);
}

/// <summary>Picture from a PNG, JPEG or WebP file.</summary>
sealed class ImageDrawing(byte[] file) : IDrawing
{
    /// <summary>Largest number of pixels allowed. A tiny file can contain a picture too large for the memory.</summary>
    const long MostPixels = 1 << 24;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKImage image = Open(file);

    public Vector2 Size => new(image.Width, image.Height);
    public Margins Border => default;

    public void Draw(SKCanvas canvas) => canvas.DrawImage(image, 0, 0, smooth);

    static SKImage Open(byte[] file)
    {
        var image = SKImage.FromEncodedData(file) ?? throw new InvalidDataException("this is no picture.");
        return (long)image.Width * image.Height <= MostPixels ? image : throw new InvalidDataException($"{image.Width} x {image.Height} pixels are too many.");
    }
}

/// <summary>Drawing in shades of grey, made from another drawing.</summary>
sealed class GreyDrawing(IDrawing drawing) : IDrawing
{
    /// <summary>
    /// Colour matrix that weighs red, green and blue by their brightness to the eye. The greys are slightly blue, like
    /// the game's ink colour.
    /// </summary>
    static readonly float[] matrix =
    [
        0.183f, 0.628f, 0.061f, 0, 0.050f,
        0.219f, 0.752f, 0.073f, 0, -0.029f,
        0.185f, 0.634f, 0.062f, 0, 0.185f,
        0, 0, 0, 1, 0,
    ];

    public Vector2 Size => drawing.Size;
    public Margins Border => drawing.Border;

    public void Draw(SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateColorMatrix(matrix);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        drawing.Draw(canvas);
        canvas.Restore();
    }
}

/// <summary>Drawing with left and right exchanged, made from another drawing.</summary>
sealed class MirroredDrawing(IDrawing drawing) : IDrawing
{
    public Vector2 Size => drawing.Size;
    public Margins Border => new(drawing.Border.Right, drawing.Border.Top, drawing.Border.Left, drawing.Border.Bottom);

    public void Draw(SKCanvas canvas)
    {
        canvas.Translate(Size.X, 0);
        canvas.Scale(-1, 1);
        drawing.Draw(canvas);
    }
}
