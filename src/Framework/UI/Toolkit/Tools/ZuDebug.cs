using System.Globalization;
using Vrex;

namespace ZuTools;

/// <summary>
/// The toolkit's messages to developers. Its settings, a file of the content, say which channels are written and which
/// texts are let through; without them everything is.
/// </summary>
public partial class ZuDebug
{
    const string UsualPath = "Prefabs/UI/ZuDebug", PathPreference = "ZuDebugPath";
    const string FormatFault = "ZuDebug format exception";
    const int MostArguments = 10;

    static bool sought;

    static ZuDebug() => Game.Resetting += () => (instance, sought) = (null, false);

    static ZuDebug? instance;

    public static void Log(DebugType type, string format, params object?[] args) => Write(LogLevel.Info, type, null, format, args);
    public static void Log(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Info, type, context, format, args);
    public static void Warning(DebugType type, string format, params object?[] args) => Write(LogLevel.Warning, type, null, format, args);
    public static void Warning(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Warning, type, context, format, args);
    public static void Error(DebugType type, string format, params object?[] args) => Write(LogLevel.Error, type, null, format, args);
    public static void Error(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Error, type, context, format, args);

    /// <summary>Reads the settings. The first message does it, if nobody did before.</summary>
    public static void GetInstance()
    {
        sought = true;
        var path = DataFolder.IsThere ? DataFolder.Current.Preferences.Get(PathPreference, UsualPath) : UsualPath;
        instance = Resources.Load<ContentData>(path)?.Read<ZuDebug>();
        if (instance == null)
        {
            Error(DebugType.Core, "You need to setup ZuDebug.asset");
            return;
        }
        Engine.Log.Info($"ZuDebug instance loaded at path: {path}".FormatString("color:teal"));
        instance.FillChannels();
        Log(DebugType.Core, "ZuDebug instance loaded at path: {0}", path);
    }

    /// <summary>A faulty format never interrupts whoever has something to say.</summary>
    public static string GetStringFormat(string format, params object?[] args)
    {
        if (args.Length == 0) return format;
        if (args.Length > MostArguments)
        {
            Engine.Log.Error($"Unsupported number of params: {args.Length}");
            return "";
        }
        try { return string.Format(CultureInfo.InvariantCulture, format, args); }
        catch (FormatException)
        {
            Error(DebugType.Core, FormatFault);
            return FormatFault;
        }
    }

    static void Write(LogLevel level, DebugType type, ZuView? context, string format, object?[] args)
    {
        if (!sought) GetInstance();
        if (instance == null) WriteUnfiltered(level, context, GetStringFormat(format, args));
        else if (instance.IsOpen(level, type)) instance.Write(level, type, context?.ID, GetStringFormat(format, args));
    }

    static void WriteUnfiltered(LogLevel level, ZuView? context, string text) =>
        Engine.Log.Info((level == LogLevel.Info && context == null ? "[NULL] " : "[ZuDebug instance is NULL] ") + text);
}
