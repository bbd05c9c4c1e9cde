namespace Vrex.UI.FARM;

/// <summary>Puts numbers into words.</summary>
static class Wording
{
    const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Returns how often something happens, such as "once" or "12 times".</summary>
    public static string HowOften(double count) => ExtensionMethods.Localization!.TryLocalize($"times_{count}", out var words)
        ? words
        : ExtensionMethods.GetLocatizedInclination((long)count, "count", withNumber: true);

    /// <summary>Returns a time such as "4 hours", with a second unit only if that isn't 0.</summary>
    public static string HowLong(long seconds)
    {
        var largestUnit = seconds >= Day ? Day : seconds >= Hour ? Hour : Minute;
        return seconds.GetTimeString(seconds % largestUnit == 0 ? 1 : 2, alwaysTwoDigits: false, spaceAfterNumber: true).TrimEnd();
    }
}
