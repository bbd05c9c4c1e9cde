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

    /// <summary>For log lines: "List(3): { 1 a NULL}".</summary>
    public static string ToStringF(IList list)
    {
        var elements = string.Concat(list.Cast<object?>().Select(element => $" {Text(element) ?? "NULL"}"));
        return $"List({list.Count}): {{{elements}}}";
    }

    /// <summary>All keys, then all values.</summary>
    public static string ToStringF(IDictionary map) =>
        string.Concat(map.Keys.Cast<object?>().Concat(map.Values.Cast<object?>()).Select(part => $"{Text(part)} "));

    /// <summary>The fields of a record with their values.</summary>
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

    /// <summary>"123.456.789".</summary>
    public static string ToDottedString(long value) => value.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '.');

    /// <summary>"123 456", or in short "123.4k".</summary>
    public static string CurrencyFormat(long val, bool _short = false)
    {
        if (!_short) return val.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', ' ');
        if (Math.Abs(val) < Thousand) return val.ToString(CultureInfo.InvariantCulture);
        var (whole, tenths) = Math.DivRem(val / (Thousand / 10), 10);
        return tenths == 0 ? $"{whole}k" : $"{whole}.{Math.Abs(tenths)}k";
    }

    public static string CurrencyFormat(double val, bool _short = false) => CurrencyFormat((long)val, _short);

    /// <summary>How often the value can be divided by 10 while it is more than 10.</summary>
    public static int Value10Degree(double value)
    {
        var degree = 0;
        for (; value > 10; value /= 10) degree++;
        return degree;
    }

    /// <summary>Tells texts apart by a short one. It is no protection.</summary>
    public static string GetMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    static string? Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) is { } text && value != null ? text : null;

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

    /// <summary>Seconds since the beginning of 1970.</summary>
    public static double GetUnixEpoch(DateTime dateTime) => GetUnixEpochDif(DateTime.UnixEpoch, dateTime);

    /// <summary>Seconds from the first to the second.</summary>
    public static double GetUnixEpochDif(DateTime dateTime1, DateTime dateTime2) =>
        (dateTime2.ToUniversalTime() - dateTime1.ToUniversalTime()).TotalSeconds;

    public static string GetLocatizedInclination(long value, string key, bool withNumber = false) =>
        ExtensionMethods.GetLocatizedInclination(value, key, withNumber);

    public static string GetTimeString(long value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false) =>
        value.GetTimeString(periodsCount, shortening, showZeros, alwaysTwoDigits, dots, secondsOnly, spaceAfterNumber);

    public static string GetDigitTimeString(int value, int periodsCount = 4, bool showZeros = false, bool alwaysTwoDigits = true) =>
        value.GetDigitTimeString(periodsCount, showZeros, alwaysTwoDigits);
}
