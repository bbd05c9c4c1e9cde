namespace Vrex.BOTS;

/// <summary>Makes the actions of bots. A game with patrols has one among its start-up objects.</summary>
public class ActionsFactory : Factory<ActionsFactory>
{
    static bool wasMissed;

    static ActionsFactory() => Game.Resetting += () => wasMissed = false;

    /// <param name="parameters">The kind, the brain, and what that kind's constructor takes, in any order.</param>
    /// <returns>Nothing without a factory in the scene.</returns>
    public static AIActionBase? CreateAction(params object?[] parameters) => Instance?.Create(parameters);

    public static FollowPController CreateFollow(IUnitController? target, AI ai, float time) => new(target, ai, time);
    public static FollowAction CreateFollow(Transform? target, AI ai, float time) => new(target, ai, time);
    public static SearchAction CreateSearch(bool enemy, float time, AI ai) => new(time, ai, enemy);

    /// <summary>Makes an action for that brain and hands it over. Of all the bots that miss the factory only the first says so.</summary>
    public static void Give(AI? brain, AIStatus status, params object?[] parameters)
    {
        if (brain == null || (Instance == null && wasMissed)) return;
        wasMissed |= Instance == null;
        brain.AddAction(status, CreateAction([brain, .. parameters]));
    }

    public virtual AIActionBase? Create(object?[] parameters)
    {
        var owner = parameters.Get<AI>(0);
        var number = parameters.Get<float>(0);
        var flag = parameters.Get<bool>(0);
        return parameters.Get<AIAction>(0) switch
        {
            AIAction.Rest => new RestAction(number, owner),
            AIAction.Movement => new MovementAction(parameters.Get<Vector3>(0), number, owner),
            AIAction.Patrol => new PatrolAction(parameters.Get<Way>(0), owner, parameters.Int(), flag),
            AIAction.Follow => new FollowAction(parameters.Get<Transform>(0), owner, number),
            AIAction.Search => new SearchAction(number, owner, flag),
            _ => null,
        };
    }
}
