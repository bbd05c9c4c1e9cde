using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Testing;

/// <summary>
/// Virtual screen on which this process opens its windows. On the user's own screen, his desktop and his mouse would disturb the tests,
/// and their windows would disturb him.
/// </summary>
public sealed class VirtualScreen : IDisposable
{
    const string Server = "/usr/bin/Xvfb", Variable = "DISPLAY";

    /// <summary>Numbers in X11 for the property with the desktop's settings, and for its type.</summary>
    const int SettingsProperty = 23, TextType = 31;

    readonly string? previous = Environment.GetEnvironmentVariable(Variable);
    readonly nint connection;

    /// <param name="scale">Scale of the desktop: 2 for 200 %.</param>
    public VirtualScreen(int width, int height, int scale = 1)
    {
        // With the first option, the server ends when its last connection does, so also when the tests crash.
        string[] options = ["-terminate", "-displayfd", "1", "-nolisten", "tcp", "-screen", "0", $"{width}x{height}x24"];
        using var server = Process.Start(new ProcessStartInfo(Server, options) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        server.BeginErrorReadLine();
        Use(":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb does not start.")));
        connection = XOpenDisplay(0);
        var settings = $"Xft.dpi: {96 * scale}\n";
        XChangeProperty(connection, XDefaultRootWindow(connection), SettingsProperty, TextType, 8, 0, settings, settings.Length);
        XSync(connection, 0);
    }

    /// <summary>Whether <see cref="Share"/> has opened a screen.</summary>
    public static bool IsShared { get; private set; }

    /// <summary>Opens a virtual screen for the rest of the process, if Xvfb is installed and starts.</summary>
    public static void Share()
    {
        if (!OperatingSystem.IsLinux() || !File.Exists(Server)) return;
        try
        {
            _ = new VirtualScreen(1080, 1920);
            IsShared = true;
        }
        catch (InvalidOperationException) { } // In WSL, for example, the folder for its socket is read-only.
    }

    public void Dispose()
    {
        XCloseDisplay(connection);
        Use(previous ?? "");
    }

    static void Use(string screen)
    {
        Environment.SetEnvironmentVariable(Variable, screen);
        Set(Variable, screen, overwrite: 1);
    }

    // The graphics library reads the system's own list of variables, which .NET does not change.
    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int Set([MarshalAs(UnmanagedType.LPUTF8Str)] string variable, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrite);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    static extern int XChangeProperty(nint display, nint window, nint property, nint type, int bits, int mode, string text, int length);

    [DllImport("libX11.so.6")]
    static extern int XSync(nint display, int discard);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
