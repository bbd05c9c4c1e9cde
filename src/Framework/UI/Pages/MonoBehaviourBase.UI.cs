namespace Vrex;

// The services of the user interface.
public abstract partial class MonoBehaviourBase
{
    static readonly CachedService<ITweenAnimation> tweens = new(StaticType.Tweener);
    static readonly CachedService<IGameInformer> gameInformer = new(StaticType.GameInformer);
    static readonly CachedService<IUI> ui = new(StaticType.UI);

    public static ITweenAnimation? Tweener => tweens.Value;

    /// <summary>Queues of short notices, each for a panel that shows one at a time.</summary>
    public static IGameInformer? GameInformer => gameInformer.Value;

    /// <summary>The hub of all windows and panels. Relays messages and knows the current page.</summary>
    public static IUI? UI => ui.Value;
}
