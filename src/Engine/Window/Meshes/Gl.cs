using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Functions of OpenGL 1.1 that the graphics library does not offer.</summary>
static unsafe class Gl
{
    internal const int SignedByte = 0x1400;

    const int None = 0, Texture2D = 0x0DE1, CompareMode = 0x884C, CompareToTexture = 0x884E, ViewportState = 0x0BA2;

    static readonly nint library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");

    static readonly delegate* unmanaged<int, int, int, void> setTexture = (delegate* unmanaged<int, int, int, void>)NativeLibrary.GetExport(library, "glTexParameteri");
    static readonly delegate* unmanaged<int, void> chooseDrawnColors = (delegate* unmanaged<int, void>)NativeLibrary.GetExport(library, "glDrawBuffer");
    static readonly delegate* unmanaged<int, void> chooseReadColors = (delegate* unmanaged<int, void>)NativeLibrary.GetExport(library, "glReadBuffer");
    static readonly delegate* unmanaged<int, int*, void> getNumbers = (delegate* unmanaged<int, int*, void>)NativeLibrary.GetExport(library, "glGetIntegerv");

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void> copyToTexture =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void>)NativeLibrary.GetExport(library, "glCopyTexSubImage2D");

    /// <summary>The area that is drawn into, in pixels from the lower left corner of the window or texture.</summary>
    internal static (int Left, int Bottom, int Width, int Height) Viewport
    {
        get
        {
            var area = stackalloc int[4];
            getNumbers(ViewportState, area);
            return (area[0], area[1], area[2], area[3]);
        }
        set => Rlgl.Viewport(value.Left, value.Bottom, value.Width, value.Height);
    }

    /// <summary>Copies the corner at the origin from the texture or window that is drawn into to the same place of another texture.</summary>
    internal static void CopyToTexture(uint texture, int width, int height)
    {
        Rlgl.EnableTexture(texture);
        copyToTexture(Texture2D, 0, 0, 0, 0, 0, width, height);
        Rlgl.DisableTexture();
    }

    /// <summary>Returns a new framebuffer that only has depths. It must say that it has no colours: macOS draws nothing into it otherwise.</summary>
    internal static uint LoadDepthFramebuffer()
    {
        var framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(framebuffer);
        chooseDrawnColors(None);
        chooseReadColors(None);
        Rlgl.DisableFramebuffer();
        return framebuffer;
    }

    /// <summary>Makes a depth texture return how much of it lies behind a given depth, as shadows need.</summary>
    internal static void EnableDepthComparison(uint texture)
    {
        Rlgl.EnableTexture(texture);
        setTexture(Texture2D, CompareMode, CompareToTexture);
        Rlgl.DisableTexture();
    }

    /// <summary>Makes a texture interpolate between its pixels, without repeating at its edges.</summary>
    internal static void SetLinearFilter(uint texture)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }
}
