namespace Engine;

/// <summary>Work that waits and goes on. This is its handle: it can be stopped and asked whether it still runs.</summary>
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

    /// <summary>Goes on while its owner's object is switched off.</summary>
    internal bool Lasting { get; }

    /// <summary>The frame in which its present wait began; it does not go on in the same one.</summary>
    internal long WaitsSince { get; private set; }

    internal Func<bool>? Condition { get; private set; }

    public void Stop()
    {
        if (IsRunning) End(RoutineScheduler.CurrentTime);
    }

    internal void Begin() => Resume(RoutineScheduler.CurrentTime);

    /// <summary>Runs to the next wait, as if it were the given moment.</summary>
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
