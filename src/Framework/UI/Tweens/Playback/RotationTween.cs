/*
 * Reads the start when the delay has passed, then turns each eased progress value into a rotation
 * from that start, which the setter receives.
 */
namespace Vrex;

/// <summary>Rotates something to the given angles or by them, in degrees.</summary>
sealed class RotationTween(VrexGetter<Quaternion> getter, VrexSetter<Quaternion> setter, Vector3 angles, float duration, RotateMode mode) : EasedTween(duration)
{
    Quaternion from;
    Vector3 fromAngles;

    protected override void Begin()
    {
        from = getter();
        fromAngles = EulerAngles.From(from);
    }

    /// <summary>
    /// Multiplying on the left turns around world axes, on the right around the object's own.
    /// FastBeyond360 mixes angles, so 0 to 720 passes 360 halfway, whereas Slerp would see no turn.
    /// </summary>
    protected override void Apply(float part) => setter(mode switch
    {
        RotateMode.WorldAxisAdd => EulerAngles.ToRotation(angles * part) * from,
        RotateMode.LocalAxisAdd => from * EulerAngles.ToRotation(angles * part),
        _ when IsRelative => from * EulerAngles.ToRotation(angles * part),
        RotateMode.FastBeyond360 => EulerAngles.ToRotation(Vector3.Lerp(fromAngles, angles, part)),
        _ => Quaternion.Slerp(from, EulerAngles.ToRotation(angles), part),
    });
}
