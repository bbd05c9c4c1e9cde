namespace Engine;

/// <summary>Game time, which can run slower or stand still, and the date, which a test can move on its own.</summary>
public static class Clock
{
    /// <summary>A hitch longer than this counts as this, so that nothing jumps past its goal.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>Seconds of game time that a physics step takes. <see cref="Delta"/> is the frame's there too.</summary>
    public const float PhysicsStep = 0.02f;

    static DateTime? fixedNow;

    /// <summary>Seconds of game time since the start, as they were when this frame began.</summary>
    public static double Time { get; private set; }

    /// <summary>Seconds of game time that this frame takes.</summary>
    public static float Delta { get; private set; }

    /// <summary>The same two without the time scale.</summary>
    public static double RealTime { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>What buttons and windows move by: the game's time, or the real one while the game stands still.</summary>
    public static float UiDelta => Scale == 0 ? RealDelta : Delta;

    public static float Scale { get; set; } = 1;
    public static long Frame { get; private set; }

    /// <summary>The date and time of day in Coordinated Universal Time.</summary>
    public static DateTime Now => fixedNow ?? DateTime.UtcNow;

    /// <summary>From here on the date moves with the frames only, and by further calls: a night can pass without its frames.</summary>
    public static void SetNow(DateTime now) => fixedNow = DateTime.SpecifyKind(now, DateTimeKind.Utc);

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * Scale;
        RealTime += RealDelta;
        Time += Delta;
        fixedNow += TimeSpan.FromSeconds(RealDelta);
    }

    internal static void Reset()
    {
        Time = 0;
        RealTime = 0;
        Delta = 0;
        RealDelta = 0;
        Scale = 1;
        Frame = 0;
        fixedNow = null;
    }
}
