using System.Runtime.InteropServices;

namespace Engine.Tests;

/// <summary>Sends clicks to the window in the middle of the screen, faster than a person could.</summary>
sealed class Mouse : IDisposable
{
    const int Press = 4, Release = 5;
    const nint WindowUnderPointer = 0;

    readonly nint display = Open(0);

    public Mouse()
    {
        var middle = GameWindow.ScreenSize() / 2;
        MovePointer(display, 0, GetRoot(display), 0, 0, 0, 0, (int)middle.X, (int)middle.Y);
        Flush(display, 0);
    }

    /// <param name="button">Number of the button in X11: 1 is the left one, 4 turns the wheel up.</param>
    public void Send(bool isDown, int x, int y, uint button = 1)
    {
        var sent = new Event { Type = isDown ? Press : Release, X = x, Y = y, Button = button };
        Send(display, WindowUnderPointer, 0, 0, ref sent);
        Flush(display, 0);
    }

    public void Dispose() => Close(display);

    /// <summary>The X11 structure XButtonEvent, with the size of the largest event.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public uint Button;
    }

    [DllImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    static extern nint Open(nint name);

    [DllImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    static extern nint GetRoot(nint display);

    [DllImport("libX11.so.6", EntryPoint = "XWarpPointer")]
    static extern int MovePointer(nint display, nint from, nint to, int x, int y, uint width, uint height, int toX, int toY);

    [DllImport("libX11.so.6", EntryPoint = "XSendEvent")]
    static extern int Send(nint display, nint window, int propagate, nint mask, ref Event sent);

    /// <summary>Waits until X11 has handled all requests.</summary>
    [DllImport("libX11.so.6", EntryPoint = "XSync")]
    static extern int Flush(nint display, int discard);

    [DllImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    static extern int Close(nint display);
}
