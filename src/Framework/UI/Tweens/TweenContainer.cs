namespace Vrex;

/// <summary>Passes calls of <see cref="Tween"/> on to the service that plays tweens in this game.</summary>
public class TweenContainer : TweenAnimationBase
{
    /// <summary>Service that plays the tweens.</summary>
    public StaticType tweenType = StaticType.TweenAnimation;

    public override StaticType StaticType => StaticType.TweenContainer;

    ITweenAnimation? Player => ExtensionsBase.Instance(tweenType) as ITweenAnimation;

    /// <summary>Passes the tween on. If there is no service to play it, the callback is called at once, so that the game continues.</summary>
    public override void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    {
        if (Player is { } player) player.Tween(transform, onEndCallback, parameter, start, target, time, delay, mode, cycles, callbackOnFinish);
        else onEndCallback?.Invoke();
    }

    public override void Stop(Transform? transform) => Player?.Stop(transform);
}
