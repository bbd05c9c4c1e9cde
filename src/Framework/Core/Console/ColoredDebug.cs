namespace Vrex.CONSOLE;

/// <summary>Logs lines of which the parts in brackets are coloured.</summary>
public static class ColoredDebug
{
    /// <summary>The whole line in one colour.</summary>
    public static void Log(object? msg, SceneObject? context, RichColor color) => Log($"[{msg}]", context, [color.ToStringColor()]);

    /// <summary>Each pair of brackets takes the next colour. With too few colours, the whole line takes the first.</summary>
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
