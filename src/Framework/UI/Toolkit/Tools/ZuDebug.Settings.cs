using Vrex;

namespace ZuTools;

public partial class ZuDebug
{
    /// <summary>The switch for all but what is always shown.</summary>
    public bool enabled = true;

    /// <summary>A text with this mark passes the filters.</summary>
    public string force = ">>>";

    /// <summary>If there are any, only texts that contain one of these are let through.</summary>
    public List<string> filter = [];

    /// <summary>Texts that contain one of these are not.</summary>
    public List<string> ignore = [];

    public Color mainColor = new(0, 0.5f, 0.5f), contextColor = new(0.765f, 0.765f, 0.765f);

    /// <summary>Whether they pass all switches and filters.</summary>
    public bool alwaysShowWarnings, alwaysShowErrors = true;

    /// <summary>The channels. All are there, but off, if nothing is said.</summary>
    public List<Item> items = [];

    readonly Dictionary<DebugType, Item> itemsDict = [];

    /// <summary>How one channel is written.</summary>
    public class Item
    {
        public DebugType type = DebugType.Core;
        public bool enabled;
        public Color color = new(0.565f, 0.565f, 0.565f);
    }

    bool HasFilter => filter.Exists(part => part != "");

    void FillChannels()
    {
        if (items.Count == 0)
            foreach (var type in Enum.GetValues<DebugType>())
                items.Add(ZuCommon.DebugColors.TryGetValue(type, out var color) ? new() { type = type, color = color } : new() { type = type });
        foreach (var item in items) itemsDict[item.type] = item;
    }

    bool IsAlwaysShown(LogLevel level) => level == LogLevel.Error && alwaysShowErrors || level == LogLevel.Warning && alwaysShowWarnings;

    bool IsOpen(LogLevel level, DebugType type) =>
        IsAlwaysShown(level) || enabled && itemsDict.TryGetValue(type, out var item) && item.enabled;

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
