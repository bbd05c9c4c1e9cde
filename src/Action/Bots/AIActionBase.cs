using Vrex.BOTS;

namespace Vrex;

/// <summary>One action of a bot, such as walking to a point. The AI processes it at each tick until the action ends itself.</summary>
public class AIActionBase(AI? owner = null)
{
    double startTime;

    /// <summary>Place of the action in the order of its behaviour. Lower values run first.</summary>
    public int Priority { get; set; }
    public bool Begun { get; private set; }
    public bool Ended { get; private set; }
    public AI? Owner => owner;
    public virtual AIAction ActionType => AIAction.None;

    /// <summary>Seconds since the action began.</summary>
    protected double Elapsed => Clock.Time - startTime;

    public virtual void Begin()
    {
        Begun = true;
        startTime = Clock.Time;
    }

    /// <summary>Does one step of the action, and begins it first if needed. Called at each tick of the AI.</summary>
    public virtual void Process()
    {
        if (!Begun) Begin();
    }

    /// <summary>Ends the action and removes it from the AI.</summary>
    public virtual void End()
    {
        owner?.EndAction(this);
        Ended = true;
    }

    public override string ToString() => $"{{Action::{ActionType}}}";
}

/// <summary>
/// The actions of one status, in the order of their priorities. If a priority is taken, an action gets the next free one.
/// So a late action may run first.
/// </summary>
public class AIBehaviour(AIStatus status)
{
    SortedList<int, AIActionBase>? actions;

    public AIStatus Status => status;

    /// <summary>The action to run next; null if there is none.</summary>
    public AIActionBase? PriorityAction => actions is { Count: > 0 } ? actions.GetValueAtIndex(0) : null;

    /// <summary>Adds an action. If its priority is taken, it gets the next free one.</summary>
    public void AddAction(AIActionBase action)
    {
        actions ??= [];
        while (!actions.TryAdd(action.Priority, action)) action.Priority++;
    }

    /// <summary>Removes an action. If it was already replaced by another with the same priority, the other one stays.</summary>
    public void RemoveAction(AIActionBase action)
    {
        if (actions?.GetValueOrDefault(action.Priority) == action) actions.Remove(action.Priority);
    }

    public void ClearActions() => actions?.Clear();

    public override string ToString() => $"{{Behavior for {status}, Actions: {actions?.Count.ToString() ?? "null"}}}";
}
