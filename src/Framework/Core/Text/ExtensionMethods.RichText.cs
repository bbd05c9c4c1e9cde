namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Wraps the text in a colour tag.</summary>
    /// <param name="color">Name of a colour, or "#RRGGBB".</param>
    public static string Color(this string need, string color) => $"<color={color}>{need}</color>";

    /// <summary>Wraps the text in a tag with this colour. The opacity is ignored.</summary>
    public static string Color(this string need, Color color) => need.Color(color.ToHex());

    /// <summary>Returns the colour as "#RRGGBB", without its opacity.</summary>
    public static string ToHex(this Color color) => $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    /// <summary>Returns the colour with another opacity, 0 to 1.</summary>
    public static Color SetAlpha(this Color color, float a) => color with { A = a };

    /// <summary>Returns the colour's name as rich text needs it: in lower case.</summary>
    public static string ToStringColor(this RichColor color) => color.ToString().ToLowerInvariant();

    /// <summary>Wraps the text in rich-text tags, given as "color:red;size:20;style:b,i".</summary>
    public static string FormatString(this string need, string format)
    {
        var parameters = new Dictionary<TextParameter, string>();
        foreach (var entry in format.Split(';'))
            if (entry.Split(':') is [var name, var value, ..] && Enum.TryParse<TextParameter>(name, ignoreCase: true, out var parameter))
                parameters[parameter] = value;
        return need.FormatString(parameters);
    }

    /// <summary>Wraps the text in rich-text tags, given by their keys. Several styles are separated by commas.</summary>
    public static string FormatString(this string need, IReadOnlyDictionary<TextParameter, string> parameters)
    {
        if (parameters.TryGetValue(TextParameter.Color, out var color)) need = need.Color(color);
        if (parameters.TryGetValue(TextParameter.Size, out var size)) need = $"<size={size}>{need}</size>";
        if (!parameters.TryGetValue(TextParameter.Style, out var styles)) return need;
        return styles.Split(',').Aggregate(need, (text, style) => $"<{style}>{text}</{style}>");
    }
}

/// <summary>Colour names known to rich text.</summary>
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

/// <summary>Keys of a rich-text format, such as "color" in "color:red".</summary>
public enum TextParameter { Color = 0, Size = 1, Style = 2 }
