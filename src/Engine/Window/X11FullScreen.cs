using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Full screen on Linux desktops: asks the window manager for it. The graphics library would only make the window as large as
/// the screen, or switch the monitor to another refresh rate.
/// </summary>
static unsafe partial class X11FullScreen
{
    const string State = "_NET_WM_STATE", FullScreen = "_NET_WM_STATE_FULLSCREEN";

    /// <summary>Type of a property that is a list of atoms.</summary>
    const int Atoms = 4;

    /// <summary>Type of a message from one program to another, and the event masks by which it reaches the window manager.</summary>
    const int ClientMessage = 33, ToManager = 1 << 19 | 1 << 20;

    /// <summary>Whether there is a window manager that knows full screen.</summary>
    internal static bool IsAvailable => X11Events.Connection is not 0 and var display && HasAtom(XDefaultRootWindow(display), "_NET_SUPPORTED", FullScreen);

    /// <summary>Whether the window is in full screen, also if the player has used the desktop's own key. Changes a moment after a request.</summary>
    internal static bool IsOn => X11Events.Window != 0 && HasAtom(X11Events.Window, State, FullScreen);

    /// <summary>Asks the window manager to start or end full screen.</summary>
    internal static void Request(bool wanted)
    {
        var display = X11Events.Connection;
        var message = new Message
        {
            Type = ClientMessage, Window = X11Events.Window, Name = Atom(State), Format = 32, Action = wanted ? 1 : 0, State = Atom(FullScreen), Source = 1,
        };
        XSendEvent(display, XDefaultRootWindow(display), 0, ToManager, &message);
    }

    /// <summary>Returns whether a window's property lists this name.</summary>
    static bool HasAtom(nint window, string property, string name)
    {
        if (XGetWindowProperty(X11Events.Connection, window, Atom(property), 0, short.MaxValue, 0, Atoms, out _, out _, out var count, out _, out var atoms) != 0 || atoms == null)
            return false;
        var isFound = new ReadOnlySpan<nint>(atoms, (int)count).Contains(Atom(name));
        XFree(atoms);
        return isFound;
    }

    /// <summary>Returns the number that stands for a name in X11.</summary>
    static nint Atom(string name) => XInternAtom(X11Events.Connection, name, 0);

    /// <summary>The X11 structure XClientMessageEvent, which is sent as an XEvent.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Message
    {
        [FieldOffset(0)] internal int Type;
        [FieldOffset(32)] internal nint Window;
        [FieldOffset(40)] internal nint Name;
        [FieldOffset(48)] internal int Format;
        [FieldOffset(56)] internal nint Action;
        [FieldOffset(64)] internal nint State;
        [FieldOffset(80)] internal nint Source;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nint window, int propagates, nint receivers, Message* message);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(nint display, nint window, nint property, nint start, nint length, int deletes, nint type,
        out nint foundType, out int format, out nint count, out nint left, out nint* values);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint* values);
}
