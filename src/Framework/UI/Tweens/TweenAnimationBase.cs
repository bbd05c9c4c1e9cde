/*
 * Creates tweens, hands them to TweenRunner and returns string ids by which later calls find them
 * again. The To and DO methods wrap a getter and a setter in a ValueTween or RotationTween.
 * Settings such as SetDelay look the tween up with Find and do nothing if the id is unknown. Calls
 * that control playback, such as Kill, GoTo and Restart, go through Independent, so that a step is
 * left to its sequence. This class keeps no tweens itself; the runner does.
 */
namespace Vrex;

/// <summary>
/// Base class of the tween services, with tweens of any value and sequences. All services share their ids. Subclasses
/// decide how <see cref="Tween"/> moves and scales objects.
/// </summary>
public abstract class TweenAnimationBase : StaticBehaviour, ITweenAnimation
{
    public override StaticType StaticType => StaticType.TweenAnimation;

    /// <summary>
    /// Does nothing here, so unless a subclass overrides it, the request is dropped and
    /// onEndCallback is not called.
    /// </summary>
    public virtual void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    { }

    public virtual void Stop(Transform? transform) { }

    public string CreateSequence(string id, bool intID)
    {
        var sequence = new TweenSequence();
        // With intID, the caller must go on with the id that PlayNamed returns. Otherwise the
        // sequence is registered under the given id, which is returned unchanged.
        if (intID) return TweenRunner.PlayNamed(sequence, id);
        TweenRunner.PlayAs(id, sequence);
        return id;
    }

    /// <summary>
    /// Takes the tweens in list order and skips ids that are unknown or already belong to a
    /// sequence. Append marks each step as taken, so a repeated id counts once: a, b, a gives two
    /// steps.
    /// </summary>
    public string CreateSequence(IReadOnlyList<string>? tweens, int loops)
    {
        var sequence = new TweenSequence();
        foreach (var id in tweens ?? [])
            if (Independent(id) is { } tween) sequence.Append(tween);
        // An empty sequence keeps its default loop count, since looping it endlessly would repeat
        // a duration of 0.
        if (sequence.Steps.Count > 0) sequence.Loops = loops;
        return TweenRunner.PlayNamed(sequence);
    }

    public string CreateSequenceComplex(IReadOnlyList<string>? tweens, int loops) => CreateSequence(tweens, loops);

    /// <summary>
    /// The pause is a nested sequence without steps, whose delay is its whole length. It doesn't go
    /// through the runner, so it gets no id of its own.
    /// </summary>
    public void AppendInterval(string sequenceID, float time) => Sequence(sequenceID)?.Append(new TweenSequence { Delay = time });

    public void Append(string seqID, string id)
    {
        // A sequence can't become its own step, because seeking it would then call itself without
        // end.
        if (seqID != id && Sequence(seqID) is { } sequence && Independent(id) is { } tween) sequence.Append(tween);
    }

    /// <summary>
    /// For a sequence this is the sum of its steps' lengths. An unknown id gives 0 here, and the
    /// neutral factor 1 in GetTimeScale.
    /// </summary>
    public float GetDuration(string id) => (float)(TweenRunner.Find(id)?.Duration ?? 0);
    public float GetTimeScale(string id) => TweenRunner.Find(id)?.TimeScale ?? 1;
    public void SetTimeScale(string id, float val) => TweenRunner.Find(id)?.TimeScale = val;
    /// <summary>
    /// Sets the factor of the runner, not of a single tween, so it isn't limited to tweens started
    /// through this object.
    /// </summary>
    public void GlobalTimeScale(float val) => TweenRunner.TimeScale = val;
    public void SetTarget(string id, object target) => TweenRunner.Find(id)?.Target = target;
    public void SetDelay(string id, float delay) => TweenRunner.Find(id)?.Delay = delay;
    /// <summary>
    /// Has no effect on a sequence, which isn't an EasedTween. A ValueTween reads the flag when it
    /// begins, so set it before that.
    /// </summary>
    public void SetRelative(string id, bool rel) => (TweenRunner.Find(id) as EasedTween)?.IsRelative = rel;
    public void SetEase(string id, Ease ease) => (TweenRunner.Find(id) as EasedTween)?.Ease = ease;
    /// <summary>
    /// Actions add up: a second call keeps the first action and runs after it. The same holds for
    /// OnComplete.
    /// </summary>
    public void OnStart(string id, Action action) => TweenRunner.Find(id)?.Started += action;
    public void OnComplete(string id, Action action) => TweenRunner.Find(id)?.Completed += action;

    public void SetLoops(string id, int loops, LoopType type)
    {
        if (TweenRunner.Find(id) is { } tweenInstance) (tweenInstance.Loops, tweenInstance.LoopType) = (loops, type);
    }

    public void Complete(string id)
    {
        if (Independent(id) is not { } tweenInstance) return;
        // The tween is completed while the runner still plays it, and only then stopped.
        tweenInstance.Complete();
        TweenRunner.Stop(tweenInstance);
    }

    public void Kill(string id)
    {
        // Unlike the method Complete, this doesn't bring the tween to its end first.
        if (Independent(id) is { } tweenInstance) TweenRunner.Stop(tweenInstance);
    }

