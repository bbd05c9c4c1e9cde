namespace Vrex;

/// <summary>The service for tweens of any value and for sequences. Its <see cref="Tween"/> only moves one way, once.</summary>
public class TweenerAPI : TweenAnimationBase
{
    public override StaticType StaticType => StaticType.Tweener;

    public override void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    {
        if (!transform.IsAlive() || parameter is not (TweenParameter.Scale or TweenParameter.Position)) return;
        var isScale = parameter == TweenParameter.Scale;
        if (isScale) transform.LocalScale = start;
        else transform.LocalPosition = start;
        var id = isScale ? DOScale(transform, target, time) : DOLocalMove(transform, target, time);
        SetDelay(id, delay);
        if (onEndCallback != null) OnComplete(id, onEndCallback);
    }
}
