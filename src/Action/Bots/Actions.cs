using Vrex.BOTS;

namespace Vrex;

/// <summary>Action that does nothing for some seconds.</summary>
public class RestAction(float time, AI? owner) : AIActionBase(owner)
{
    public override AIAction ActionType => AIAction.Rest;

    public override void Process()
    {
        base.Process();
        if (time <= Elapsed) End();
    }
}

/// <summary>Action that walks to a point.</summary>
public class MovementAction(Vector3 point, float stopDistance, AI? owner) : AIActionBase(owner)
{
    public override AIAction ActionType => AIAction.Movement;
    public Vector3 Point => point;

    public override void Process()
    {
        base.Process();
        if (Owner?.MoveToPoint(point, stopDistance) == true) End();
    }

    public override string ToString() => FormattableString.Invariant($"{{Action::Movement; Point::{point}; Distance::{stopDistance}}}");
}

/// <summary>Action that starts one round of a patrol. It ends at once, after it has added the walks and rests along the path, and the next patrol.</summary>
public class PatrolAction(Way? way, AI? owner, int startIndex, bool reverse) : AIActionBase(owner)
{
    const float StopDistance = 0.25f, RestSeconds = 5;

    public override AIAction ActionType => AIAction.Patrol;

    public override void Begin()
    {
        base.Begin();
        End();
        if (!way.IsAlive()) return;
        var points = way.Waypoints;
        // On the way back, the first point is left to the next patrol.
        for (var i = startIndex; i < points.Length && i >= (reverse ? 1 : 0); i += reverse ? -1 : 1) Visit(points[i]);
        if (way.Mode == PatrolMode.Cycle) Add(AIAction.Patrol, way, 0, reverse);
        else if (way.Mode == PatrolMode.PingPong) Add(AIAction.Patrol, way, reverse ? 0 : points.Length - 1, !reverse);
    }

    public override string ToString() => $"{{Action::Patrol; Way::{way}; Start Index::{startIndex}}}";

    void Visit(Waypoint point)
    {
        Add(AIAction.Movement, point.Position, StopDistance);
        if (ExtensionMethods._50x50()) Add(AIAction.Rest, RestSeconds);
    }

    void Add(params object?[] parameters) => ActionsFactory.Give(Owner, AIStatus.Calmness, parameters);
}

/// <summary>
/// Action that follows a target until the bot arrives or the time is over. A negative time never ends. If the target is
/// gone, the bot stands still, and only an endless action goes on.
/// </summary>
public class FollowAction(Transform? target, AI? owner, float time) : AIActionBase(owner)
{
    public override AIAction ActionType => AIAction.Follow;

    /// <summary>Whether the action has no time limit.</summary>
    public bool Infinity => time < 0;

    protected Transform? Target => target.AliveOrNull();

    public override void Process()
    {
        base.Process();
        if (Owner == null) return;
        if (Target is not { } present) GiveUp();
        else if (Owner.Follow(present.Position) || (!Infinity && time <= Elapsed)) End();
    }

    public override string ToString() => $"{{Action::Follow; Target::{Target?.Object.Name ?? "null"}}}";

    void GiveUp()
    {
        Owner?.Stand();
        if (!Infinity) End();
    }
}

/// <summary>Action that follows a unit.</summary>
public class FollowPController(IUnitController? target, AI? owner, float time) : FollowAction(target?.Transform, owner, time)
{
    public override string ToString() => $"{{Action::Follow; Target::{Target.GetName()}}}";
}

/// <summary>Action that waits some seconds, and then lets the AI search at each tick until it finds something to do.</summary>
public class SearchAction(float time, AI? owner, bool enemy) : AIActionBase(owner)
{
    public override AIAction ActionType => AIAction.Search;

    public override void Process()
    {
        base.Process();
        if (time <= Elapsed && Owner?.Search(enemy) == true) End();
    }
}

/// <summary>Action that marks a bot as attacking. It does nothing and never ends.</summary>
public class Attack : AIActionBase
{
    public override AIAction ActionType => AIAction.Attack;
}

/// <summary>Action that marks a bot as alarmed. It does nothing and never ends.</summary>
public class Alarm : AIActionBase
{
    public override AIAction ActionType => AIAction.Alarm;
}
