namespace Vrex;

/// <summary>
/// Changes values over time. Creating a tween or sequence returns its id. Calls with the id of a finished tween have no
/// effect. All angles are in degrees, all times in seconds.
/// </summary>
public interface ITweenAnimation : IStatic
{
    /// <summary>Scales or moves an object evenly from start to target. Whether cycles and returning are supported depends on the service.</summary>
    /// <param name="onEndCallback">Called at the end of each round.</param>
    /// <param name="cycles">Number of rounds; -1 for endless.</param>
    /// <param name="callbackOnFinish">Whether the callback is only called at the end of the last round. Ignored for movements.</param>
    void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish);

    /// <summary>Stops all tweens of an object that were started with <see cref="Tween"/>.</summary>
    void Stop(Transform? transform);

    /// <summary>Changes a value to the end value over the duration. Returns the id of the tween.</summary>
    string To(VrexGetter<double> getter, VrexSetter<double> setter, double endValue, float duration);

    /// <inheritdoc cref="To(VrexGetter{double}, VrexSetter{double}, double, float)"/>
    string To(VrexGetter<float> getter, VrexSetter<float> setter, float endValue, float duration);

    /// <inheritdoc cref="To(VrexGetter{double}, VrexSetter{double}, double, float)"/>
    string To(VrexGetter<Vector2> getter, VrexSetter<Vector2> setter, Vector2 endValue, float duration);

    /// <inheritdoc cref="To(VrexGetter{double}, VrexSetter{double}, double, float)"/>
    string To(VrexGetter<Vector3> getter, VrexSetter<Vector3> setter, Vector3 endValue, float duration);

    /// <summary>Changes a rotation to the end angles over the duration. Returns the id of the tween.</summary>
    string To(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 endAngles, float duration);

    /// <inheritdoc cref="To(VrexGetter{double}, VrexSetter{double}, double, float)"/>
    string To(VrexGetter<int> getter, VrexSetter<int> setter, int endValue, float duration);

    /// <inheritdoc cref="To(VrexGetter{double}, VrexSetter{double}, double, float)"/>
    string To(VrexGetter<Color> getter, VrexSetter<Color> setter, Color endValue, float duration);

    /// <summary>Moves an object to a position relative to its parent. Returns the id of the tween.</summary>
    /// <param name="snapping">Whether the position is rounded to whole numbers.</param>
    string DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping = false);

    /// <summary>Moves an object along the x axis of its parent. Returns the id of the tween.</summary>
    /// <param name="snapping">Whether the position is rounded to whole numbers.</param>
    string DOLocalMoveX(Transform target, float endValue, float duration, bool snapping = false);

    /// <summary>Moves an object along the y axis of its parent. Returns the id of the tween.</summary>
    /// <param name="snapping">Whether the position is rounded to whole numbers.</param>
    string DOLocalMoveY(Transform target, float endValue, float duration, bool snapping = false);

    /// <summary>Moves an object along the z axis of its parent. Returns the id of the tween.</summary>
    /// <param name="snapping">Whether the position is rounded to whole numbers.</param>
    string DOLocalMoveZ(Transform target, float endValue, float duration, bool snapping = false);

    /// <summary>Scales an object to these factors. Returns the id of the tween.</summary>
    string DOScale(Transform target, Vector3 endValue, float duration);

    /// <summary>Scales an object to this factor along its x axis. Returns the id of the tween.</summary>
    string DOScaleX(Transform target, float endValue, float duration);

    /// <summary>Scales an object to this factor along its y axis. Returns the id of the tween.</summary>
    string DOScaleY(Transform target, float endValue, float duration);

    /// <summary>Scales an object to this factor along its z axis. Returns the id of the tween.</summary>
    string DOScaleZ(Transform target, float endValue, float duration);

    /// <summary>Rotates an object to the end angles in the world. Returns the id of the tween.</summary>
    string DORotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast);

    /// <summary>Rotates an object to the end angles relative to its parent. Returns the id of the tween.</summary>
    string DOLocalRotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast);

    /// <summary>Creates an empty sequence, to which tweens can be appended. Returns its id.</summary>
    /// <param name="intID">Whether each call creates a new sequence, even if the id is in use.</param>
    string CreateSequence(string id, bool intID);

    /// <summary>Creates a sequence that plays tweens one after another; -1 loops for endless. Without tweens, it is a timer that runs once.</summary>
    string CreateSequence(IReadOnlyList<string>? tweens, int loops);

    /// <summary>Does the same as <see cref="CreateSequence(IReadOnlyList{string}, int)"/>.</summary>
    string CreateSequenceComplex(IReadOnlyList<string>? tweens, int loops);

    /// <summary>Returns the seconds that one round of a tween takes; 0 if the tween has finished.</summary>
    float GetDuration(string id);

    /// <summary>Returns the speed of a tween; 1 is normal.</summary>
    float GetTimeScale(string id);

    /// <summary>Adds a pause to the end of a sequence.</summary>
    void AppendInterval(string sequenceID, float time);

    /// <summary>Adds a tween to the end of a sequence.</summary>
    void Append(string seqID, string id);

    /// <summary>Sets whether the end value is added to the start value.</summary>
    void SetRelative(string id, bool rel);

    /// <summary>Sets the object that the tween belongs to. When the object is destroyed, the tween stops.</summary>
    void SetTarget(string id, object target);

    /// <summary>Sets how the speed changes between start and end.</summary>
    void SetEase(string id, Ease ease);

    /// <summary>Sets the seconds before the tween starts.</summary>
    void SetDelay(string id, float delay);

    /// <summary>Sets the number of rounds, with -1 for endless, and how each round continues the last.</summary>
    void SetLoops(string id, int loops, LoopType type);

    /// <summary>Runs an action when the tween has ended.</summary>
    void OnComplete(string id, Action action);

    /// <summary>Runs an action when the tween starts, after its delay.</summary>
    void OnStart(string id, Action action);

    /// <summary>Sets the speed of a tween; 1 is normal.</summary>
    void SetTimeScale(string id, float val);

    /// <summary>Jumps to the end of a tween.</summary>
    void Complete(string id);

    /// <summary>Stops a tween where it is, without calling its callbacks.</summary>
    void Kill(string id);

    /// <summary>Sets the speed of all tweens; 1 is normal.</summary>
    void GlobalTimeScale(float val);

    /// <summary>Jumps to a time in seconds within a tween.</summary>
    void GoTo(string id, float pos);

    /// <summary>Plays a tween again from its start.</summary>
    void Restart(string id);
}

/// <summary>Returns the current value of what a tween changes.</summary>
public delegate T VrexGetter<out T>();

/// <summary>Sets the value of what a tween changes.</summary>
public delegate void VrexSetter<in T>(T value);

/// <summary>Whether a tween returns to its start value or stays at its target.</summary>
public enum TweenMode { PingPong = 0, OneWay = 1 }

/// <summary>The property of an object that a tween changes.</summary>
public enum TweenParameter { Scale = 0, Rotation = 1, Position = 2, EulerAngles = 3 }

/// <summary>How a tween continues after its first round: from the start again, backwards, or onwards from where it ended.</summary>
public enum LoopType { Restart = 0, Yoyo = 1, Incremental = 2 }

/// <summary>How a rotation reaches its end value: the shorter way round, through the full angles, or added around the world's or the object's axes.</summary>
public enum RotateMode { Fast = 0, FastBeyond360 = 1, WorldAxisAdd = 2, LocalAxisAdd = 3 }
