namespace Vrex;

/// <summary>
/// Position of an object for the time of one tween. If the window's size changes meanwhile, the object keeps its distance to its
/// anchors, so it arrives where it belongs.
/// </summary>
sealed class AnchoredPosition(Transform transform)
{
    readonly Vector3 anchor = transform.LocalPosition - transform.Offset3;

    /// <summary>Position relative to the parent, as it would be if the window had the same size as at the beginning.</summary>
    public Vector3 Value { get => anchor + transform.Offset3; set => transform.Offset3 = value - anchor; }
}
