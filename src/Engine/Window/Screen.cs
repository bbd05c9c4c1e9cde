using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds out whether a window can open at all, and when its screen goes away: the libraries below would end the program without a word.</summary>
public static unsafe class Screen
{
    const string Lost = "The screen is gone, so the game has saved and ended.";

    /// <returns>What is missing, or null.</returns>
    public static string? Missing()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _)) return "OpenGL is missing (libGL.so.1).";
        if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return "X11 is missing (libX11.so.6).";
        if (Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 } screen) return "There is no screen to open a window on: DISPLAY is not set.";
        return CanConnect() ? null : $"There is no screen to open a window on: {screen} accepts no connection.";
    }

    /// <summary>Lets the game end as it should when the screen goes away.</summary>
    internal static void Watch()
    {
        if (OperatingSystem.IsLinux()) XSetIOErrorHandler(&End);
    }

    /// <summary>For the moment in which the library says that it got no window: it would go on without one, and crash.</summary>
    internal static void Refuse(string reason)
    {
        Log.Error($"No window can open. {reason}");
        Environment.Exit(1);
    }

    /// <summary>There is no way back from here: the library takes its connection for closed, and crashes if the window is asked for anything more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int End(nint display)
    {
        Display.Window = null;
        Game.Close();
        Log.Error(Lost);
        Environment.Exit(1);
        return 0;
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

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
