namespace Vrex;

// The services of the screen.
public abstract partial class MonoBehaviourBase
{
    static readonly CachedService<ITweenAnimation> tweens = new(StaticType.Tweener);
    static readonly CachedService<IGameInformer> gameInformer = new(StaticType.GameInformer);
    static readonly CachedService<IUI> ui = new(StaticType.UI);

    public static ITweenAnimation? Tweener => tweens.Value;
    public static IGameInformer? GameInformer => gameInformer.Value;
    public static IUI? UI => ui.Value;
}
