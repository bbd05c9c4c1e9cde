namespace Vrex;

/// <summary>
/// Camera above the tray. It keeps the whole tray in view in a window of any shape. It zooms in during play. In a wide window
/// it does so on all pages, because the widgets are then beside the tray.
/// </summary>
public class CameraSystemSplat : MonoBehaviourBase
{
    public Camera? camera;

    /// <summary>Vertical field of view in degrees before zooming in. It is larger if the window is narrow.</summary>
    public float angle = 24;

    /// <summary>Ratio of width to height of an upright window in which the tray fills the whole width if the field of view is <see cref="angle"/>.</summary>
    public float shape = 9f / 16;

    /// <summary>The same for a wide window, in which the tray and the widgets beside it fill the width.</summary>
    public float wideShape = 1.152f;

    /// <summary>Height of the view after zooming in, as a share of its height before. Must be enough for the tray without the widgets above and below it.</summary>
    public float closeUp = 0.72f;

    /// <summary>The same for an upright window, where the button that skips the level is below the tray.</summary>
    public float uprightCloseUp = 0.82f;

    /// <summary>Speed of zooming between both views, as a rate per second.</summary>
    public float pace = 7;

    float share = 1;

    public void SetPosition(Vector3 position) => Transform.Position = position;

    protected override void OnFrame()
    {
        var target = Display.IsWide ? closeUp : UI?.CurrentPage == Page.GameMode ? uprightCloseUp : 1;
        share = float.Lerp(share, target, Clock.SmoothingFactor(pace));
        var height = Math.Max(share, (Display.IsWide ? wideShape : shape) * Display.Size.Y / Display.Size.X);
        camera?.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(angle / 2)) * height));
    }
}
