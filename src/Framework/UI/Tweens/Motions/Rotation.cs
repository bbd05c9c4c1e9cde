/*
 * Captures the starting rotation once in Begin and computes each state from it, so rounding errors
 * don't build up from frame to frame.
 */
namespace Vrex;

/// <summary>Turns something to the given angles or by them.</summary>
sealed class Rotation(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 angles, float duration, RotateMode mode) : Change(duration)
{
    Quaternion from;
    Vector3 fromAngles;

    protected override void Begin()
    {
        from = getter();
        fromAngles = Angles.From(from);
    }

    /// <summary>
    /// Order matters: both adding modes win over IsRelative, which wins over FastBeyond360. Only
    /// the last case takes the end angles as a plain orientation.
    /// </summary>
    protected override void Apply(float part) => setter(mode switch
    {
        RotateMode.WorldAxisAdd => Angles.ToRotation(angles * part) * from,
        RotateMode.LocalAxisAdd => from * Angles.ToRotation(angles * part),
        _ when IsRelative => from * Angles.ToRotation(angles * part),
        RotateMode.FastBeyond360 => Angles.ToRotation(Vector3.Lerp(fromAngles, angles, part)),
        _ => Quaternion.Slerp(from, Angles.ToRotation(angles), part),
    });
}
