namespace Vrex;

public static partial class ExtensionsBase
{
    static double? frameOfLastTime;
    static double lastTime;

    static ExtensionsBase() => Game.Resetting += () => frameOfLastTime = null;

    /// <summary>Seconds since 1970. It stands still within a frame, and as long as game time does.</summary>
    public static double CurrentTime()
    {
        if (frameOfLastTime == Clock.Time) return lastTime;
        frameOfLastTime = Clock.Time;
        return lastTime = GetTimestamp(Clock.Now);
    }

    /// <summary>Seconds from 1970 to what the date reads, whatever its time zone.</summary>
    public static double GetTimestamp(DateTime date) => (date - DateTime.UnixEpoch).TotalSeconds;
}
