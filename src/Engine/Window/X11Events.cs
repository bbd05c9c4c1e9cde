using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads events directly from X11 that the graphics library does not report: each event of the mouse, and whether the
/// window is visible. Also reports releases that never reach the window, and keeps a misleading report of the focus from the library.
/// </summary>
static unsafe partial class X11Events
{
    const int KeyPress = 2, KeyRelease = 3, Press = 4, Release = 5, Motion = 6, FocusIn = 9, Visibility = 15, Unmap = 18;

    /// <summary>Number by which X11 reports that a window is completely covered.</summary>
    const int AllCovered = 2;

    /// <summary>Number by which X11 reports that the desktop has given the keyboard back to the window with the focus.</summary>
    const int EndOfGrab = 2;

    /// <summary>Number by which X11 marks a focus event that the window only gets because the pointer is over it. The window has not been given the focus.</summary>
    const int ForPointer = 5;

    /// <summary>Bytes in which X11 tells for each key whether it is down.</summary>
    const int KeyboardSize = 32;

    /// <summary>Number of mouse buttons for which X11 tells whether they are down: left, middle and right.</summary>
    const int KnownButtons = 3;

    /// <summary>Place of the first mouse button's bit among the bits that X11 returns for the pointer.</summary>
    const int FirstButtonBit = 8;

    /// <summary>X11 numbers of the keys that went down and have not come up since, as far as X11 has reported.</summary>
    static readonly HashSet<uint> heldKeys = [];

    /// <summary>X11 numbers of the mouse buttons that went down and have not come up since, as far as X11 has reported.</summary>
    static readonly HashSet<uint> heldButtons = [];

    /// <summary>Whether the desktop has used the keyboard, for example to switch windows, and may have kept the release of held keys to itself.</summary>
    static bool mayMissKeyReleases;

    /// <summary>Whether a mouse button may be held whose release another window or the desktop gets.</summary>
    static bool mayMissButtonReleases;

    /// <summary>X11's own function that reads an event. <see cref="Read"/> takes its place and calls it first.</summary>
    static delegate* unmanaged[Cdecl]<nint, Event*, nint, int> usual;

    /// <summary>The window's connection to X11; 0 without one.</summary>
    internal static nint Connection => OperatingSystem.IsLinux() ? GetDisplay() : 0;

    /// <summary>The window's number in X11, or 0 until the window has been shown.</summary>
    internal static nint Window { get; private set; }

    /// <summary>
    /// Whether there is no window manager, which would give the focus to the window that the player uses. The window under the pointer then
    /// has the focus, unless another has asked for it. A window manager that doesn't know full screen counts as none.
    /// </summary>
    internal static bool IsUnmanaged { get; private set; }

    /// <summary>Whether the window is covered or on another desktop.</summary>
    internal static bool IsWindowHidden { get; private set; }

    /// <summary>
    /// Whether the window has the focus at this moment, even if no event has reported it yet. True on other systems, without a window
    /// manager, and until the window has been shown.
    /// </summary>
    internal static bool IsWindowFocused
    {
        get
        {
            if (Window is 0 || IsUnmanaged) return true;
            XGetInputFocus(Connection, out var focused, out _);
            return focused == Window;
        }
    }

    /// <summary>Starts reading events. Needs an open window, since it uses the window's connection.</summary>
    internal static void Listen()
    {
        (IsWindowHidden, Window, mayMissKeyReleases, mayMissButtonReleases) = (false, 0, false, false);
        heldKeys.Clear();
        heldButtons.Clear();
        if (Connection is 0) return;
        IsUnmanaged = !X11FullScreen.IsAvailable;
        foreach (var type in (ReadOnlySpan<int>)[KeyPress, KeyRelease, Press, Release, Motion, FocusIn, Visibility, Unmap]) usual = SetReader(Connection, type, &Read);
    }

    /// <summary>Expects that another window may get the release of a held mouse button. Called when the pointer is freed and may leave the window.</summary>
    internal static void ExpectMissedButtonReleases() => mayMissButtonReleases = true;

