using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Passes on what the graphics library has to complain about, and picks the graphics device's name from what it tells.</summary>
static unsafe class WindowLog
{
    const string DeviceLine = "> Renderer:";

    /// <summary>How it says that there is no OpenGL, none that is new enough, or no window for another reason.</summary>
    static readonly string[] failures = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLX: Failed", "GLFW: Failed to initialize"];

    internal static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    /// <summary>Once the window is open, only complaints are of interest.</summary>
    internal static void Quieten() => Raylib.SetTraceLogLevel(TraceLogLevel.Warning);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments).Trim();
        if (text.StartsWith(DeviceLine, StringComparison.Ordinal)) Device.Graphics = text[DeviceLine.Length..].Trim();
        if (level == (int)TraceLogLevel.Warning) Log.Warning(text);
        if (level > (int)TraceLogLevel.Warning) Log.Error(text);
        if (Array.Exists(failures, text.Contains)) Screen.Refuse();
    }
}
