namespace Vrex;

/// <summary>Moves and scales objects at constant speed to a target, optionally back, any number of times.</summary>
public class TweenAnimation : TweenAnimationBase
{
    /// <summary>Whether the start and end of each tween are written to the log.</summary>
    public bool debug;

    readonly List<TransformTween> tweens = [];

    public override void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    {
        if (!transform.IsAlive() || parameter is not (TweenParameter.Scale or TweenParameter.Position)) return;
        tweens.RemoveAll(static transformTween => transformTween.IsStopped);
        var transformTween = new TransformTween(transform, parameter, start, target, time, delay, mode == TweenMode.PingPong) { Loops = cycles };
        // Returning tweens of an object share their end. Otherwise a button that is pressed again during its animation would shrink for good.
        if (transformTween.Returns && tweens.Find(other => other.Returns && other.Target == transform && other.Parameter == parameter) is { } running)
            transformTween.RestState = running.RestState;
        if (callbackOnFinish && parameter == TweenParameter.Scale) transformTween.Completed = onEndCallback;
        else transformTween.LoopCompleted = onEndCallback;
        if (debug) Trace(transformTween);
        tweens.Add(transformTween);
        TweenRunner.Play(transformTween);
    }

    public override void Stop(Transform? transform)
    {
        if (transform == null) return;
        var stopped = tweens.RemoveAll(transformTween => !transformTween.IsStopped && transformTween.Target == transform && End(transformTween));
        if (stopped == 0 && debug) Log.Info($"Transform: {transform.Object.Name} does not containe any coroutine!", this);
    }

    static bool End(TransformTween transformTween)
    {
        TweenRunner.Stop(transformTween);
        return true;
    }

    void Trace(TransformTween transformTween)
    {
        var name = ((Transform)transformTween.Target!).Object.Name.Color("magenta");
        Log.Warning($"Add coroutine to '{name}'", this);
        transformTween.Completed += () => Log.Warning($"Remove coroutine from '{name}'", this);
    }
}
