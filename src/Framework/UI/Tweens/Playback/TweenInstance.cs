namespace Vrex;

/// <summary>A tween or sequence that is being played: after its delay, it runs for one or more rounds.</summary>
abstract class TweenInstance
{
    /// <summary>Number of rounds that stands for "endless". A finite number, so that sums need no special case.</summary>
    const double EndlessRounds = 1e12;
    const double BeforeAll = -1;

    /// <summary>Largest number of rounds played in a single step. If more have passed, the earliest are skipped.</summary>
    const double RoundsAtOnce = 100;

    double round;
    bool begun;
    long newIn;

    /// <summary>Id by which callers refer to the tween; null if it has none.</summary>
    public string? Id { get; set; }

    /// <summary>Delay in seconds before the first round.</summary>
    public float Delay { get; set => field = Math.Max(0, value); }

    /// <summary>Number of rounds; -1 for endless.</summary>
    public int Loops { get; set; } = 1;
    public LoopType LoopType { get; set; }

    /// <summary>Speed of the tween; 1 is normal.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Object that the tween belongs to. When it is destroyed, the tween stops.</summary>
    public object? Target { get; set; }

    /// <summary>Called when the first round begins, after the delay.</summary>
    public Action? Started { get; set; }

    /// <summary>Called at the end of each round.</summary>
    public Action? LoopCompleted { get; set; }

    /// <summary>Called at the end of the last round.</summary>
    public Action? Completed { get; set; }

    /// <summary>Duration of one round in seconds.</summary>
    public abstract double Duration { get; }

    /// <summary>Duration in seconds of the delay and all rounds together.</summary>
    public double Length => Delay + Duration * Rounds;

    /// <summary>Time in seconds since the tween was started, including the delay.</summary>
    public double Time { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>Whether the tween was stopped. It changes nothing any more.</summary>
    public bool IsStopped { get; private set; }

    /// <summary>Whether the tween is a step of a sequence, which plays it.</summary>
    public bool IsInSequence { get; set; }

    /// <summary>Whether the tween was started or restarted in this frame. It begins to move in the next one.</summary>
    public bool IsNew => newIn == Clock.Frame;
    public virtual bool IsTargetDestroyed => Target != null && !Target.IsAlive();

    /// <summary>Whether the tween belongs to an object. A pause in a sequence, for example, does not.</summary>
    public virtual bool HasTarget => Target != null;

    double Rounds => Loops < 0 ? EndlessRounds : Math.Max(1, Loops);
    bool GoesBack => LoopType == LoopType.Yoyo && round % 2 != 0;

    /// <summary>Jumps to a time in seconds, forwards or backwards.</summary>
    public void Seek(double moment)
    {
        Time = Math.Clamp(moment, 0, Length);
        if (!begun)
        {
            if (moment < Delay) return;
            begun = true;
            Begin();
            Call(Started);
        }
        ShowRoundsUntil(Math.Max(0, Time - Delay));
        var wasOver = IsComplete;
        IsComplete = moment >= Length;
        if (!IsComplete || wasOver || IsStopped) return;
        Call(LoopCompleted);
        if (!IsStopped) Call(Completed);
    }

    /// <summary>Jumps to the end. An endless tween ends with its current round.</summary>
    public void Complete()
    {
        if (Loops < 0) Loops = (int)round + 1;
        Seek(Length);
    }

    /// <summary>Returns to the state at the start and continues from there, possibly in the same frame.</summary>
    public void Rewind() => Seek(BeforeAll);

    public void Stop() => IsStopped = true;

    /// <summary>Keeps the tween from moving in this frame.</summary>
    public void WaitForNextFrame() => newIn = Clock.Frame;

    /// <summary>Reads the values from which the tween starts.</summary>
    protected virtual void Begin() { }

    /// <summary>Applies the state at this time of a round, in seconds.</summary>
    protected abstract void Show(double position, double round);

    /// <summary>Prepares a round that continues from the end of the last one.</summary>
    protected virtual void BeginIncrement() { }

    /// <summary>Resets the tween to the state before it was first played.</summary>
    public void Reset()
    {
        Time = 0;
        round = 0;
        begun = false;
        IsComplete = false;
    }

    void ShowRoundsUntil(double played)
    {
        var duration = Duration;
        var current = duration > 0 ? Math.Min(Math.Floor(played / duration), Rounds - 1) : 0;
        round = Math.Max(round, current - RoundsAtOnce);
        while (round < current && !IsStopped) EndRound(duration);
        if (IsStopped) return;
        round = current;
        var position = Time < Length ? Math.Clamp(played - round * duration, 0, duration) : duration;
        Show(GoesBack ? duration - position : position, round);
    }

    void EndRound(double duration)
    {
        Show(GoesBack ? 0 : duration, round);
        round++;
        Call(LoopCompleted);
        if (IsStopped) return;
        if (LoopType == LoopType.Restart) Show(0, round);
        if (LoopType == LoopType.Incremental) BeginIncrement();
    }

    void Call(Action? listener)
    {
        try { listener?.Invoke(); }
        catch (Exception error) { Log.Error(error, Target); }
    }
}
