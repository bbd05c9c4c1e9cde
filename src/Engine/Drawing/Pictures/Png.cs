using SkiaSharp;

namespace Engine;

/// <summary>Writes pixels as a PNG file. Favours speed over a small file.</summary>
static class Png
{
    static readonly SKPngEncoderOptions fast = new(SKPngEncoderFilterFlags.Sub, 1);

    internal static void Write(SKBitmap pixels, Stream file)
    {
        using var pixmap = pixels.PeekPixels();
        using var data = pixmap.Encode(fast) ?? throw new InvalidOperationException("these pixels can't be written as PNG.");
        data.SaveTo(file);
    }
}
