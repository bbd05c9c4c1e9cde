namespace Vrex.BOTS;

/// <summary>Gives the bot on its object a path to patrol, or a target to chase.</summary>
public class AISettings : Component
{
    const float Endless = -1;

    /// <summary>Index of the patrol path among those of the scene; -1 for none.</summary>
    public int wayIndex = -1;

    /// <summary>What the bot chases while its status is <see cref="AIStatus.Aggression"/>.</summary>
    public Transform? target;

    bool patrols;

    public AI? AI => field ??= Get<IUnitController>()?.AI as AI;

    /// <summary>Starts a patrol along the path with this index.</summary>
    public void SetWay(int index)
    {
        wayIndex = index;
        SetWay(ActionServices.Ways?.GetByIndex(index));
    }

    /// <summary>Starts a patrol along a random path of the scene.</summary>
    public void SetRandomWay() => SetWay(ActionServices.Ways?.GetRandom());

    /// <summary>Starts a patrol along this path, from the point nearest to the bot.</summary>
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
