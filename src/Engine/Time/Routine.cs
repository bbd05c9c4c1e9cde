namespace Engine;

/// <summary>A coroutine: work that can pause and continue in later frames. This object allows stopping it and tells whether it still runs.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    readonly Component? owner;
    List<Routine>? waiting;

    internal Routine(IEnumerator<Wait> steps, Component? owner, bool lasting)
    {
        this.steps = steps;
        this.owner = owner;
        Lasting = lasting;
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Whether the routine goes on while its component's object is inactive.</summary>
    internal bool Lasting { get; }

    /// <summary>Number of the frame in which the current wait began. The routine does not continue in the same frame.</summary>
    internal long WaitsSince { get; private set; }

    /// <summary>Condition for which the routine waits, or null.</summary>
    internal Func<bool>? Condition { get; private set; }

    public void Stop()
    {
        if (IsRunning) End(RoutineScheduler.CurrentTime);
    }

    internal void Begin() => Resume(RoutineScheduler.CurrentTime);

    /// <summary>Runs the routine up to its next wait.</summary>
    /// <param name="moment">Game time at which the routine was due, in seconds. Later waits are counted from it, so that delays don't add up.</param>
    internal void Resume(double moment)
    {
        if (!IsRunning) return;
        Condition = null;
        if (MoveNext(moment)) Queue(steps.Current, moment);
        else if (IsRunning) End(moment);
    }

    bool MoveNext(double moment)
    {
        using var _ = RoutineScheduler.EnterTime(moment);
        try
        {
            return steps.MoveNext() && IsRunning;
        }
        catch (Exception error)
        {
            Log.Error(error, owner);
            return false;
        }
    }

    /// <summary>Registers the routine for the end of a wait.</summary>
    void Queue(Wait wait, double moment)
    {
        WaitsSince = Clock.Frame;
        switch (wait.For)
        {
            case Wait.Kind.Seconds: RoutineScheduler.QueueAt(moment + wait.Length, this); break;
            case Wait.Kind.FrameEnd: RoutineScheduler.QueueForFrameEnd(this); break;
            case Wait.Kind.PhysicsStep: RoutineScheduler.QueueAfterPhysics(this); break;
            case Wait.Kind.Routine: ((Routine)wait.What!).Tell(this, moment); break;
            default:
                Condition = wait.What as Func<bool>;
                RoutineScheduler.QueueForNextFrame(this);
                break;
        }
    }

    /// <summary>Resumes another routine as soon as this one has ended.</summary>
    void Tell(Routine other, double moment)
    {
        if (IsRunning) (waiting ??= []).Add(other);
        else other.Resume(moment);
    }

    void End(double moment)
    {
        IsRunning = false;
        owner?.Forget(this);
        if (waiting == null) return;
        foreach (var other in waiting) other.Resume(moment);
        waiting = null;
    }
}
