using System.Globalization;
using System.Numerics;

namespace Vrex;

public static partial class ExtensionMethods
{
    const int LettersInAlphabet = 26;

    /// <summary>Separators of all languages but English: a blank between thousands, and a decimal comma.</summary>
    static readonly NumberFormatInfo separatorsElsewhere = new() { NumberGroupSeparator = " ", NumberDecimalSeparator = "," };

    static readonly string[] firstSuffixes = ["", "k", "m", "b", "t"];

    /// <summary>
    /// Formats an amount for the player with a magnitude suffix, such as "1,234k". Shows at most <paramref name="digits"/>
    /// digits, but at least three.
    /// </summary>
    /// <param name="fillWithZero">Whether ".0" is appended to numbers from 1000 on, if there is room for it.</param>
    public static string ToFormatNumber(this double number, int digits = 6, bool fillWithZero = false)
    {
        if (!double.IsFinite(number)) return NoNumber(number);
        var (figures, whole) = Figures(Math.Max(0, number));
        var thousands = Math.Max(0, (whole - Math.Max(3, digits) + 2) / 3);
        var text = ToFormatNumberSimple(thousands == 0 ? number : double.Parse(figures[..(whole - 3 * thousands)], CultureInfo.InvariantCulture));
        if (fillWithZero && number > 999 && text.Length < digits) text += ".0";
        return text + Magnitude(thousands);
    }

    /// <inheritdoc cref="ToFormatNumber(double, int, bool)"/>
    public static string ToFormatNumber(this float number) => ToFormatNumber((double)number);

    /// <inheritdoc cref="ToFormatNumber(double, int, bool)"/>
    public static string ToFormatNumber(this long number) => ToFormatNumber((double)number);

    /// <summary>Formats an amount with a fixed number of digits and a magnitude suffix, such as "1.500k". Amounts below 1000 are only rounded.</summary>
    public static string ToFormatNumberFarm(this double number, int digits = 4)
    {
        if (!double.IsFinite(number)) return NoNumber(number);
        if (!(number >= 1000)) return Math.Round(number).ToString(CultureInfo.InvariantCulture);
        var (figures, length) = Figures(number);
        var thousands = (length - 1) / 3;
        var whole = length - 3 * thousands;
        var text = digits > whole ? $"{figures[..whole]}{Separators.NumberDecimalSeparator}{figures[whole..digits]}" : figures[..digits].PadRight(whole, '0');
        return text + Magnitude(thousands);
    }

    /// <summary>Formats a whole number with the thousands separators of the player's language.</summary>
    public static string ToFormatNumberSimple<T>(this T number) where T : INumber<T> => Group(long.CreateSaturating(number), Separators);

    /// <summary>Formats a number with decimals, using the separators of the player's language. Halves are rounded to the even digit.</summary>
    public static string ToDecimal(this double number, string format = "0.##") =>
        Math.Round(number, format.Length - "0.".Length).ToString("#," + format, Separators);

    /// <inheritdoc cref="ToDecimal(double, string)"/>
    public static string ToDecimal(this float number, string format = "0.##") => ToDecimal((double)number, format);

    /// <summary>Adds the percent sign to a number. Turkish has it in front.</summary>
    public static string AsPercent(this string number) => PlayerLanguage == Language.Turkish ? $"%{number}" : $"{number}%";

    /// <summary>Adds a unit to a number. The percent sign stands where the player's language has it.</summary>
    public static string WithUnit(this string number, string unit) => unit == "%" ? number.AsPercent() : number + unit;

    /// <summary>Formats a whole number with spaces between thousands.</summary>
    public static string FormatNumber(this long value) => Group(value, separatorsElsewhere);

    /// <summary>Returns the power of ten of a number: 0 for 1 to 9, 1 for 10 to 99 and so on.</summary>
    public static int GetPow(this double number) => (int)MathF.Log10((float)number);

    /// <summary>Returns the unit shown after the value of a characteristic. Empty if there is none.</summary>
    public static string Suffix(this SettingName setting) => setting == SettingName.HP ? "%" : "";

    /// <summary>Separators of the player's language. Every number that a player reads is written with them.</summary>
    static NumberFormatInfo Separators => PlayerLanguage == Language.English ? NumberFormatInfo.InvariantInfo : separatorsElsewhere;

    static string Group(long number, NumberFormatInfo separators) => number.ToString(number < 1000 ? "0" : "#,0", separators);

    /// <summary>
    /// Returns the digits of a number, and how many of them are before the decimal point. Cutting digits from this text avoids
    /// the rounding errors of a division.
    /// </summary>
    static (string Figures, int Whole) Figures(double number)
    {
        var text = number.ToString("E14", CultureInfo.InvariantCulture);
        var exponent = text.IndexOf('E');
        return (text[..exponent].Replace(".", ""), int.Parse(text[(exponent + 1)..], CultureInfo.InvariantCulture) + 1);
    }

    /// <summary>Returns the suffix for a power of 1000: k, m, b, t, then aa to zz, then Aa, Ab and so on.</summary>
    static string Magnitude(int thousands)
    {
        if (thousands < firstSuffixes.Length) return firstSuffixes[thousands];
        var (round, letter) = Math.DivRem(thousands - firstSuffixes.Length, LettersInAlphabet);
        var small = (char)('a' + letter);
        return round == 0 ? $"{small}{small}" : $"{(char)('A' + round - 1)}{small}";
    }

    static string NoNumber(double number) => double.IsNaN(number) ? "0" : number > 0 ? "∞" : "-∞";

    /// <summary>Rounds to a number of decimals. Halves are rounded to the even digit.</summary>
    public static double Round(this double value, int power)
    {
        var scale = Math.Pow(10, power);
        return Math.Round(value * scale) / scale;
    }

    /// <inheritdoc cref="Round(double, int)"/>
    public static float Round(this float value, int power)
    {
        var scale = MathF.Pow(10, power);
        return MathF.Round(value * scale) / scale;
    }

    /// <summary>Rounds to tens, hundreds and so on.</summary>
    /// <param name="power">1 for tens, 2 for hundreds.</param>
    public static int Round(this int value, int power)
    {
        var scale = (int)Math.Pow(10, power);
        return scale == 0 ? 0 : (int)Math.Round(value / (double)scale) * scale;
    }
}
