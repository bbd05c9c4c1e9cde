namespace Vrex.BOTS;

/// <summary>Gives the bot on its object a way to patrol.</summary>
public class AISettings : Component
{
    const float Endless = -1;

    /// <summary>Among the ways of the scene; -1 is none.</summary>
    public int wayIndex = -1;

    /// <summary>What the bot chases when it is in the mood for aggression.</summary>
    public Transform? target;

    bool patrols;

    public AI? AI => field ??= Get<IUnitController>()?.AI as AI;

    static IWays? Ways => ExtensionsBase.Instance(StaticType.Ways) as IWays;

    public void SetWay(int index)
    {
        wayIndex = index;
        SetWay(Ways?.GetByIndex(index));
    }

    public void SetRandomWay() => SetWay(Ways?.GetRandom());

    /// <summary>The patrol begins at the nearest point.</summary>
    public void SetWay(Way? way)
    {
        if (!way.IsAlive() || AI is not { } brain) return;
        patrols = true;
        brain.AddAction(AIStatus.Calmness, ActionsFactory.CreateAction(AIAction.Patrol, way, brain, way.GetNearIndex(Transform.Position), false));
    }

    protected override void OnFirstFrame()
    {
        if (target != null) AI?.AddAction(AIStatus.Aggression, ActionsFactory.CreateAction(AIAction.Follow, target, AI, Endless));
        if (wayIndex >= 0 && !patrols) SetWay(wayIndex);
    }
}
