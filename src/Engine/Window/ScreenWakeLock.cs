using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Engine;

/// <summary>
/// Keeps the system from switching the screen off or locking it. Windows has a function for this. Linux desktops have a
/// service on the user's D-Bus. On other systems the lock does nothing.
/// </summary>
/// <param name="title">Name of the program, which some desktops show to the user.</param>
sealed class ScreenWakeLock(string title)
{
    /// <summary>Flags of the Windows API: the screen is needed, and the state lasts until the next call.</summary>
    const uint DisplayRequired = 0x2, Continuous = 0x80000000;

    const string Service = "org.freedesktop.ScreenSaver", ServicePath = "/org/freedesktop/ScreenSaver";

    DBusConnection? desktop;
    bool isHeld;

    /// <summary>Whether the screen stays on. Can be set in every frame. The system releases the lock automatically when the program ends.</summary>
    public bool IsHeld
    {
        get => isHeld;
        set
        {
            if (value == isHeld) return;
            isHeld = value;
            if (OperatingSystem.IsWindows()) SetThreadExecutionState(value ? Continuous | DisplayRequired : Continuous);
            if (OperatingSystem.IsLinux()) KeepDesktopAwake(value);
        }
    }

    /// <summary>Starts or ends a connection to the desktop. The desktop forgets the request when the connection ends.</summary>
    void KeepDesktopAwake(bool awake)
    {
        desktop?.Dispose();
        desktop = awake && DBusAddress.Session is { } address ? new(address) : null;
        if (desktop is { } connection) Task.Run(() => Inhibit(connection));
    }

    /// <summary>Asks the desktop to keep the screen on while the connection is open. Nothing happens if there is no desktop or it lacks the service.</summary>
    async Task Inhibit(DBusConnection connection)
    {
        try
        {
            await connection.ConnectAsync();
            await connection.CallMethodAsync(Request(connection));
        }
        catch (Exception error) when (error is DBusExceptionBase or ObjectDisposedException)
        {
            Log.Info($"The screen may switch off: {error.Message}");
        }
    }

    MessageBuffer Request(DBusConnection connection)
    {
        using var request = connection.GetMessageWriter();
        request.WriteMethodCallHeader(Service, ServicePath, Service, "Inhibit", "ss");
        request.WriteString(title);
        request.WriteString("The game is running");
        return request.CreateMessage();
    }

    [DllImport("kernel32.dll")]
    static extern uint SetThreadExecutionState(uint state);
}
