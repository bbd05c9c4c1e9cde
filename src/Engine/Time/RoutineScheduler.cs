namespace Engine;

/// <summary>Resumes the routines whose wait is over.</summary>
public static class RoutineScheduler
{
    static readonly PriorityQueue<Routine, (double Due, long Turn)> timed = new();
    static List<Routine> nextFrame = [], frameEnd = [], afterPhysics = [], spare = [];
    static long turn;
    static double? resumedAt;

    /// <summary>Now, for a new wait: inside a routine the moment at which it was due, else the frame's time.</summary>
    internal static double CurrentTime => resumedAt ?? Clock.Time;

    /// <summary>Starts a routine that belongs to no component: it ends by itself, by its handle or with the game.</summary>
    public static Routine Start(IEnumerator<Wait> steps)
    {
        var routine = new Routine(steps, owner: null, lasting: true);
        routine.Begin();
        return routine;
    }

    internal static void QueueAt(double due, Routine routine) => timed.Enqueue(routine, (due, ++turn));
    internal static void QueueForNextFrame(Routine routine) => nextFrame.Add(routine);
    internal static void QueueForFrameEnd(Routine routine) => frameEnd.Add(routine);
    internal static void QueueAfterPhysics(Routine routine) => afterPhysics.Add(routine);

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

    internal static TimeScope EnterTime(double moment)
    {
        var before = resumedAt;
        resumedAt = moment;
        return new(before);
    }

    /// <summary>Puts the moment back when a routine has run, which may have happened inside another one.</summary>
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

    /// <summary>Hands out the list and puts an empty one in its place, for those who begin to wait meanwhile.</summary>
    static List<Routine> Take(ref List<Routine> list)
    {
        var taken = list;
        spare.Clear();
        list = spare;
        spare = taken;
        return taken;
    }
}
