namespace Engine;

/// <summary>What a routine yields: when it wants to go on.</summary>
public readonly struct Wait
{
    internal enum Kind { Frame, FrameEnd, PhysicsStep, Seconds, Routine, Condition }

    internal Kind For { get; private init; }
    internal double Length { get; private init; }
    internal object? What { get; private init; }

    public static Wait NextFrame => default;
    public static Wait FrameEnd => new() { For = Kind.FrameEnd };

    /// <summary>Until the next physics step has moved the bodies and told of their contacts.</summary>
    public static Wait PhysicsStep => new() { For = Kind.PhysicsStep };

    /// <summary>Seconds of game time, counted from the moment at which the routine was due; 0 waits for the next frame.</summary>
    public static Wait Seconds(double seconds) => seconds > 0 ? new() { For = Kind.Seconds, Length = seconds } : NextFrame;

    /// <summary>Until the other routine has ended or was stopped.</summary>
    public static Wait Until(Routine? other) => other is { IsRunning: true } ? new() { For = Kind.Routine, What = other } : NextFrame;

    /// <summary>Until the condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, What = condition };
}
