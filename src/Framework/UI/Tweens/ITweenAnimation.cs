namespace Vrex;

/// <summary>
/// Moves values over time. A tween or sequence goes by the id that its creation gives; an id whose work is done
/// is harmless. All angles are degrees, all times seconds.
/// </summary>
public interface ITweenAnimation : IStatic
{
    void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish);
    void Stop(Transform? transform);

    string To(VrexGetter<double> getter, VrexSetter<double> setter, double endValue, float duration);
    string To(VrexGetter<float> getter, VrexSetter<float> setter, float endValue, float duration);
    string To(VrexGetter<Vector2> getter, VrexSetter<Vector2> setter, Vector2 endValue, float duration);
    string To(VrexGetter<Vector3> getter, VrexSetter<Vector3> setter, Vector3 endValue, float duration);
    string To(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 endAngles, float duration);
    string To(VrexGetter<int> getter, VrexSetter<int> setter, int endValue, float duration);
    string To(VrexGetter<Color> getter, VrexSetter<Color> setter, Color endValue, float duration);

    string DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping = false);
    string DOLocalMoveX(Transform target, float endValue, float duration, bool snapping = false);
    string DOLocalMoveY(Transform target, float endValue, float duration, bool snapping = false);
    string DOLocalMoveZ(Transform target, float endValue, float duration, bool snapping = false);
    string DOScale(Transform target, Vector3 endValue, float duration);
    string DOScaleX(Transform target, float endValue, float duration);
    string DOScaleY(Transform target, float endValue, float duration);
    string DOScaleZ(Transform target, float endValue, float duration);
    string DORotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast);
    string DOLocalRotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast);

    /// <param name="intID">Whether every call gets a sequence of its own, even for an id in use.</param>
    string CreateSequence(string id, bool intID);

    /// <summary>Plays the tweens one after another; -1 loops never end. Without tweens it is a timer and plays once.</summary>
    string CreateSequence(IReadOnlyList<string>? tweens, int loops);
    string CreateSequenceComplex(IReadOnlyList<string>? tweens, int loops);

    float GetDuration(string id);
    float GetTimeScale(string id);
    void AppendInterval(string sequenceID, float time);
    void Append(string seqID, string id);
    void SetRelative(string id, bool rel);
    void SetTarget(string id, object target);
    void SetEase(string id, Ease ease);
    void SetDelay(string id, float delay);
    void SetLoops(string id, int loops, LoopType type);
    void OnComplete(string id, Action action);
    void OnStart(string id, Action action);
    void SetTimeScale(string id, float val);

    /// <summary>Jumps to the end.</summary>
    void Complete(string id);

    /// <summary>Stops where it is, without a callback.</summary>
    void Kill(string id);
    void GlobalTimeScale(float val);
    void GoTo(string id, float pos);
    void Restart(string id);
}

/// <summary>Gives the present value of what a tween moves.</summary>
public delegate T VrexGetter<out T>();

/// <summary>Takes the next value of what a tween moves.</summary>
public delegate void VrexSetter<in T>(T value);

/// <summary>Whether a tween comes back to its start.</summary>
public enum TweenMode { PingPong = 0, OneWay = 1 }

/// <summary>What a tween drives.</summary>
public enum TweenParameter { Scale = 0, Rotation = 1, Position = 2, EulerAngles = 3 }

/// <summary>How a tween goes on after its first round.</summary>
public enum LoopType { Restart = 0, Yoyo = 1, Incremental = 2 }

/// <summary>How a rotation reaches its end value.</summary>
public enum RotateMode { Fast = 0, FastBeyond360 = 1, WorldAxisAdd = 2, LocalAxisAdd = 3 }
