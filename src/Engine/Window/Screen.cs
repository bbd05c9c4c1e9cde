using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds out whether a window can open at all: the graphics library would end the program without a word.</summary>
public static class Screen
{
    /// <returns>What is missing, or null.</returns>
    public static string? Missing()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _)) return "OpenGL is missing (libGL.so.1).";
        if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return "X11 is missing (libX11.so.6).";
        return CanConnect() ? null : "There is no screen to open a window on (DISPLAY is not set, or nobody answers there).";
    }

    static bool CanConnect()
    {
        var display = XOpenDisplay(0);
        if (display == 0) return false;
        XCloseDisplay(display);
        return true;
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
