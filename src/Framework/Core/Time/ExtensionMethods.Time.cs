using System.Globalization;
using static Vrex.TimeParts;

namespace Vrex;

public static partial class ExtensionMethods
{
    /// <inheritdoc cref="ExtensionsBase.CurrentTime"/>
    public static double CurrentTime() => ExtensionsBase.CurrentTime();

    /// <summary>In two digits at least.</summary>
    public static string TimeFormat(this int value) => value.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>A clock of minutes and seconds, with the hours before them once there are any.</summary>
    public static string ToTime(this int value)
    {
        var hours = value >= Hour ? TimeFormat(value / Hour) + ":" : "";
        return hours + TimeFormat(value % Hour / Minute) + ":" + TimeFormat(value % Minute);
    }

    public static string ToTime(this float value) => ToTime((int)value);
    public static string ToTime(this double value) => ToTime((int)value);

    /// <summary>The two largest units with their short labels.</summary>
    public static string ToTimeFull(this int value) => value switch
    {
        < Hour => $"{value / Minute}{"label_minutes".Translate()} {TimeFormat(value % Minute)}{"label_seconds".Translate()}",
        < Day => $"{value / Hour}{"label_hours".Translate()} {TimeFormat(value % Hour / Minute)}{"label_minutes".Translate()}",
        _ => $"{value / Day}{"label_days".Translate()} {value % Day / Hour}{"label_hours".Translate()}",
    };

    public static string ToTimeFull(this double value) => ToTimeFull((int)value);

    /// <summary>A length of time in words: "2 days 03 hours". A text that ends before the seconds ends with a blank.</summary>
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

        // In German and Turkish, hours and seconds begin with the same letter.
        static string Short(string word, string unit) => Localization?.TryLocalize($"label_{unit}", out var label) == true ? label : word[..Math.Min(1, word.Length)];
    }

    public static string GetTimeString(this int value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false) =>
        GetTimeString((long)value, periodsCount, shortening, showZeros, alwaysTwoDigits, dots, secondsOnly, spaceAfterNumber);

    /// <summary>The same in digits: "1:01:01:01". A text that ends before the seconds ends with a colon.</summary>
    public static string GetDigitTimeString(this int value, int periodsCount = 4, bool showZeros = false, bool alwaysTwoDigits = true) =>
        new TimeParts(value).Format(periodsCount, showZeros, alwaysTwoDigits, ":", ":", ":", "");

    public static string GetTimeString(this DateTime time) => time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>The word for a unit of time as it follows this number in the player's language.</summary>
    public static string GetLocatizedInclination(long value, string key, bool withNumber = false)
    {
        var form = PluralForms.Of(value, Localization?.CurrentLanguage ?? Language.English);
        var word = $"inclination_{key}_{form}".Translate();
        return withNumber ? $"{value} {word}" : word;
    }
}
