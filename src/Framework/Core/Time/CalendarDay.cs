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
    public static int Today => At(Now);

    /// <summary>
    /// Returns whether a new day has begun since a day that was saved. A day in the future was saved while the clock was ahead, or further
    /// east, and doesn't count. But if midnight is closer than <see cref="ClockError"/>, the system has only corrected the clock.
    /// </summary>
    /// <param name="day">A former value of <see cref="Today"/>, or 0 for never.</param>
    public static bool HasBegunSince(long day) => day != Today && day != At(Now + ClockError);

    /// <summary>Returns when a day begins, in seconds since 1970.</summary>
    public static double StartOf(int day) =>
        ExtensionsBase.GetTimestamp(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local).ToUniversalTime());

    /// <summary>Returns the number of the day that contains a time in seconds since 1970.</summary>
    public static int At(double time) => DateOnly.FromDateTime(DateTime.UnixEpoch.AddSeconds(time).ToLocalTime()).DayNumber;

    static double Now => ExtensionsBase.GetTimestamp(Clock.Now);
}
