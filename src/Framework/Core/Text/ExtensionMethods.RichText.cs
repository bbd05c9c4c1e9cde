namespace Vrex;

public static partial class ExtensionMethods
{
    public static string Color(this string need, string color) => $"<color={color}>{need}</color>";
    public static string Color(this string need, Color color) => need.Color(color.ToHex());

    /// <summary>"#RRGGBB", without the opacity.</summary>
    public static string ToHex(this Color color) => $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    public static Color SetAlpha(this Color color, float a) => color with { A = a };
    public static string ToStringColor(this RichColor color) => color.ToString().ToLowerInvariant();

    /// <summary>Wraps the text in tags, as in "color:red;size:20;style:b,i".</summary>
    public static string FormatString(this string need, string format)
    {
        var parameters = new Dictionary<TextParameter, string>();
        foreach (var entry in format.Split(';'))
            if (entry.Split(':') is [var name, var value, ..] && Enum.TryParse<TextParameter>(name, ignoreCase: true, out var parameter))
                parameters[parameter] = value;
        return need.FormatString(parameters);
    }

    public static string FormatString(this string need, IReadOnlyDictionary<TextParameter, string> parameters)
    {
        if (parameters.TryGetValue(TextParameter.Color, out var color)) need = need.Color(color);
        if (parameters.TryGetValue(TextParameter.Size, out var size)) need = $"<size={size}>{need}</size>";
        if (!parameters.TryGetValue(TextParameter.Style, out var styles)) return need;
        return styles.Split(',').Aggregate(need, (text, style) => $"<{style}>{text}</{style}>");
    }
}

/// <summary>The colours that rich text knows by name.</summary>
public enum RichColor
{
    Aqua = 0,
    Black = 1,
    Blue = 2,
    Brown = 3,
    Darkblue = 5,
    Green = 7,
    Grey = 8,
    Lightblue = 9,
    Lime = 10,
    Magenta = 11,
    Maroon = 12,
    Navy = 13,
    Olive = 14,
    Orange = 15,
    Purple = 16,
    Red = 17,
    Silver = 18,
    Teal = 19,
    White = 20,
    Yellow = 21,
}

/// <summary>The keys of a rich-text style.</summary>
public enum TextParameter { Color = 0, Size = 1, Style = 2 }
