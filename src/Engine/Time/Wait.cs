namespace Engine;

/// <summary>What a routine yields to say when it continues.</summary>
public readonly struct Wait
{
    /// <summary>Events that can end a wait.</summary>
    internal enum Kind { Frame, FrameEnd, PhysicsStep, Seconds, Routine, Condition }

    /// <summary>The kind of event that ends the wait.</summary>
    internal Kind For { get; private init; }

    /// <summary>Seconds to wait, if the wait is for a duration.</summary>
    internal double Length { get; private init; }

    /// <summary>The routine or condition to wait for, if any.</summary>
    internal object? What { get; private init; }

    /// <summary>Waits until the next frame.</summary>
    public static Wait NextFrame => default;

    /// <summary>Waits until the end of the current frame, after everything was updated.</summary>
    public static Wait FrameEnd => new() { For = Kind.FrameEnd };

    /// <summary>Waits until the next physics step has moved the bodies and reported their contacts.</summary>
    public static Wait PhysicsStep => new() { For = Kind.PhysicsStep };

    /// <summary>Waits for some seconds of game time, counted from the moment at which the routine was due. 0 waits for the next frame.</summary>
    public static Wait Seconds(double seconds) => seconds > 0 ? new() { For = Kind.Seconds, Length = seconds } : NextFrame;

    /// <summary>Waits until another routine has ended or was stopped. Waits for the next frame if it already has.</summary>
    public static Wait Until(Routine? other) => other is { IsRunning: true } ? new() { For = Kind.Routine, What = other } : NextFrame;

    /// <summary>Waits until a condition is fulfilled. The condition is checked once per frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, What = condition };
}
