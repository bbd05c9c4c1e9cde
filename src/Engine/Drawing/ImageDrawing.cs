using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A file of pixels: PNG, JPEG or WebP.</summary>
sealed class ImageDrawing(byte[] file) : IDrawing
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKImage image = SKImage.FromEncodedData(file) ?? throw new InvalidDataException("this is no picture.");

    public Vector2 Size => new(image.Width, image.Height);
    public Margins Border => default;

    public void Draw(SKCanvas canvas) => canvas.DrawImage(image, 0, 0, smooth);
}
