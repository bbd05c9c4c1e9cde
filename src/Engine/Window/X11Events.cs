using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads events directly from X11 that the graphics library does not report: each event of the mouse, and whether the
/// window is visible.
/// </summary>
static unsafe partial class X11Events
{
    const int Press = 4, Release = 5, Motion = 6, Visibility = 15, Unmap = 18;

    /// <summary>Number by which X11 reports that a window is completely covered.</summary>
    const int AllCovered = 2;

    /// <summary>The library's own reader, which is called first.</summary>
    static delegate* unmanaged[Cdecl]<nint, Event*, nint, int> usual;

    /// <summary>The window's connection to X11; 0 without one.</summary>
    internal static nint Connection => OperatingSystem.IsLinux() ? GetDisplay() : 0;

    /// <summary>The window's number in X11, or 0 until the window has been shown.</summary>
    internal static nint Window { get; private set; }

    /// <summary>Whether the window is covered or on another desktop.</summary>
    internal static bool IsWindowHidden { get; private set; }

    /// <summary>Starts reading events. Needs an open window, since it uses the window's connection.</summary>
    internal static void Listen()
    {
        (IsWindowHidden, Window) = (false, 0);
        if (Connection is 0) return;
        foreach (var type in (ReadOnlySpan<int>)[Press, Release, Motion, Visibility, Unmap]) usual = SetReader(Connection, type, &Read);
    }

    /// <summary>Lets the pointer leave the window, also if another window has the focus.</summary>
    internal static void FreePointer()
    {
        if (Connection is not 0) XUngrabPointer(Connection, 0);
    }

    /// <summary>Called for each event when the graphics library fetches new ones.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, Event* read, nint raw)
    {
        var isKept = usual(display, read, raw);
        if (read->Type is Visibility or Unmap) (Window, IsWindowHidden) = (read->Window, read->Type == Unmap || read->State == AllCovered);
        else if (read->Type == Motion) MouseEvents.Add(null, isDown: false, new(read->X, read->Y));
        else if (KeyOf(read->Button) is { } button) MouseEvents.Add(button, read->Type == Press, new(read->X, read->Y));
        else if (read->Type == Press) AddWheel(read->Button);
        return isKept;
    }

    /// <summary>Returns the key for an X11 button number, or null for the numbers of the mouse wheel.</summary>
    static Key? KeyOf(uint button) =>
        button switch { 1 => Key.MouseLeft, 2 => Key.MouseMiddle, 3 => Key.MouseRight, 8 => Key.MouseBack, 9 => Key.MouseForward, _ => null };

    /// <summary>Reports one notch of the wheel. X11 has a button number for each direction: up, down, left and right.</summary>
    static void AddWheel(uint button) => MouseEvents.AddWheel(button switch { 6 => -1, 7 => 1, _ => 0 }, button switch { 4 => 1, 5 => -1, _ => 0 });

    /// <summary>Fields needed from the X11 structures XButtonEvent, XMotionEvent and XVisibilityEvent.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Event
    {
        [FieldOffset(0)] internal int Type;
        [FieldOffset(32)] internal nint Window;
        [FieldOffset(40)] internal int State;
        [FieldOffset(64)] internal int X;
        [FieldOffset(68)] internal int Y;
        [FieldOffset(84)] internal uint Button;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial int XUngrabPointer(nint display, nint time);

    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, Event*, nint, int> SetReader(nint display, int type, delegate* unmanaged[Cdecl]<nint, Event*, nint, int> reader);
}
