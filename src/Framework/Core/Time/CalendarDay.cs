namespace Vrex;

/// <summary>
/// Days of the player's calendar, which begin at midnight. Everything that comes once a day asks this class whether a new
/// day has begun. Counting 24 hours instead would skip a day for players who come a little earlier each evening.
/// </summary>
public static class CalendarDay
{
    /// <summary>Longest time in seconds by which a saved time can lie in the future although the clock was right. The system corrects such small errors all the time.</summary>
    public const double ClockError = TimeParts.Minute;

    /// <summary>Number of today. It grows by one at midnight, also at the turn of the year.</summary>
    public static int Today => NumberOf(Clock.Now.ToLocalTime());

    /// <summary>
    /// Returns whether a new day has begun since a day that was saved. A day in the future was saved while the clock was ahead, or further
    /// east, and doesn't count. But if midnight is closer than <see cref="ClockError"/>, the system has only corrected the clock.
    /// </summary>
    /// <param name="day">A former value of <see cref="Today"/>, or 0 for never.</param>
    public static bool HasBegunSince(long day) => HasChanged(day, NumberOf);

    /// <summary>Returns whether a part of the date, such as the month, has changed since it was saved. Corrections of the clock count as in <see cref="HasBegunSince"/>.</summary>
    /// <param name="saved">Former value of the part, or 0 for never.</param>
    /// <param name="part">Returns the part of a date in the player's time zone.</param>
    public static bool HasChanged(long saved, Func<DateTime, int> part) =>
        saved != part(Clock.Now.ToLocalTime()) && saved != part(Clock.Now.AddSeconds(ClockError).ToLocalTime());

    /// <summary>Returns when a day begins, in seconds since 1970.</summary>
    public static double StartOf(int day) =>
        ExtensionsBase.GetTimestamp(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local).ToUniversalTime());

    /// <summary>Returns the number of the day that contains a time in seconds since 1970.</summary>
    public static int At(double time) => NumberOf(DateTime.UnixEpoch.AddSeconds(time).ToLocalTime());

    static int NumberOf(DateTime date) => DateOnly.FromDateTime(date).DayNumber;
}
