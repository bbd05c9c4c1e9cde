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

    public void SetWay(int index)
    {
        wayIndex = index;
        SetWay(ActionServices.Ways?.GetByIndex(index));
    }

    public void SetRandomWay() => SetWay(ActionServices.Ways?.GetRandom());

    /// <summary>The patrol begins at the nearest point.</summary>
    public void SetWay(Way? way)
    {
        if (!way.IsAlive() || AI == null) return;
        patrols = true;
        ActionsFactory.Give(AI, AIStatus.Calmness, AIAction.Patrol, way, way.GetNearIndex(Transform.Position), false);
    }

    protected override void OnFirstFrame()
    {
        if (target != null) ActionsFactory.Give(AI, AIStatus.Aggression, AIAction.Follow, target, Endless);
        if (wayIndex >= 0 && !patrols) SetWay(wayIndex);
    }
}
