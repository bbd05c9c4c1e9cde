using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Checks whether a window can open, tells why the program can't go on, and ends the game properly when the screen is
/// lost. The graphics libraries would end the program without a message.
/// </summary>
public static unsafe class WindowSystem
{
    /// <summary>Numbers in the Windows API for the process that has started this one, and for a message box that shows an error.</summary>
    const int ParentProcess = -1, ErrorIcon = 0x10;

    /// <summary>Checks whether a window can open.</summary>
    /// <returns>A sentence that says what is missing, or null if nothing is.</returns>
    public static string? FindMissingLibrary()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libGL.so.1", out _)) return "OpenGL is missing (libGL.so.1).";
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libX11.so.6", out _)) return "X11 is missing (libX11.so.6).";
        if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out _))
            return OperatingSystem.IsMacOS()
                ? $"macOS blocks the graphics library. If you have downloaded the games, type this in Terminal: xattr -dr com.apple.quarantine \"{AppContext.BaseDirectory}\""
                : "The graphics library does not run on this system: it needs an x64 processor, and on Linux glibc 2.35 or newer.";
        if (!OperatingSystem.IsLinux()) return null;
        if (Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 } screen) return "There is no screen to open a window on: DISPLAY is not set.";
        return CanConnect() ? null : $"There is no screen to open a window on: {screen} accepts no connection.";
    }

    /// <summary>Lets the program print to the shell from which it was started. Windows does not do so for programs with a window.</summary>
    public static void AttachToShell()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(ParentProcess);
    }

    /// <summary>Logs an error because of which the program ends. After a double click on Windows, nobody would see it printed, so a box shows it.</summary>
    public static void ShowError(string error)
    {
        Log.Error(error);
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null) MessageBox(0, error, "Vrex", ErrorIcon);
    }

    /// <summary>Makes the game save and end when the screen is lost, for example when the user logs out. Needs an open window.</summary>
    internal static void ListenForShutdown()
    {
        if (OperatingSystem.IsWindows()) WindowsMessages.Listen();
        if (!OperatingSystem.IsLinux()) return;
        XSetIOErrorHandler(&OnLost);
        XSetErrorHandler(&OnError);
    }

    /// <summary>Tells why no window could open, and ends the program. The graphics library would go on without a window and crash.</summary>
    internal static void ExitWithoutWindow(string reason)
    {
        ShowError($"No window can open. {reason}");
        Environment.Exit(1);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnLost(nint display) => End("The screen is gone");

    /// <summary>Called by X11 when a request fails, for example because another program has destroyed the window.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnError(nint display, nint error) => End("The screen refuses the window");

    /// <summary>Saves the game and ends the program. It can't go on, because the library would crash at the next use of the window.</summary>
    internal static int End(string reason)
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

    [DllImport("kernel32.dll")]
    static extern bool AttachConsole(int process);

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, int kind);
}
