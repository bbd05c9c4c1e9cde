using System.Globalization;
using static Vrex.TimeParts;

namespace Vrex;

public static partial class ExtensionMethods
{
    /// <inheritdoc cref="ExtensionsBase.CurrentTime"/>
    public static double CurrentTime() => ExtensionsBase.CurrentTime();

    /// <summary>Formats a number with at least two digits, such as "05".</summary>
    public static string TimeFormat(this int value) => value.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>Formats seconds as a clock, such as "05:30". From one hour on, hours come first.</summary>
    public static string ToTime(this int value)
    {
        var hours = value >= Hour ? TimeFormat(value / Hour) + ":" : "";
        return hours + TimeFormat(value % Hour / Minute) + ":" + TimeFormat(value % Minute);
    }

    /// <inheritdoc cref="ToTime(int)"/>
    public static string ToTime(this float value) => ToTime((int)value);

    /// <inheritdoc cref="ToTime(int)"/>
    public static string ToTime(this double value) => ToTime((int)value);

    /// <summary>Formats seconds with two units, such as minutes and seconds or days and hours, and their short labels.</summary>
    public static string ToTimeFull(this int value) => value switch
    {
        < Hour => $"{value / Minute}{"label_minutes".Translate()} {TimeFormat(value % Minute)}{"label_seconds".Translate()}",
        < Day => $"{value / Hour}{"label_hours".Translate()} {TimeFormat(value % Hour / Minute)}{"label_minutes".Translate()}",
        _ => $"{value / Day}{"label_days".Translate()} {value % Day / Hour}{"label_hours".Translate()}",
    };

    /// <inheritdoc cref="ToTimeFull(int)"/>
    public static string ToTimeFull(this double value) => ToTimeFull((int)value);

    /// <summary>Formats seconds in words, such as "2 days 03 hours". The text ends with a space if seconds are not shown.</summary>
    /// <param name="periodsCount">Largest number of units shown, 1 to 4.</param>
    /// <param name="shortening">Whether units are abbreviated.</param>
    /// <param name="showZeros">Whether leading units are shown although they are 0.</param>
    /// <param name="dots">Whether abbreviations end with a full stop.</param>
    /// <param name="secondsOnly">Whether the whole time is given in seconds.</param>
    public static string GetTimeString(this long value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false)
    {
        var span = new TimeParts(value, secondsOnly);
        return span.Format(periodsCount, showZeros, alwaysTwoDigits,
            Word(span.Days, "days") + " ", Word(span.Hours, "hours") + " ", Word(span.Minutes, "minutes") + " ", Word(span.Seconds, "seconds"));

        string Word(long count, string unit)
        {
            var word = GetLocatizedInclination(count, unit);
            if (shortening) word = Short(word, unit) + (dots ? "." : "");
            return spaceAfterNumber ? " " + word : word;
        }

        // A single letter would be ambiguous in some languages. In German and Turkish, the words for hours and seconds begin with the same letter.
        static string Short(string word, string unit) => Localization?.TryLocalize($"label_{unit}", out var label) == true ? label : word[..Math.Min(1, word.Length)];
    }

    /// <inheritdoc cref="GetTimeString(long, int, bool, bool, bool, bool, bool, bool)"/>
    public static string GetTimeString(this int value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false) =>
        GetTimeString((long)value, periodsCount, shortening, showZeros, alwaysTwoDigits, dots, secondsOnly, spaceAfterNumber);

    /// <summary>Formats seconds in digits, such as "1:01:01:01". The text ends with a colon if seconds are not shown.</summary>
    public static string GetDigitTimeString(this int value, int periodsCount = 4, bool showZeros = false, bool alwaysTwoDigits = true) =>
        new TimeParts(value).Format(periodsCount, showZeros, alwaysTwoDigits, ":", ":", ":", "");

    /// <summary>Formats a time of day as "HH:mm:ss".</summary>
    public static string GetTimeString(this DateTime time) => time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Returns the word for a unit of time in the player's language, in the plural form for this number.</summary>
    /// <param name="key">Unit, such as "days".</param>
    /// <param name="withNumber">Whether the number is placed before the word.</param>
    public static string GetLocatizedInclination(long value, string key, bool withNumber = false)
    {
        var form = PluralForms.Of(value, Localization?.CurrentLanguage ?? Language.English);
        var word = $"inclination_{key}_{form}".Translate();
        return withNumber ? $"{value} {word}" : word;
    }
}
