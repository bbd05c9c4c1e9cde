using System.Globalization;

namespace Vrex;

/// <summary>A duration split into days, hours, minutes and seconds. Decides which of them are shown.</summary>
readonly struct TimeParts
{
    /// <summary>Seconds in a minute, an hour and a day.</summary>
    public const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    readonly bool isNegative;

    public TimeParts(long seconds, bool secondsOnly = false)
    {
        isNegative = seconds < 0;
        if (secondsOnly) Seconds = seconds;
        else
        {
            Days = seconds / Day;
            Hours = seconds % Day / Hour;
            Minutes = seconds % Hour / Minute;
            Seconds = seconds % Minute;
        }
    }

    public long Days { get; }
    public long Hours { get; }
    public long Minutes { get; }
    public long Seconds { get; }

    /// <summary>Returns the shown units as text, each followed by the text given for it.</summary>
    /// <param name="periods">Largest number of units shown, 1 to 4.</param>
    /// <param name="showZeros">Whether leading units are shown although they are 0.</param>
    public string Format(int periods, bool showZeros, bool twoDigits, string afterDays, string afterHours, string afterMinutes, string afterSeconds)
    {
        if (isNegative) return "<0";
        var (days, hours, minutes, seconds) = Shown(periods, showZeros);
        var format = twoDigits ? "00" : "0";
        return (days ? Part(Days, "0", afterDays) : "") + (hours ? Part(Hours, format, afterHours) : "")
            + (minutes ? Part(Minutes, format, afterMinutes) : "") + (seconds ? Part(Seconds, format, afterSeconds) : "");
    }

    (bool Days, bool Hours, bool Minutes, bool Seconds) Shown(int periods, bool showZeros)
    {
        var days = Days > 0;
        var hours = Hours > 0;
        var minutes = Minutes > 0;
        var fromHours = days || hours || showZeros;
        return periods switch
        {
            1 => (days, !days && hours, !days && !hours && minutes, !days && !hours && !minutes && Seconds > 0),
            2 => (days, days || hours, !days && (hours || minutes || showZeros), !days && !hours),
            3 => (days, fromHours, fromHours || minutes, !days),
            4 => (days || showZeros, fromHours, fromHours || minutes, true),
            _ => default,
        };
    }

    static string Part(long count, string format, string after) => count.ToString(format, CultureInfo.InvariantCulture) + after;
}
