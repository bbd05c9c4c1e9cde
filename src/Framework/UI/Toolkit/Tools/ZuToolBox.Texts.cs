using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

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
        var fields = type.GetFields();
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
}
