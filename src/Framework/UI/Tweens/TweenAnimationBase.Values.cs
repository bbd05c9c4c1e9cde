/*
 * Turns requests to animate a property into tweens made of a getter, a setter and an end value,
 * and returns the id that Motions.PlayNamed gives back. Plain values go through the generic Play
 * with the Blend for their type. Rotations are built separately, because they are read and written
 * as quaternions while their end is given as angles. Methods that take a Transform also set it as
 * the tween's Target; the To overloads pass none.
 */
namespace Vrex;

public abstract partial class TweenAnimationBase
{
    public string To(VrexGetter<double> getter, VrexSetter<double> setter, double endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Double);

    public string To(VrexGetter<float> getter, VrexSetter<float> setter, float endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Single);

    public string To(VrexGetter<Vector2> getter, VrexSetter<Vector2> setter, Vector2 endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Flat);

    public string To(VrexGetter<Vector3> getter, VrexSetter<Vector3> setter, Vector3 endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Space);

    /// <summary>
    /// The mode is fixed to Fast here; only DORotate and DOLocalRotate let the caller choose
    /// another.
    /// </summary>
    public string To(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 endAngles, float duration) =>
        Motions.PlayNamed(new Rotation(getter, setter, endAngles, duration, RotateMode.Fast));

    public string To(VrexGetter<int> getter, VrexSetter<int> setter, int endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Whole);

    public string To(VrexGetter<Color> getter, VrexSetter<Color> setter, Color endValue, float duration) =>
        Play(getter, setter, endValue, duration, Blend.Color);

    /// <summary>
    /// Snapping rounds only the value being written, so the end value handed to the tween stays
    /// unrounded.
    /// </summary>
    public string DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping = false) =>
        Play(() => target.LocalPosition, place => target.LocalPosition = snapping ? Vector3.Round(place) : place, endValue, duration, Blend.Space, target);

    /// <summary>
    /// The setter reads the whole position again and replaces only X, so that tweens of Y and Z can
    /// run on the same object at the same time.
    /// </summary>
    public string DOLocalMoveX(Transform target, float endValue, float duration, bool snapping = false) =>
        Play(() => target.LocalPosition.X, x => target.LocalPosition = target.LocalPosition with { X = Snap(x, snapping) }, endValue, duration, Blend.Single, target);

    public string DOLocalMoveY(Transform target, float endValue, float duration, bool snapping = false) =>
        Play(() => target.LocalPosition.Y, y => target.LocalPosition = target.LocalPosition with { Y = Snap(y, snapping) }, endValue, duration, Blend.Single, target);

    public string DOLocalMoveZ(Transform target, float endValue, float duration, bool snapping = false) =>
        Play(() => target.LocalPosition.Z, z => target.LocalPosition = target.LocalPosition with { Z = Snap(z, snapping) }, endValue, duration, Blend.Single, target);

    /// <summary>
    /// Writes all three axes on each update, so a tween of a single axis running at the same time
    /// would compete with it for that axis.
    /// </summary>
    public string DOScale(Transform target, Vector3 endValue, float duration) =>
        Play(() => target.LocalScale, scale => target.LocalScale = scale, endValue, duration, Blend.Space, target);

    public string DOScaleX(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.X, x => target.LocalScale = target.LocalScale with { X = x }, endValue, duration, Blend.Single, target);

    public string DOScaleY(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.Y, y => target.LocalScale = target.LocalScale with { Y = y }, endValue, duration, Blend.Single, target);

    public string DOScaleZ(Transform target, float endValue, float duration) =>
        Play(() => target.LocalScale.Z, z => target.LocalScale = target.LocalScale with { Z = z }, endValue, duration, Blend.Single, target);

    /// <summary>
    /// Reads and writes Rotation, where DOLocalRotate uses LocalRotation. The target is set here
    /// because this call doesn't pass through Play.
    /// </summary>
    public string DORotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast) =>
        Motions.PlayNamed(new Rotation(() => target.Rotation, turned => target.Rotation = turned, endAngles, duration, mode) { Target = target });

    public string DOLocalRotate(Transform target, Vector3 endAngles, float duration, RotateMode mode = RotateMode.Fast) =>
        Motions.PlayNamed(new Rotation(() => target.LocalRotation, turned => target.LocalRotation = turned, endAngles, duration, mode) { Target = target });

    /// <summary>
    /// The compiler infers T from the getter, setter and end value, so the Blend must be for that
    /// same type. Without a target, Target is set to null.
    /// </summary>
    static string Play<T>(VrexGetter<T> getter, VrexSetter<T> setter, T end, float duration, Blend<T> blend, Transform? target = null) =>
        Motions.PlayNamed(new ValueChange<T>(getter, setter, end, duration, blend) { Target = target });

    /// <summary>
    /// Halves go to the even number: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    static float Snap(float value, bool snapping) => snapping ? MathF.Round(value) : value;
}
