namespace Vrex;

/// <summary>Methods to move and scale objects over time. If there is no tween service, the callback is called at once.</summary>
public static class TweenExtensions
{
    const float PressedSize = 0.95f, PressTime = 0.04f;

    static readonly CachedService<ITweenAnimation> container = new(StaticType.TweenContainer);

    /// <summary>The tween service, or null if there is none.</summary>
    public static ITweenAnimation? TweenContainer => ExtensionsBase.Exists(StaticType.TweenContainer) ? container.Value : null;

    /// <inheritdoc cref="ITweenAnimation.Tween"/>
    public static void Tween(this Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    {
        if (TweenContainer is { } tweens) tweens.Tween(transform, onEndCallback, parameter, start, target, time, delay, mode, cycles, callbackOnFinish);
        else onEndCallback?.Invoke();
    }

    /// <summary>Plays the animation of a pressed button: it shrinks for a moment.</summary>
    public static void TweenScale(this Transform transform, Action? onEndCallback, TweenMode mode = TweenMode.PingPong, int cycles = 1) =>
        transform.Tween(onEndCallback, TweenParameter.Scale, transform.LocalScale, transform.LocalScale * PressedSize, PressTime, delay: 0, mode, cycles, callbackOnFinish: false);

    /// <summary>Scales an object to a size over some seconds.</summary>
    /// <inheritdoc cref="ITweenAnimation.Tween"/>
    public static void TweenScale(this Transform transform, Action? onEndCallback, float size, float time, TweenMode mode, int cycles, bool callbackOnFinish) =>
        transform.Tween(onEndCallback, TweenParameter.Scale, transform.LocalScale, new(size), time, delay: 0, mode, cycles, callbackOnFinish);

    /// <summary>Scales an object between two sizes over some seconds. The callback is called at the end of each round.</summary>
    public static void TweenScale(this Transform transform, Action? onEndCallback, Vector3 startScale, Vector3 targetScale, float time, TweenMode mode, int cycles) =>
        transform.Tween(onEndCallback, TweenParameter.Scale, startScale, targetScale, time, delay: 0, mode, cycles, callbackOnFinish: false);

    /// <summary>Moves an object between two positions relative to its parent. The callback is called at the end of each round.</summary>
    public static void TweenPosition(this Transform transform, Action? onEndCallback, Vector3 startValue, Vector3 targetValue, float time, TweenMode mode, int cycles, float delay) =>
        transform.Tween(onEndCallback, TweenParameter.Position, startValue, targetValue, time, delay, mode, cycles, callbackOnFinish: false);

    /// <summary>Moves an object to a position relative to its parent, over some seconds.</summary>
    public static void TweenPosition(this Transform transform, Action? onEndCallback, Vector3 targetValue, float time, TweenMode mode) =>
        transform.TweenPosition(onEndCallback, transform.LocalPosition, targetValue, time, mode, cycles: 1, delay: 0);

    /// <inheritdoc cref="ITweenAnimation.Stop"/>
    public static void StopAllTweens(this Transform? transform) => TweenContainer?.Stop(transform);
}
