using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Sets the icon that the system shows for the window. On macOS, windows have none.</summary>
static unsafe class WindowIcon
{
    const int Size = 128;

    internal static void Set(Picture picture)
    {
        if (OperatingSystem.IsMacOS()) return;
        using var pixels = picture.ToBitmap(Size, Size);
        // The system expects colours that are not multiplied by their opacity.
        using var straight = new SKBitmap(pixels.Info.WithAlphaType(SKAlphaType.Unpremul));
        using var source = pixels.PeekPixels();
        source.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        Raylib.SetWindowIcon(new Raylib_cs.Image
        {
            Data = (void*)straight.GetPixels(), Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });
    }
}
