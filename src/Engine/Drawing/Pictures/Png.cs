using SkiaSharp;

namespace Engine;

/// <summary>Writes pixels as PNG, quickly rather than small.</summary>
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
