namespace Vrex;

/// <summary>
/// Keeps the view from above on the ground. When the unit is near the edge, it leaves the middle of the picture, which would
/// otherwise show mostly what is outside. Belongs on an object between the camera and the one that follows the unit.
/// </summary>
public class GroundFraming : Component
{
    /// <summary>Metres beyond the edge that the picture should show at most.</summary>
    public float margin = 6;

    /// <summary>Share of the picture's width and height by which the unit may leave the middle. Further out, panels would hide it.</summary>
    public Vector2 leeway = new(0.25f, 0.2f);

    /// <summary>Shifts the view once the camera has moved. At a respawn, that happens after <see cref="OnFrame"/>.</summary>
    protected override void OnBeforeDrawing()
    {
        Transform.LocalPosition = Vector3.Zero;
        if (Object.GetBelow<Camera>() is not { } camera || NavigationArea.Current is not { } ground) return;
        var middle = ground.Transform.Position;
        var half = new Vector2(0.5f);
        var (from, centre, to, reach) = (Seen(Vector2.Zero), Seen(half), Seen(Vector2.One), ground.size / 2 + new Vector2(margin));
        var unit = new Vector2(Transform.Position.X - middle.X, Transform.Position.Z - middle.Z);
        var shift = new Vector2(Shift(from.X, centre.X, to.X, reach.X), Shift(from.Y, centre.Y, to.Y, reach.Y));
        shift = Vector2.Clamp(shift, unit - Seen(half + leeway), unit - Seen(half - leeway));
        Transform.Position += new Vector3(shift.X, 0, shift.Y);

        // Returns the x that appears at a share of the picture's width, and the z at that share of its height, counted from the middle of the ground.
        Vector2 Seen(Vector2 share) => new(Place(share.X, 0.5f).X - middle.X, Place(0.5f, share.Y).Z - middle.Z);
        Vector3 Place(float x, float y) => camera.RayThrough(Display.Size * new Vector2(x, y)).AtHeight(0) ?? Transform.Position;
    }

    /// <summary>
    /// Returns how far the view must move to show nothing beyond a distance from 0. It stops as soon as 0 is at the centre of the
    /// picture: a narrow window shows so much of the far side that the near side would otherwise be scenery.
    /// </summary>
    static float Shift(float from, float centre, float to, float reach) =>
        Math.Clamp(0, Math.Min(-reach - from, -centre), Math.Max(reach - to, -centre));
}
