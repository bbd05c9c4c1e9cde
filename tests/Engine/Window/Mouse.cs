using System.Runtime.InteropServices;

namespace Engine.Tests;

/// <summary>Sends clicks and keys to the game's window, faster than a person could.</summary>
sealed class Mouse : IDisposable
{
    const int KeyPress = 2, Press = 4, Release = 5, FocusIn = 9;

    /// <summary>Number by which X11 reports that another program no longer uses the keyboard.</summary>
    const int EndOfGrab = 2;

    readonly nint display = Open(0);

    /// <summary>Waits until the window is shown.</summary>
    public Mouse(GameWindow window) => Patience.Until(() =>
    {
        window.Frame(0.01f);
        return X11Events.Window != 0;
    });

    /// <param name="button">Number of the button in X11: 1 is the left one, 4 turns the wheel up.</param>
    public void Send(bool isDown, int x, int y, uint button = 1) => Send(new() { Type = isDown ? Press : Release, X = x, Y = y, Button = button });

    /// <summary>Presses a key.</summary>
    /// <param name="key">Number of the key in X11: 25 is W.</param>
    public void SendKey(uint key) => Send(new() { Type = KeyPress, Button = key });

    /// <summary>Gives the window the focus.</summary>
    /// <param name="afterGrab">Whether it had the focus all the time, but the desktop has used the keyboard.</param>
    public void SendFocus(bool afterGrab) => Send(new() { Type = FocusIn, State = afterGrab ? EndOfGrab : 0 });

    public void Dispose() => Close(display);

    void Send(Event sent)
    {
        sent.Window = X11Events.Window;
        Send(display, sent.Window, 0, 0, ref sent);
        Flush(display, 0);
    }

    /// <summary>The X11 structures XButtonEvent, XKeyEvent and XFocusChangeEvent, with the size of the largest event.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(40)] public int State;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public uint Button;
    }

    [DllImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    static extern nint Open(nint name);

    [DllImport("libX11.so.6", EntryPoint = "XSendEvent")]
    static extern int Send(nint display, nint window, int propagate, nint mask, ref Event sent);

    /// <summary>Waits until X11 has handled all requests.</summary>
    [DllImport("libX11.so.6", EntryPoint = "XSync")]
    static extern int Flush(nint display, int discard);

    [DllImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    static extern int Close(nint display);
}
