using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Passes on what the graphics library has to complain about, and picks the graphics device's name from what it tells.</summary>
static unsafe class WindowLog
{
    const string DeviceLine = "> Renderer:", FailureLine = "GLFW: Failed to initialize";

    internal static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments).Trim();
        if (text.StartsWith(DeviceLine, StringComparison.Ordinal)) Device.Graphics = text[DeviceLine.Length..].Trim();
        if (text.StartsWith(FailureLine, StringComparison.Ordinal)) Screen.Refuse();
        if (level == (int)TraceLogLevel.Warning) Log.Warning(text);
        if (level > (int)TraceLogLevel.Warning) Log.Error(text);
    }
}
