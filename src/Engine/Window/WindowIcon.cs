using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Puts a picture into the window's title and the system's lists of windows.</summary>
static unsafe class WindowIcon
{
    const int Size = 128;

    internal static void Set(Picture picture)
    {
        using var pixels = picture.ToBitmap(Size, Size);
        // The system wants colours that their opacity has not darkened.
        using var straight = new SKBitmap(pixels.Info.WithAlphaType(SKAlphaType.Unpremul));
        using var source = pixels.PeekPixels();
        source.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        Raylib.SetWindowIcon(new Raylib_cs.Image
        {
            Data = (void*)straight.GetPixels(), Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });
    }
}
