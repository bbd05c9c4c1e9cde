using System.Globalization;
using Vrex;

namespace ZuTools;

/// <summary>
/// The UI toolkit's log. Its settings are read from a content file and say which channels and texts are written.
/// Without that file, everything is written.
/// </summary>
public class ZuDebug
{
    const string UsualPath = "Prefabs/UI/ZuDebug", PathPreference = "ZuDebugPath";
    const string FormatFault = "ZuDebug format exception";
    const int MostArguments = 10;

    static ZuDebug? instance;
    static bool sought;

    /// <summary>Whether messages are written. Some warnings and errors may be written regardless.</summary>
    public bool enabled = true;

    /// <summary>Texts that contain this mark bypass the filters.</summary>
    public string force = ">>>";

    /// <summary>If not empty, only texts that contain one of these strings are written.</summary>
    public List<string> filter = [];

    /// <summary>Texts that contain one of these strings are not written.</summary>
    public List<string> ignore = [];

    /// <summary>Colours in log lines of the channel's name and of the view's name.</summary>
    public Color mainColor = new(0, 0.5f, 0.5f), contextColor = new(0.765f, 0.765f, 0.765f);

    /// <summary>Whether warnings, or errors, are written regardless of all switches and filters.</summary>
    public bool alwaysShowWarnings, alwaysShowErrors = true;

    /// <summary>Settings of each channel. If empty, all channels are created and switched off.</summary>
    public List<Item> items = [];

    readonly Dictionary<DebugType, Item> itemsDict = [];

    static ZuDebug() => Game.Resetting += () =>
    {
        instance = null;
        sought = false;
    };

    static void WriteUnfiltered(LogLevel level, ZuView? context, string text) =>
        Engine.Log.Info((level == LogLevel.Info && context == null ? "[NULL] " : "[ZuDebug instance is NULL] ") + text);

    public bool HasFilter => filter.Exists(part => part != "");

    bool IsOpen(LogLevel level, DebugType type) =>
        IsAlwaysShown(level) || enabled && itemsDict.TryGetValue(type, out var item) && item.enabled;

    public static void Log(DebugType type, string format, params object?[] args) => Write(LogLevel.Info, type, null, format, args);
    public static void Log(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Info, type, context, format, args);
    public static void Warning(DebugType type, string format, params object?[] args) => Write(LogLevel.Warning, type, null, format, args);
    public static void Warning(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Warning, type, context, format, args);
    public static void Error(DebugType type, string format, params object?[] args) => Write(LogLevel.Error, type, null, format, args);
    public static void Error(DebugType type, ZuView context, string format, params object?[] args) => Write(LogLevel.Error, type, context, format, args);

    /// <summary>Reads the log's settings from the content. Called by the first message if it has not happened yet.</summary>
    public static void GetInstance()
    {
        sought = true;
        var path = DataFolder.HasCurrent ? DataFolder.Current.Preferences.Get(PathPreference, UsualPath) : UsualPath;
        instance = Resources.Load<ContentData>(path)?.Read<ZuDebug>();
        if (instance == null)
        {
            Error(DebugType.Core, "You need to setup ZuDebug.asset");
            return;
        }
        Engine.Log.Info($"ZuDebug instance loaded at path: {path}".FormatString("color:teal"));
        instance.FillInstance();
        Log(DebugType.Core, "ZuDebug instance loaded at path: {0}", path);
    }

    /// <summary>Formats a text. Logs an error instead of throwing if the format is invalid.</summary>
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

    /// <summary>Settings of one log channel.</summary>
    public class Item
    {
        public DebugType type = DebugType.Core;
        public bool enabled;
        public Color color = new(0.565f, 0.565f, 0.565f);
    }

    void FillInstance()
    {
        if (items.Count == 0)
            foreach (var type in Enum.GetValues<DebugType>())
                items.Add(ZuCommon.DebugColors.TryGetValue(type, out var color) ? new() { type = type, color = color } : new() { type = type });
        foreach (var item in items) itemsDict[item.type] = item;
    }

    bool IsAlwaysShown(LogLevel level) => level == LogLevel.Error && alwaysShowErrors || level == LogLevel.Warning && alwaysShowWarnings;

    void Write(LogLevel level, DebugType type, string? context, string text)
    {
        if (!IsAlwaysShown(level) && !Contains(force) && !Passes()) return;
        var color = itemsDict.TryGetValue(type, out var item) ? item.color : new Item().color;
        var line = context == null
            ? $"Zu{type}: ".Color(mainColor) + text.Color(color)
            : $"{$"Zu{type}: ".Color(mainColor)} {text.Color(color)} {context.Color(contextColor)}";
        line = line.Replace(force, "");
        if (level == LogLevel.Error) Engine.Log.Error(line);
        else if (level == LogLevel.Warning) Engine.Log.Warning(line);
        else Engine.Log.Info(line);

        bool Passes() => (!HasFilter || filter.Exists(Contains)) && !ignore.Exists(Contains);
        bool Contains(string part) => part != "" && (text.Contains(part) || context?.Contains(part) == true);
    }
}

/// <summary>The log channels of the toolkit.</summary>
public enum DebugType
{
    Animation = 0,
    Controller = 1,
    Core = 2,
    Editor = 3,
    Events = 4,
    Input = 5,
    Manager = 6,
    Params = 7,
    Registration = 8,
    Setup = 9,
    Sound = 10,
    Singleton = 11,
    ViewAnimation = 12,
    ViewEvent = 13,
    ViewState = 14,
    Widget = 15,
    Temp = 16,
    Model = 17,
    Saver = 18,
}
