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
        if (IsRunning) End(Routines.Moment);
    }

    internal void Begin() => GoOn(Routines.Moment);

    /// <summary>Runs to the next wait, as if it were the given moment.</summary>
    internal void GoOn(double moment)
    {
        if (!IsRunning) return;
        Condition = null;
        if (MoveNext(moment)) Queue(steps.Current, moment);
        else if (IsRunning) End(moment);
    }

    bool MoveNext(double moment)
    {
        using var _ = Routines.At(moment);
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
            case Wait.Kind.Seconds: Routines.GoOnAt(moment + wait.Length, this); break;
            case Wait.Kind.FrameEnd: Routines.GoOnAtFrameEnd(this); break;
            case Wait.Kind.PhysicsStep: Routines.GoOnAfterPhysics(this); break;
            case Wait.Kind.Routine: ((Routine)wait.What!).Tell(this, moment); break;
            default:
                Condition = wait.What as Func<bool>;
                Routines.GoOnNextFrame(this);
                break;
        }
    }

    void Tell(Routine other, double moment)
    {
        if (IsRunning) (waiting ??= []).Add(other);
        else other.GoOn(moment);
    }

    void End(double moment)
    {
        IsRunning = false;
        owner?.Forget(this);
        if (waiting == null) return;
        foreach (var other in waiting) other.GoOn(moment);
        waiting = null;
    }
}
