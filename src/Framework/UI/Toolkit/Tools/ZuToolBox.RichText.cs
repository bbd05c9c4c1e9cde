using System.Text;
using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    const string EndOfColor = "</color>";

    /// <summary>The tag that begins a text of this colour.</summary>
    public static string ColorToString(Color color) => $"<color={color.ToHex().ToLowerInvariant()}>";

    public static string Colorize(string text, Color color) => ColorText(text, color);

    /// <summary>Colours all numbers, with the dots and commas in them and after them, but none inside of tags.</summary>
    public static string ColorText(string text, Color color)
    {
        var colored = new StringBuilder();
        var isOpen = false;
        var depth = 0;
        foreach (var letter in text)
        {
            if (letter == '>') depth--;
            else if (letter == '<') depth++;
            else if (depth == 0 && isOpen != BelongsToNumber(letter, isOpen))
            {
                colored.Append(isOpen ? EndOfColor : ColorToString(color));
                isOpen = !isOpen;
            }
            colored.Append(letter);
        }
        return colored.Append(isOpen ? EndOfColor : "").ToString();
    }

    static bool BelongsToNumber(char letter, bool afterDigits) => char.IsAsciiDigit(letter) || afterDigits && (letter is ',' or '.');
}
