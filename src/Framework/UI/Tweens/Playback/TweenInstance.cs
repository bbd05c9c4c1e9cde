namespace Vrex;

/// <summary>Something that plays over time: after its delay it has one round or more, then it is over.</summary>
abstract class TweenInstance
{
    /// <summary>Stands for "without end": still a number, so that no sum needs a special case.</summary>
    const double EndlessRounds = 1e12;
    const double BeforeAll = -1;

    /// <summary>Of more rounds than these in one go, the first are skipped.</summary>
    const double RoundsAtOnce = 100;

    double round;
    bool begun;
    long newIn;

    /// <summary>By which others know it.</summary>
    public string? Id { get; set; }

    public float Delay { get; set => field = Math.Max(0, value); }
    public int Loops { get; set; } = 1;
    public LoopType LoopType { get; set; }
    public float TimeScale { get; set; } = 1;

    /// <summary>What this belongs to: it doesn't outlive that.</summary>
    public object? Target { get; set; }

    public Action? Started { get; set; }
    public Action? LoopCompleted { get; set; }
    public Action? Completed { get; set; }

    /// <summary>Seconds that one round takes.</summary>
    public abstract double Duration { get; }
    public double Length => Delay + Duration * Rounds;
    public double Time { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>Discarded or over: it changes nothing any more.</summary>
    public bool IsStopped { get; private set; }

    /// <summary>Part of a sequence, which moves it.</summary>
    public bool IsInSequence { get; set; }

    /// <summary>Began in this frame, in which it doesn't move yet.</summary>
    public bool IsNew => newIn == Clock.Frame;
    public virtual bool IsTargetDestroyed => Target != null && !Target.IsAlive();

    /// <summary>Whether it is known to belong to something, as a pause is not.</summary>
    public virtual bool HasTarget => Target != null;

    double Rounds => Loops < 0 ? EndlessRounds : Math.Max(1, Loops);
    bool GoesBack => LoopType == LoopType.Yoyo && round % 2 != 0;

    /// <summary>Goes to a moment of its time, forwards or back.</summary>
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

    /// <summary>Goes to the end; what has none ends with this round.</summary>
    public void Complete()
    {
        if (Loops < 0) Loops = (int)round + 1;
        Seek(Length);
    }

    /// <summary>What has begun returns to where it began. It goes on from there only with the next step of time.</summary>
    public void Rewind() => Seek(BeforeAll);

    public void Stop() => IsStopped = true;
    public void WaitForNextFrame() => newIn = Clock.Frame;

    /// <summary>Reads where it starts from.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows the state after that many seconds of a round.</summary>
    protected abstract void Show(double position, double round);

    /// <summary>Begins the next round from where the last one has ended.</summary>
    protected virtual void BeginIncrement() { }

    /// <summary>As if it had never played.</summary>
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
