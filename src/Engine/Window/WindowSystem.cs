using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Finds out whether a window can open at all, and when its screen goes away: the libraries below would end the program without a word.</summary>
public static unsafe class WindowSystem
{
    /// <summary>Numbers by which Windows knows the procedure of a window and the message that the session ends.</summary>
    const int WindowProcedure = -4, EndOfSession = 0x16;

    /// <summary>The procedure of the graphics library, which takes all other messages.</summary>
    static nint usual;

    /// <returns>What is missing, or null.</returns>
    public static string? FindMissingLibrary()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _)) return "OpenGL is missing (libGL.so.1).";
        if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return "X11 is missing (libX11.so.6).";
        if (Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 } screen) return "There is no screen to open a window on: DISPLAY is not set.";
        return CanConnect() ? null : $"There is no screen to open a window on: {screen} accepts no connection.";
    }

    /// <summary>Lets the game end as it should when the screen goes away, as when the user logs out. Needs an open window.</summary>
    internal static void ListenForShutdown()
    {
        if (OperatingSystem.IsWindows()) usual = SetWindowLongPtr((nint)Raylib.GetWindowHandle(), WindowProcedure, &OnMessage);
        if (!OperatingSystem.IsLinux()) return;
        XSetIOErrorHandler(&OnLost);
        XSetErrorHandler(&OnError);
    }

    /// <summary>For the moment in which the library says that it got no window: it would go on without one, and crash.</summary>
    internal static void ExitWithoutWindow(string reason)
    {
        Log.Error($"No window can open. {reason}");
        Environment.Exit(1);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnLost(nint display) => End("The screen is gone");

    /// <summary>Comes when something else has destroyed the window.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnError(nint display, nint error) => End("The screen refuses the window");

    /// <summary>Windows tells the end of a session only to windows, and ends the program as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint OnMessage(nint window, uint message, nint first, nint second) =>
        message == EndOfSession && first != 0 ? End("The session is over") : CallWindowProc(usual, window, message, first, second);

    /// <summary>There is no way back from here: the library takes its connection for closed, and crashes if the window is asked for anything more.</summary>
    static int End(string reason)
    {
        Log.Error($"{reason}, so the game saves and ends.");
        Display.Window = null;
        Game.Close();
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

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [DllImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    static extern nint SetWindowLongPtr(nint window, int index, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> procedure);

    [DllImport("user32.dll", EntryPoint = "CallWindowProcW")]
    static extern nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
