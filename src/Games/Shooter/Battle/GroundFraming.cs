namespace Vrex;

/// <summary>
/// Keeps the view from above on the ground. When the unit is near the edge, it leaves the middle of the picture, which would
/// otherwise show mostly what is outside. Belongs on an object between the camera and the one that follows the unit.
/// </summary>
public class GroundFraming : Component
{
    /// <summary>Metres beyond the edge that the picture may show.</summary>
    public float margin = 6;

    protected override void OnFrame()
    {
        Transform.LocalPosition = Vector3.Zero;
        if (Object.GetBelow<Camera>() is not { } camera || NavigationArea.Current is not { } ground) return;
        var (middle, reach) = (ground.Transform.Position, ground.size / 2 + new Vector2(margin));
        var (left, right) = (Seen(0, 0.5f).X - middle.X, Seen(1, 0.5f).X - middle.X);
        var (near, far) = (Seen(0.5f, 0).Z - middle.Z, Seen(0.5f, 1).Z - middle.Z);
        Transform.Position += new Vector3(Shift(left, right, reach.X), 0, Shift(near, far, reach.Y));

        // Returns the place on the ground that appears at a share of the picture's width and height.
        Vector3 Seen(float x, float y) => camera.RayThrough(Display.Size * new Vector2(x, y)).AtHeight(0) ?? Transform.Position;
    }

    /// <summary>Returns how far a range must move to lie within a distance from 0. One that is too long is centred.</summary>
    static float Shift(float from, float to, float reach) =>
        to - from > 2 * reach ? -(from + to) / 2 : Math.Max(-reach - from, 0) + Math.Min(reach - to, 0);
}
