using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds out whether a window can open at all: the graphics library would end the program without a word.</summary>
public static class Screen
{
    static nint connection;

    /// <returns>What is missing, or null.</returns>
    public static string? Missing()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _)) return "OpenGL is missing (libGL.so.1).";
        if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return "X11 is missing (libX11.so.6).";
        return CanConnect() ? null : "There is no screen to open a window on (DISPLAY is not set, or nobody answers there).";
    }

    /// <summary>
    /// Stays connected: when the last program leaves a virtual screen, it starts anew and refuses the next one for a moment.
    /// </summary>
    static bool CanConnect() => connection != 0 || (connection = XOpenDisplay(0)) != 0;

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);
}
