namespace Vrex;

/// <summary>Looks down on the tray, and keeps all of it in a window of any shape. Where there is room, it comes closer for playing.</summary>
public class CameraSystemSplat : MonoBehaviourBase
{
    public Camera? camera;

    /// <summary>The angle at which a tray is as wide as a window of that shape.</summary>
    public float angle = 24, shape = 9f / 16;

    /// <summary>The share of that view's height which playing needs.</summary>
    public float closeUp = 0.72f;

    /// <summary>How briskly it goes from the one to the other, per second.</summary>
    public float pace = 7;

    float share = 1;

    public void SetPosition(Vector3 position) => Transform.Position = position;

    protected override void OnFrame()
    {
        share = float.Lerp(UI?.CurrentPage == Page.GameMode ? closeUp : 1, share, MathF.Exp(-pace * Clock.Delta));
        var height = Math.Max(share, shape * Display.Size.Y / Display.Size.X);
        camera?.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(angle / 2)) * height));
    }
}
