namespace Vrex.PILVANE;

/// <summary>Adjusts a camera so that both ends of the shooting range stay visible in a narrow window.</summary>
public class RangeCameraFit : Component
{
    public Camera camera = null!;

    /// <summary>Distances from the centre that are always visible, horizontal and vertical, in metres.</summary>
    public Vector2 reach;

    protected override void OnFrame() => camera.HalfHeight = Math.Max(reach.Y, reach.X * Display.Size.Y / Display.Size.X);
}
