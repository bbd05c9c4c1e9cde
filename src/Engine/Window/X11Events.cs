using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Hears, where the events of X11 come in, what the graphics library does not tell: every press and release of a mouse
/// button, of which it loses those within one long frame, and whether anything of the window is seen.
/// </summary>
static unsafe partial class X11Events
{
    const int Press = 4, Release = 5, Visibility = 15, Unmap = 18;
    const int AllCovered = 2;

    static readonly Queue<(Key Button, bool IsDown, Vector2 Place)> heard = [];
    static delegate* unmanaged[Cdecl]<nint, Event*, nint, int> usual;

    /// <summary>On other systems the state of the button has to do.</summary>
    internal static bool IsAvailable { get; private set; }

    /// <summary>The window is covered, or lies on another desktop.</summary>
    internal static bool IsWindowHidden { get; private set; }

    /// <summary>Once the window is there: its connection is the one to listen to.</summary>
    internal static void Listen()
    {
        heard.Clear();
        IsWindowHidden = false;
        IsAvailable = OperatingSystem.IsLinux() && GetDisplay() is not 0;
        if (!IsAvailable) return;
        foreach (var type in (ReadOnlySpan<int>)[Press, Release, Visibility, Unmap]) usual = SetReader(GetDisplay(), type, &Read);
    }

    /// <param name="next">With the place from the window's upper left corner.</param>
    internal static bool TryDequeue(out (Key Button, bool IsDown, Vector2 Place) next) => heard.TryDequeue(out next);

    /// <summary>Called as the window library fetches its events, on its thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, Event* read, nint raw)
    {
        var isKept = usual(display, read, raw);
        if (read->Type is Visibility or Unmap) IsWindowHidden = read->Type == Unmap || read->State == AllCovered;
        else if (KeyOf(read->Button) is { } button) heard.Enqueue((button, read->Type == Press, new(read->X, read->Y)));
        return isKept;
    }

    /// <summary>The numbers between are the wheel.</summary>
    static Key? KeyOf(uint button) =>
        button switch { 1 => Key.MouseLeft, 2 => Key.MouseMiddle, 3 => Key.MouseRight, 8 => Key.MouseBack, 9 => Key.MouseForward, _ => null };

    /// <summary>What is needed of an XButtonEvent or an XVisibilityEvent.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Event
    {
        [FieldOffset(0)] internal int Type;
        [FieldOffset(40)] internal int State;
        [FieldOffset(64)] internal int X;
        [FieldOffset(68)] internal int Y;
        [FieldOffset(84)] internal uint Button;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, Event*, nint, int> SetReader(nint display, int type, delegate* unmanaged[Cdecl]<nint, Event*, nint, int> reader);
}
