namespace Vrex;

/// <summary>
/// Looks down on the tray and keeps all of it in view, whatever the window's shape. If there is room, it zooms in during play,
/// and always in a wide window, where the widgets are beside the tray.
/// </summary>
public class CameraSystemSplat : MonoBehaviourBase
{
    public Camera? camera;

    /// <summary>Vertical field of view in degrees at which the tray fills the width of a window with this ratio of width to height.</summary>
    public float angle = 24, shape = 9f / 16;

    /// <summary>Share of the full view's height that is needed if no widgets are above and below the tray.</summary>
    public float closeUp = 0.72f;

    /// <summary>Speed of zooming between both views, as a rate per second.</summary>
    public float pace = 7;

    float share = 1;

    public void SetPosition(Vector3 position) => Transform.Position = position;

    protected override void OnFrame()
    {
        share = float.Lerp(UI?.CurrentPage == Page.GameMode || ResponsiveLayout.IsWide ? closeUp : 1, share, MathF.Exp(-pace * Clock.Delta));
        var height = Math.Max(share, shape * Display.Size.Y / Display.Size.X);
        camera?.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(angle / 2)) * height));
    }
}
