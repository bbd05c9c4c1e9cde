using Vrex.BOTS;

namespace Vrex;

/// <summary>One thing that a bot does. Its brain processes it at each tick until it ends itself.</summary>
public class AIActionBase(AI? owner = null)
{
    double startTime;

    /// <summary>The lower ones of a behaviour run first.</summary>
    public int Priority { get; set; }
    public bool Begun { get; private set; }
    public bool Ended { get; private set; }
    public AI? Owner => owner;
    public virtual AIAction ActionType => AIAction.None;

    /// <summary>Seconds since it began.</summary>
    protected double Elapsed => Clock.Time - startTime;

    public virtual void Begin()
    {
        Begun = true;
        startTime = Clock.Time;
    }

    public virtual void Process()
    {
        if (!Begun) Begin();
    }

    public virtual void End()
    {
        owner?.EndAction(this);
        Ended = true;
    }

    public override string ToString() => $"{{Action::{ActionType}}}";
}

/// <summary>The actions of one mood. A place that has become free is given again, so a late action can run first.</summary>
public class AIBehaviour(AIStatus status)
{
    SortedList<int, AIActionBase>? actions;

    public AIStatus Status => status;
    public AIActionBase? PriorityAction => actions is { Count: > 0 } ? actions.GetValueAtIndex(0) : null;

    public void AddAction(AIActionBase action)
    {
        actions ??= [];
        while (!actions.TryAdd(action.Priority, action)) action.Priority++;
    }

    /// <summary>One that was cleared away while it ran must not take its successor along.</summary>
    public void RemoveAction(AIActionBase action)
    {
        if (actions?.GetValueOrDefault(action.Priority) == action) actions.Remove(action.Priority);
    }

    public void ClearActions() => actions?.Clear();

    public override string ToString() => $"{{Behavior for {status}, Actions: {actions?.Count.ToString() ?? "null"}}}";
}
