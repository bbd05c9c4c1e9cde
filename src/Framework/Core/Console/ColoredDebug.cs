namespace Vrex.CONSOLE;

/// <summary>Writes log lines in which the parts in square brackets are coloured.</summary>
public static class ColoredDebug
{
    /// <summary>Logs a line in one colour.</summary>
    public static void Log(object? msg, SceneObject? context, RichColor color) => Log($"[{msg}]", context, [color.ToStringColor()]);

    /// <summary>Logs a line in which each part in square brackets has the next colour. If there are too few colours, the whole line has the first.</summary>
    public static void Log(object? msg, SceneObject? context, string[] colors)
    {
        var text = $"{msg}";
        var parts = text.Split('[');
        if (colors.Length >= parts.Length - 1) text = parts[0] + string.Concat(parts.Skip(1).Zip(colors, Paint));
        else if (colors.Length > 0) text = text.Color(colors[0]);
        Engine.Log.Info(text, context);
    }

    static string Paint(string part, string color)
    {
        var end = part.IndexOf(']');
        return end < 0 ? part.Color(color) : part[..end].Color(color) + part[(end + 1)..];
    }
}
