using System.Globalization;

namespace Vrex;

public static partial class ExtensionMethods
{
    static readonly string[] thousands = ["", "k", "m", "b", "t"];

    /// <summary>The amount in short: as many thousands as do not fit the digits become a suffix, as in "1,234k".</summary>
    public static string ToFormatNumber(double number, int digits = 6, bool fillWithZero = false)
    {
        var (value, steps) = (number, 0);
        for (var limit = Math.Pow(10, digits); value >= limit; steps++) value /= 1000;
        var text = Grouped((long)value);
        if (fillWithZero && number > 999 && text.Length < digits) text += ".0";
        return text + Suffix(steps);
    }

    /// <summary>Letters follow the named thousands: aa, bb, cc.</summary>
    static string Suffix(int steps) =>
        steps < thousands.Length ? thousands[steps] : new((char)('a' + (steps - thousands.Length) % 26), 2);

    static string Grouped(long number)
    {
        var text = number.ToString("N0", CultureInfo.InvariantCulture);
        return Device.Language.StartsWith("en", StringComparison.OrdinalIgnoreCase) ? text : text.Replace(',', ' ');
    }
}
