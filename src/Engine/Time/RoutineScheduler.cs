namespace Engine;

/// <summary>Resumes routines when their waits are over.</summary>
public static class RoutineScheduler
{
    static readonly PriorityQueue<Routine, (double Due, long Turn)> timed = new();
    static List<Routine> nextFrame = [], frameEnd = [], afterPhysics = [], spare = [];
    static long turn;
    static double? resumedAt;

    /// <summary>
    /// Game time in seconds from which a new wait is counted. Within a routine, the
    /// time at which the routine was due; otherwise the frame's time.
    /// </summary>
    internal static double CurrentTime => resumedAt ?? Clock.Time;

    /// <summary>Starts a routine that belongs to no component. It runs until it ends, is stopped, or the game is reset.</summary>
    public static Routine Start(IEnumerator<Wait> steps)
    {
        var routine = new Routine(steps, owner: null, lasting: true);
        routine.Begin();
        return routine;
    }

    /// <summary>Resumes a routine at a game time in seconds.</summary>
    internal static void QueueAt(double due, Routine routine) => timed.Enqueue(routine, (due, ++turn));
    internal static void QueueForNextFrame(Routine routine) => nextFrame.Add(routine);
    internal static void QueueForFrameEnd(Routine routine) => frameEnd.Add(routine);
    internal static void QueueAfterPhysics(Routine routine) => afterPhysics.Add(routine);

    /// <summary>Resumes the routines that wait for the next frame, a condition or a point in time.</summary>
    internal static void Resume()
    {
        foreach (var routine in Take(ref nextFrame))
            if (routine.WaitsSince == Clock.Frame || routine is { IsRunning: true, Condition: { } condition } && !Holds(condition, routine)) nextFrame.Add(routine);
            else routine.Resume(Clock.Time);
        while (timed.TryPeek(out var routine, out var next) && next.Due <= Clock.Time)
        {
            timed.Dequeue();
            routine.Resume(next.Due);
        }
    }

    internal static void ResumeAtFrameEnd() => ResumeAll(ref frameEnd);
    internal static void ResumeAfterPhysics() => ResumeAll(ref afterPhysics);

    static void ResumeAll(ref List<Routine> waiting)
    {
        foreach (var routine in Take(ref waiting)) routine.Resume(Clock.Time);
    }

    /// <summary>Sets <see cref="CurrentTime"/> until the returned scope is disposed.</summary>
    internal static TimeScope EnterTime(double moment)
    {
        var before = resumedAt;
        resumedAt = moment;
        return new(before);
    }

    /// <summary>Restores the previous <see cref="CurrentTime"/> after a routine has run. Routines can run inside one another.</summary>
    internal readonly struct TimeScope(double? before) : IDisposable
    {
        public void Dispose() => resumedAt = before;
    }

    internal static void Reset()
    {
        timed.Clear();
        nextFrame.Clear();
        frameEnd.Clear();
        afterPhysics.Clear();
        resumedAt = null;
    }

    /// <summary>Whether a condition is fulfilled. If it throws an exception, the routine is stopped.</summary>
    static bool Holds(Func<bool> condition, Routine routine)
    {
        try { return condition(); }
        catch (Exception error)
        {
            Log.Error(error);
            routine.Stop();
            return true;
        }
    }

    /// <summary>Returns the list and replaces it with an empty one, so that routines can be added while the returned ones run.</summary>
    static List<Routine> Take(ref List<Routine> list)
    {
        var taken = list;
        spare.Clear();
        list = spare;
        spare = taken;
        return taken;
    }
}
