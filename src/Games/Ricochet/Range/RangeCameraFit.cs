namespace Vrex.PILVANE;

/// <summary>Keeps both ends of the range in the picture of its camera, however narrow the window is.</summary>
public class RangeCameraFit : Component
{
    public Camera camera = null!;

    /// <summary>Metres from the middle that are always seen, to the side and upwards.</summary>
    public Vector2 reach;

    protected override void OnFrame() => camera.HalfHeight = Math.Max(reach.Y, reach.X * Display.Size.Y / Display.Size.X);
}