    /// <summary>Jumps to a time in seconds. With 0, the tween only returns to its start, so nothing ends during this call.</summary>
    public void GoTo(string id, float pos)
    {
        // Negative times also rewind; they are not passed to Seek.
        if (pos <= 0) Independent(id)?.Rewind();
        else Independent(id)?.Seek(pos);
    }

    public void Restart(string id)
    {
        if (Independent(id) is not { } tweenInstance) return;
        // Rewinds like GoTo with 0, but also makes the tween wait for the next frame.
        tweenInstance.Rewind();
        tweenInstance.WaitForNextFrame();
    }

    /// <summary>Returns the tween with this id; null if it is part of a sequence, which controls its steps itself.</summary>
    static TweenInstance? Independent(string id) => TweenRunner.Find(id) is { IsInSequence: false } tweenInstance ? tweenInstance : null;

    /// <summary>
    /// Unlike Independent, this also finds a sequence nested in another one, so steps can still be
    /// appended to it. An id of another kind of tween gives null.
    /// </summary>
    static TweenSequence? Sequence(string id) => TweenRunner.Find(id) as TweenSequence;

    public string To(VrexGetter<double> getter, VrexSetter<double> setter, double endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.Double);

    public string To(VrexGetter<float> getter, VrexSetter<float> setter, float endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.Single);

    public string To(VrexGetter<Vector2> getter, VrexSetter<Vector2> setter, Vector2 endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.ForVector2);

    public string To(VrexGetter<Vector3> getter, VrexSetter<Vector3> setter, Vector3 endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.ForVector3);

    public string To(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 endAngles, float duration) =>
        TweenRunner.PlayNamed(new RotationTween(getter, setter, endAngles, duration, RotateMode.Fast));

    public string To(VrexGetter<int> getter, VrexSetter<int> setter, int endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.Integer);

    public string To(VrexGetter<Color> getter, VrexSetter<Color> setter, Color endValue, float duration) =>
        Play(getter, setter, endValue, duration, ValueInterpolator.Color);

    public string DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping = false)
    {
        // Getter and setter share this one object, so both work on the same notion of position.
        var position = new AnchoredPosition(target);
        return Play(() => position.Value, place => position.Value = snapping ? Vector3.Round(place) : place, endValue, duration, ValueInterpolator.ForVector3, target);
    }

    public string DOLocalMoveX(Transform target, float endValue, float duration, bool snapping = false)
    {
        var position = new AnchoredPosition(target);
        // Only X is replaced in a freshly read position, so that changes to Y and Z made by other
        // tweens survive.
        return Play(() => position.Value.X, x => position.Value = position.Value with { X = Snap(x, snapping) }, endValue, duration, ValueInterpolator.Single, target);
    }

    public string DOLocalMoveY(Transform target, float endValue, float duration, bool snapping = false)
    {
        var position = new AnchoredPosition(target);
        return Play(() => position.Value.Y, y => position.Value = position.Value with { Y = Snap(y, snapping) }, endValue, duration, ValueInterpolator.Single, target);
    }

    public string DOLocalMoveZ(Transform target, float endValue, float duration, bool snapping = false)
    {
        var position = new AnchoredPosition(target);
        return Play(() => position.Value.Z, z => position.Value = position.Value with { Z = Snap(z, snapping) }, endValue, duration, ValueInterpolator.Single, target);
    }

    public string DOScale(Transform target, Vector3 endValue, float duration) =>
        Play(() => target.LocalScale, scale => target.LocalScale = scale, endValue, duration, ValueInterpolator.ForVector3, target);

    public string DOScaleX(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.X, x => target.LocalScale = target.LocalScale with { X = x }, endValue, duration, ValueInterpolator.Single, target);

    public string DOScaleY(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.Y, y => target.LocalScale = target.LocalScale with { Y = y }, endValue, duration, ValueInterpolator.Single, target);

    public string DOScaleZ(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.Z, z => target.LocalScale = target.LocalScale with { Z = z }, endValue, duration, ValueInterpolator.Single, target);

    /// <summary>
    /// Built without Play, which only makes ValueTweens; a rotation needs its mode and an end given
    /// as angles.
    /// </summary>
    public string DORotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast) =>
        TweenRunner.PlayNamed(new RotationTween(() => target.Rotation, turned => target.Rotation = turned, endAngles, duration, mode) { Target = target });

    public string DOLocalRotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast) =>
        TweenRunner.PlayNamed(new RotationTween(() => target.LocalRotation, turned => target.LocalRotation = turned, endAngles, duration, mode) { Target = target });

    /// <summary>
    /// Target is null for the To overloads. A caller that wants the tween tied to an object must
    /// name it with SetTarget afterwards.
    /// </summary>
    static string Play<T>(VrexGetter<T> getter, VrexSetter<T> setter, T end, float duration, ValueInterpolator<T> valueInterpolator, Transform? target = null) =>
        TweenRunner.PlayNamed(new ValueTween<T>(getter, setter, end, duration, valueInterpolator) { Target = target });

    static float Snap(float value, bool snapping) => snapping ? MathF.Round(value) : value;
}
