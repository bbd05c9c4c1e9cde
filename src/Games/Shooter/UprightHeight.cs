namespace Vrex.UI;

/// <summary>
/// Shrinks an object in an upright window that is too low for its layout. An object that fills its parent still does: what is anchored
/// to its edges stays there.
/// </summary>
public class UprightHeight : Component
{
    /// <summary>Height of the parent, in canvas units, from which the object has its full size.</summary>
    public float least;

    protected override void OnEnabled() => OnFrame();
    protected override void OnFrame() => Transform.Zoom = Display.IsWide || Transform.Parent is not { } parent ? 1 : Math.Min(1, parent.Size.Y / least);
}
