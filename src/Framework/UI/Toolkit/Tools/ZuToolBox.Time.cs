/*
 * Measures spans between two times in seconds and has lengths of time put into words or digits by
 * the general extension methods. Both times are converted to UTC before subtracting, so a time of
 * unspecified kind counts as local, and the result is negative if the second time is earlier.
 */
using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    /// <summary>Seconds since the beginning of 1970.</summary>
    public static double GetUnixEpoch(DateTime dateTime) => GetUnixEpochDif(DateTime.UnixEpoch, dateTime);

    /// <summary>Seconds from the first to the second.</summary>
    public static double GetUnixEpochDif(DateTime dateTime1, DateTime dateTime2) =>
        (dateTime2.ToUniversalTime() - dateTime1.ToUniversalTime()).TotalSeconds;

    public static string GetLocatizedInclination(long value, string key, bool withNumber = false) =>
        ExtensionMethods.GetLocatizedInclination(value, key, withNumber);

    /// <summary>
    /// The switches are passed by position, and swapped ones would still compile, so keep their
    /// order.
    /// </summary>
    public static string GetTimeString(long value, int periodsCount = 4, bool shortening = false, bool showZeros = false,
        bool alwaysTwoDigits = true, bool dots = false, bool secondsOnly = false, bool spaceAfterNumber = false) =>
        value.GetTimeString(periodsCount, shortening, showZeros, alwaysTwoDigits, dots, secondsOnly, spaceAfterNumber);

    /// <summary>
    /// Takes an int, so a long length must be cast by the caller.
    /// </summary>
    public static string GetDigitTimeString(int value, int periodsCount = 4, bool showZeros = false, bool alwaysTwoDigits = true) =>
        value.GetDigitTimeString(periodsCount, showZeros, alwaysTwoDigits);
}