    /// <summary>
    /// Reports the end of each press whose release has not reached the window. It would take the key or mouse button for held until the
    /// next press. The library notices keys at its next look, mouse buttons are reported at once.
    /// </summary>
    /// <returns>Whether the desktop has used the keyboard since the last call, so that keys may come up at the library's next look.</returns>
    internal static bool ReportMissedReleases()
    {
        if (Window is 0) return false;
        mayMissButtonReleases = (mayMissButtonReleases || mayMissKeyReleases) && ReportMissedButtons();
        if (!mayMissKeyReleases) return false;
        mayMissKeyReleases = false;
        var keyboard = stackalloc byte[KeyboardSize];
        XQueryKeymap(Connection, keyboard);
        foreach (var key in heldKeys.ToArray())
        {
            if ((keyboard[key / 8] >> (int)(key % 8) & 1) != 0) continue;
            heldKeys.Remove(key);
            var release = new Event { Type = KeyRelease, Display = Connection, Window = Window, Button = key };
            XPutBackEvent(Connection, &release);
        }
        return true;
    }

    /// <summary>Reports the end of each press of a mouse button that X11 no longer takes for held.</summary>
    /// <returns>Whether a button is still held, so that its release may be missed later.</returns>
    static bool ReportMissedButtons()
    {
        XQueryPointer(Connection, Window, out _, out _, out _, out _, out _, out _, out var state);
        var isAnyHeld = false;
        for (var i = 0; i < KnownButtons; i++)
        {
            var isHeld = (state >> (FirstButtonBit + i) & 1) != 0;
            isAnyHeld |= isHeld;
            // X11 has sent all earlier events before its answer. Without a release among them, none will come.
            if (!isHeld && heldButtons.Remove((uint)i + 1)) InputState.KeyLost(KeyOf((uint)i + 1)!.Value);
        }
        return isAnyHeld;
    }

    /// <summary>Called for each event when the graphics library fetches new ones.</summary>
    /// <returns>0 if the library must not see the event.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, Event* read, nint raw)
    {
        var isKept = usual(display, read, raw);
        if (read->Type is Visibility or Unmap) (Window, IsWindowHidden) = (read->Window, read->Type == Unmap || read->State == AllCovered);
        // The window manager is hiding the window. The library would believe that the focus has returned.
        else if (read->Type == FocusIn && read->Detail == ForPointer && !IsUnmanaged) return 0;
        else if (read->Type == FocusIn) mayMissKeyReleases |= read->State == EndOfGrab;
        else if (read->Type == KeyPress) heldKeys.Add(read->Button);
        else if (read->Type == KeyRelease) heldKeys.Remove(read->Button);
        else if (read->Type == Motion) MouseEvents.Add(null, isDown: false, new(read->X, read->Y));
        else if (KeyOf(read->Button) is { } button)
        {
            if (read->Type == Press) heldButtons.Add(read->Button);
            else heldButtons.Remove(read->Button);
            MouseEvents.Add(button, read->Type == Press, new(read->X, read->Y));
        }
        else if (read->Type == Press) AddWheel(read->Button);
        return isKept;
    }

    /// <summary>Returns the key for an X11 button number, or null for the numbers of the mouse wheel.</summary>
    static Key? KeyOf(uint button) =>
        button switch { 1 => Key.MouseLeft, 2 => Key.MouseMiddle, 3 => Key.MouseRight, 8 => Key.MouseBack, 9 => Key.MouseForward, _ => null };

    /// <summary>Reports one notch of the wheel. X11 has a button number for each direction: up, down, left and right.</summary>
    static void AddWheel(uint button) => MouseEvents.AddWheel(button switch { 6 => -1, 7 => 1, _ => 0 }, button switch { 4 => 1, 5 => -1, _ => 0 });

    /// <summary>Fields needed from the X11 structures for events, such as XButtonEvent and XVisibilityEvent. For keys, Button is the key's number.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] internal int Type;
        [FieldOffset(24)] internal nint Display;
        [FieldOffset(32)] internal nint Window;
        [FieldOffset(40)] internal int State;
        [FieldOffset(44)] internal int Detail;
        [FieldOffset(64)] internal int X;
        [FieldOffset(68)] internal int Y;
        [FieldOffset(84)] internal uint Button;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryKeymap(nint display, byte* keyboard);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out int buttons);

    [LibraryImport("libX11.so.6")]
    private static partial int XPutBackEvent(nint display, Event* put);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetInputFocus(nint display, out nint focused, out int afterwards);

    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, Event*, nint, int> SetReader(nint display, int type, delegate* unmanaged[Cdecl]<nint, Event*, nint, int> reader);
}
