using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    const int Thousand = 1000;
    const string EndOfColor = "</color>";

    /// <summary>Describes a list for log lines, such as "List(3): { 1 a NULL}".</summary>
    public static string ToStringF(IList list)
    {
        var elements = string.Concat(list.Cast<object?>().Select(element => $" {Text(element) ?? "NULL"}"));
        return $"List({list.Count}): {{{elements}}}";
    }

    /// <summary>Lists all keys and then all values of a dictionary, for log lines.</summary>
    public static string ToStringF(IDictionary map) =>
        string.Concat(map.Keys.Cast<object?>().Concat(map.Values.Cast<object?>()).Select(part => $"{Text(part)} "));

    /// <summary>Lists the public fields of an object with their values, for log lines.</summary>
    public static string ToStringF(object? obj, bool includeProperties)
    {
        if (obj == null) return "Object is null";
        if (obj is IList list) return ToStringF(list);
        var type = obj.GetType();
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public);
        if (fields.Length == 0) return Text(obj)!;
        var text = new StringBuilder(type.Name + "\n{");
        foreach (var field in fields) Add("\n   ", field.Name, field.GetValue(obj));
        if (includeProperties)
            foreach (var property in type.GetProperties())
                if (property.GetIndexParameters().Length == 0) Add("\n    ", property.Name, property.GetValue(obj));
        return text.Append("\n}\n").ToString();

        void Add(string indent, string name, object? value)
        {
            if (value != null) text.Append($"{indent}{name}: {(value is IList list ? ToStringF(list) : Text(value))}");
        }
    }

    /// <summary>Formats a number with dots between the thousands: "123.456.789".</summary>
    public static string ToDottedString(long value) => value.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '.');

    /// <summary>Formats an amount of money with blanks between the thousands, "123 456", or in short form, "123.4k".</summary>
    public static string CurrencyFormat(long val, bool _short = false)
    {
        if (!_short) return val.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', ' ');
        if (Math.Abs(val) < Thousand) return val.ToString(CultureInfo.InvariantCulture);
        var (whole, tenths) = Math.DivRem(val / (Thousand / 10), 10);
        return tenths == 0 ? $"{whole}k" : $"{whole}.{Math.Abs(tenths)}k";
    }

    public static string CurrencyFormat(double val, bool _short = false) => CurrencyFormat((long)val, _short);

    /// <summary>Returns how many times the value must be divided by 10 until it is 10 or less.</summary>
    public static int Value10Degree(double value)
    {
        var degree = 0;
        for (; value > 10; value /= 10) degree++;
        return degree;
    }

    /// <summary>Returns a short hash by which texts can be compared. Not suitable for security.</summary>
    public static string GetMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    static string? Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) is { } text && value != null ? text : null;

    /// <summary>Returns the opening tag for rich text in this colour.</summary>
    public static string ColorToString(Color color) => $"<color={color.ToHex().ToLowerInvariant()}>";

    /// <summary>Colours all numbers in a text.</summary>
    public static string Colorize(string text, Color color) => ColorText(text, color);

    /// <summary>Colours all numbers in a text, including the dots and commas in and after them. Numbers inside tags stay as they are.</summary>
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

    /// <summary>Returns the seconds since the beginning of 1970.</summary>
    public static double GetUnixEpoch(DateTime dateTime) => GetUnixEpochDif(DateTime.UnixEpoch, dateTime);

    /// <summary>Returns the seconds from the first time to the second.</summary>
    public static double GetUnixEpochDif(DateTime dateTime1, DateTime dateTime2) =>
        (dateTime2.ToUniversalTime() - dateTime1.ToUniversalTime()).TotalSeconds;

    /// <summary>Returns the word for a unit of time in the form that follows this number, in the player's language.</summary>
    public static string GetLocatizedInclination(long value, string key, bool withNumber = false) =>
        ExtensionMethods.GetLocatizedInclination(value, key, withNumber);

    /// <summary>Formats a length of time in words, such as "2 days 03 hours".</summary>
    public static string GetTimeString(long value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false) =>
        value.GetTimeString(periodsCount, shortening, showZeros, alwaysTwoDigits, dots, secondsOnly, spaceAfterNumber);

    /// <summary>Formats a length of time in digits, such as "1:01:01:01".</summary>
    public static string GetDigitTimeString(int value, int periodsCount = 4, bool showZeros = false, bool alwaysTwoDigits = true) =>
        value.GetDigitTimeString(periodsCount, showZeros, alwaysTwoDigits);
}
