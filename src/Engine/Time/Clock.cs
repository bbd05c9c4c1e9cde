namespace Engine;

/// <summary>Game time, which can be slowed down or stopped, real time, and the date. Tests can set the date.</summary>
public static class Clock
{
    /// <summary>Longest duration of a frame in seconds. A longer frame counts as this long, so that nothing jumps past its target.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>Seconds of game time between two physics steps. During a physics step, <see cref="Delta"/> is still that of the frame.</summary>
    public const float PhysicsStep = 0.02f;

    static DateTime? fixedNow;

    /// <summary>Seconds of game time since the start. Stays the same during a frame.</summary>
    public static double Time { get; private set; }

    /// <summary>Seconds of game time since the previous frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time since the start, independent of <see cref="Scale"/>. Long frames are shortened to <see cref="LongestFrame"/>.</summary>
    public static double RealTime { get; private set; }

    /// <summary>Seconds of real time since the previous frame, independent of <see cref="Scale"/>, at most <see cref="LongestFrame"/>.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Seconds since the previous frame for animating the UI: game time, or real time while the game is paused.</summary>
    public static float UiDelta => Scale == 0 ? RealDelta : Delta;

    /// <summary>Time scale, which is the speed of game time: 1 is normal, 0 stops the game. Always 0 during a pause; a speed that is set meanwhile applies after it.</summary>
    public static float Scale { get => IsPaused || (PausesWithoutFocus && !InputState.HasFocus) ? 0 : field; set; } = 1;

    /// <summary>Whether the game is paused. Afterwards it continues at its previous speed.</summary>
    public static bool IsPaused { get; set; }

    /// <summary>Whether the game also pauses while the window has no focus. For rounds, which the player could lose meanwhile.</summary>
    public static bool PausesWithoutFocus { get; set; }

    /// <summary>Number of frames since the start, including the current one.</summary>
    public static long Frame { get; private set; }

    /// <summary>Date and time of day in Coordinated Universal Time.</summary>
    public static DateTime Now => fixedNow ?? DateTime.UtcNow;

    /// <summary>
    /// Returns the smoothing factor for this frame, 0 to 1: the share of the remaining way that a value moves if it approaches its
    /// target smoothly. Unlike <see cref="Delta"/> times the rate, it brings the value equally far at any frame rate.
    /// </summary>
    /// <param name="rate">How quickly the value approaches, as a rate per second. After 1 / rate seconds, 37% of the way are left.</param>
    public static float SmoothingFactor(float rate) => 1 - MathF.Exp(-rate * Delta);

    /// <summary>Sets the date for tests. From then on it advances only with the frames and by further calls, so a night can pass at once.</summary>
    public static void SetNow(DateTime now) => fixedNow = DateTime.SpecifyKind(now, DateTimeKind.Utc);

    /// <summary>Begins a new frame.</summary>
    /// <param name="seconds">Real time since the previous frame.</param>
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
        IsPaused = false;
        PausesWithoutFocus = false;
        Frame = 0;
        fixedNow = null;
    }
}
