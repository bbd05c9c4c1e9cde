using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Passes warnings and errors of the graphics library to the game's log, and reads the name of the graphics device from its
/// messages. Ignores its messages about sound, since <see cref="SoundDevice"/> reports whether there is any.
/// </summary>
static unsafe class WindowLog
{
    const string DeviceLine = "> Renderer:";

    static readonly string[] aboutSound = ["AUDIO:", "STREAM:", "miniaudio:"];

    /// <summary>Messages that mean that no window can open, and the reason to report.</summary>
    static readonly (string Sign, string Reason)[] failures =
    [
        ("GLFW: Error: 65542", "The screen offers no OpenGL."),
        ("GLFW: Error: 65543", "The game needs OpenGL 3.3, which the graphics driver of this machine does not offer."),
        ("GLFW: Error: 65544", "The system refuses it."),
        ("GLFW: Error: 65545", "The screen has no fitting kind of pixels."),
        ("GLFW: Failed to initialize", "The system lets nobody open one."),
    ];

    static bool isOpening;

    /// <summary>Starts to receive the messages of the graphics library. Call this before a window opens, or its first messages are missed.</summary>
    internal static void Listen()
    {
        isOpening = true;
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    /// <summary>Limits the messages to warnings and errors. Call this once the window is open.</summary>
    internal static void Quieten()
    {
        isOpening = false;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments).Trim();
        if (Array.Exists(aboutSound, sign => text.StartsWith(sign, StringComparison.Ordinal))) return;
        if (text.StartsWith(DeviceLine, StringComparison.Ordinal)) Device.Graphics = text[DeviceLine.Length..].Trim();
        if (level == (int)TraceLogLevel.Warning) Log.Warning(text);
        if (level > (int)TraceLogLevel.Warning) Log.Error(text);
        if (isOpening && Array.Find(failures, failure => text.Contains(failure.Sign)).Reason is { } reason) WindowSystem.ExitWithoutWindow($"{reason} ({text})");
    }
}
