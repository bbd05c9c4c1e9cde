namespace Vrex;

public static partial class ExtensionsBase
{
    static double? frameOfLastTime;
    static double lastTime;

    static ExtensionsBase() => Game.Resetting += () => frameOfLastTime = null;

    /// <summary>Seconds since 1970. Does not change within a frame or while game time is paused.</summary>
    public static double CurrentTime()
    {
        if (frameOfLastTime == Clock.Time) return lastTime;
        frameOfLastTime = Clock.Time;
        return lastTime = GetTimestamp(Clock.Now);
    }

    /// <summary>Returns the seconds from 1970 to this date. Ignores the date's time zone.</summary>
    public static double GetTimestamp(DateTime date) => (date - DateTime.UnixEpoch).TotalSeconds;
}
