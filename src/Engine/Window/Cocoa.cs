using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Speaks directly to Cocoa, the window system of macOS. Reads each event of the mouse buttons: a tap on a trackpad presses and releases at
/// once, and the graphics library would miss it. Also hides the menu bar, which would push a full screen down.
/// </summary>
static unsafe partial class Cocoa
{
    const string ObjectiveC = "/usr/lib/libobjc.dylib";

    /// <summary>Class of the graphics library that gets the mouse events of a window.</summary>
    const string View = "GLFWContentView";

    /// <summary>Objective-C's description of a method that gets an object and returns nothing.</summary>
    const string EventMethod = "v@:@";

    /// <summary>Cocoa's flags for a hidden dock, for a hidden menu bar, and for the full screen that macOS itself offers for each window.</summary>
    const nint HideDock = 1 << 1, HideMenuBar = 1 << 3, OwnFullScreen = 1 << 10;

    /// <summary>The mouse buttons in the order of their numbers in Cocoa.</summary>
    static readonly Key[] buttons = [Key.MouseLeft, Key.MouseRight, Key.MouseMiddle, Key.MouseBack, Key.MouseForward];

    /// <summary>The graphics library's own functions for the events, by method.</summary>
    static readonly Dictionary<nint, nint> usual = [];

    /// <summary>Whether Cocoa has reported an event of a button. Until then, and forever if it never does, the game asks the graphics library.</summary>
    internal static bool ReportsButtons { get; private set; }

    /// <summary>Starts reading events. Needs a window that is or was open.</summary>
    internal static void Listen()
    {
        if (!OperatingSystem.IsMacOS() || usual.Count > 0 || GetClass(View) is 0) return;
        foreach (var button in (ReadOnlySpan<string>)["mouse", "rightMouse", "otherMouse"])
        {
            Replace(button + "Down:", &Press);
            Replace(button + "Up:", &Release);
        }
    }

    /// <summary>Shows or hides the menu bar and the dock. They are only hidden while the game is the active program.</summary>
    internal static void ShowMenuBar(bool shown)
    {
        if (!OperatingSystem.IsMacOS()) return;
        var program = Send(GetClass("NSApplication"), GetMethod("sharedApplication"));
        if ((Send(program, GetMethod("presentationOptions")) & OwnFullScreen) != 0) return;
        Send(program, GetMethod("setPresentationOptions:"), shown ? 0 : HideDock | HideMenuBar);
    }

    static void Replace(string name, delegate* unmanaged[Cdecl]<nint, nint, nint, void> reader)
    {
        var method = GetMethod(name);
        usual[method] = GetFunction(GetClass(View), method);
        ReplaceFunction(GetClass(View), method, reader, EventMethod);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Press(nint view, nint method, nint mouseEvent) => ReadButton(view, method, mouseEvent, isDown: true);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Release(nint view, nint method, nint mouseEvent) => ReadButton(view, method, mouseEvent, isDown: false);

    static void ReadButton(nint view, nint method, nint mouseEvent, bool isDown)
    {
        // The library is told of no movement while another program is active. The click that ends this would count at an old place.
        if (!Raylib.IsCursorHidden()) Send(view, GetMethod("mouseMoved:"), mouseEvent);
        CallUsual(view, method, mouseEvent);
        ReportsButtons = true;
        var button = Send(mouseEvent, GetMethod("buttonNumber"));
        if (button < buttons.Length) MouseEvents.Add(buttons[button], isDown, Raylib.GetMousePosition());
    }

    static void CallUsual(nint view, nint method, nint mouseEvent) => ((delegate* unmanaged[Cdecl]<nint, nint, nint, void>)usual[method])(view, method, mouseEvent);

    [LibraryImport(ObjectiveC, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetClass(string name);

    [LibraryImport(ObjectiveC, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetMethod(string name);

    [LibraryImport(ObjectiveC, EntryPoint = "class_getMethodImplementation")]
    private static partial nint GetFunction(nint type, nint method);

    [LibraryImport(ObjectiveC, EntryPoint = "class_replaceMethod", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint ReplaceFunction(nint type, nint method, delegate* unmanaged[Cdecl]<nint, nint, nint, void> function, string types);

    [LibraryImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint target, nint method);

    [LibraryImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint target, nint method, nint value);
}
