namespace Vrex.BOTS;

/// <summary>Creates the actions of bots. A game with patrols needs one among its start-up objects.</summary>
public class ActionsFactory : Factory<ActionsFactory>
{
    static bool wasMissed;

    static ActionsFactory() => Game.Resetting += () => wasMissed = false;

    /// <summary>Creates an action; null if there is no factory in the scene.</summary>
    /// <param name="parameters">The kind of action, the AI, and the arguments of the action's constructor, in any order.</param>
    public static AIActionBase? CreateAction(params object?[] parameters) => Instance?.Create(parameters);

    public static FollowPController CreateFollow(IUnitController? target, AI ai, float time) => new(target, ai, time);
    public static FollowAction CreateFollow(Transform? target, AI ai, float time) => new(target, ai, time);
    public static SearchAction CreateSearch(bool enemy, float time, AI ai) => new(time, ai, enemy);

    /// <summary>Creates an action and adds it to the AI. If there is no factory, only the first call logs an error.</summary>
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
