using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Reads messages directly from Windows that the graphics library does not report: each event of the mouse buttons and the
/// wheel, and the end of the user's session.
/// </summary>
static unsafe partial class WindowsMessages
{
    /// <summary>Number in the Windows API for a window's message handler.</summary>
    const int Handler = -4;

    /// <summary>Value in the Windows API by which the wheel turns in one notch. Touchpads turn it by less.</summary>
    const float Notch = 120;

    /// <summary>Answer to <see cref="Message.GestureQuery"/>: a long press of a finger or pen is no right click.</summary>
    const int NoPressAndHold = 1;

    /// <summary>Message handler of the graphics library, which gets all other messages.</summary>
    static nint usual;

    /// <summary>Numbers of messages in the Windows API. Each release of a button follows its press.</summary>
    enum Message
    {
        EndSession = 0x16,
        LeftDown = 0x201, LeftUp, RightDown = 0x204, RightUp, MiddleDown = 0x207, MiddleUp, SideDown = 0x20B, SideUp,
        Wheel = 0x20A, SidewaysWheel = 0x20E,
        GestureQuery = 0x2CC,
    }

    /// <summary>Starts reading messages. Needs an open window.</summary>
    internal static void Listen() => usual = SetWindowLong((nint)Raylib.GetWindowHandle(), Handler, &Read);

    /// <summary>
    /// Called by Windows for each message to the window. Windows reports the end of a session only to windows, and ends
    /// the program as soon as this returns.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Read(nint window, Message message, nint first, nint second)
    {
        // For the mouse, both parameters consist of two signed numbers of 16 bits.
        var (value, place) = ((short)(first >> 16), new Vector2((short)second, (short)(second >> 16)));
        switch (message)
        {
            case Message.EndSession when first != 0: return WindowSystem.End("The session is over");
            case Message.GestureQuery: return NoPressAndHold;
            case Message.LeftDown or Message.LeftUp: MouseEvents.Add(Key.MouseLeft, message == Message.LeftDown, place); break;
            case Message.RightDown or Message.RightUp: MouseEvents.Add(Key.MouseRight, message == Message.RightDown, place); break;
            case Message.MiddleDown or Message.MiddleUp: MouseEvents.Add(Key.MouseMiddle, message == Message.MiddleDown, place); break;
            case Message.SideDown or Message.SideUp: MouseEvents.Add(value == 1 ? Key.MouseBack : Key.MouseForward, message == Message.SideDown, place); break;
            case Message.Wheel: MouseEvents.AddWheel(0, value / Notch); break;
            case Message.SidewaysWheel: MouseEvents.AddWheel(value / Notch, 0); break;
        }
        return CallUsual(usual, window, message, first, second);
    }

    [LibraryImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLong(nint window, int index, delegate* unmanaged[Stdcall]<nint, Message, nint, nint, nint> handler);

    [LibraryImport("user32.dll", EntryPoint = "CallWindowProcW")]
    private static partial nint CallUsual(nint handler, nint window, Message message, nint first, nint second);
}
