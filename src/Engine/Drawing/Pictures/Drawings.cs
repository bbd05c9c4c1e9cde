using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What a picture consists of, before it has a size in pixels. It is drawn on any thread.</summary>
interface IDrawing
{
    /// <summary>In canvas units.</summary>
    Vector2 Size { get; }
    Margins Border { get; }

    /// <summary>Fills the area from (0, 0) to its size.</summary>
    void Draw(SKCanvas canvas);
}

/// <summary>A file of pixels: PNG, JPEG or WebP.</summary>
sealed class ImageDrawing(byte[] file) : IDrawing
{
    /// <summary>A kilobyte can hold a picture that no memory does.</summary>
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

/// <summary>Another drawing without its colours.</summary>
sealed class GreyDrawing(IDrawing drawing) : IDrawing
{
    /// <summary>How much the eye makes of red, green and blue, in greys as cool as the rest: ink stays ink.</summary>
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

/// <summary>Another drawing with left and right exchanged.</summary>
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
