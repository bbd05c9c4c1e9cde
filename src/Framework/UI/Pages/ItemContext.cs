namespace Vrex;

/// <summary>
/// An item that floats over something in the world, and fades as the camera turns away from that. It hangs on the
/// lower left corner of a parent that fills the canvas.
/// </summary>
public class ItemContext : UIBase
{
    /// <summary>In canvas units: further than the first it jumps, and less than the second it does not bother.</summary>
    const float LongestGlide = 200, LeastMove = 0.25f;

    /// <summary>The share of the way left that it glides in a second, at first.</summary>
    const float Haste = 15;

    /// <summary>Degrees off the camera's axis at which nothing is left of it.</summary>
    const float FadedAt = 90;

    /// <summary>From the target to the point over which it floats, along the axes of the world.</summary>
    public Vector3 localOffset = Vector3.UnitY;
    public WidgetGroup? canvasGroup;

    protected Camera? mainCamera;
    protected Canvas? canvasScaler;
    protected Transform? target;

    /// <summary>Without one it is switched off.</summary>
    public virtual void SetTarget(Transform? target)
    {
        this.target = target;
        Object.Active = target.IsAlive();
    }

    protected override void OnFrame()
    {
        if (!target.IsAlive()) return;
        if (!mainCamera.IsAlive()) mainCamera = MainCamera?.Camera;
        else if (!canvasScaler.IsAlive()) canvasScaler = Object.GetAbove<Canvas>() ?? Scene.FindComponent<Canvas>();
        else
        {
            GlideTo(mainCamera.ToWindow(target.Position + localOffset).AsVector2() / canvasScaler.ScaleFactor);
            canvasGroup?.Opacity = Math.Clamp(1 - DegreesOff(mainCamera.Transform, target.Position) / FadedAt, 0, 1);
        }
    }

    void GlideTo(Vector2 wanted)
    {
        var now = Transform.Offset;
        var next = Vector2.Distance(now, wanted) > LongestGlide ? wanted : Vector2.Lerp(now, wanted, Math.Min(Clock.Delta * Haste, 1));
        if (Vector2.Distance(now, next) > LeastMove) Transform.Offset = next;
    }

    static float DegreesOff(Transform camera, Vector3 point)
    {
        var way = point - camera.Position;
        return float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(camera.Forward, way).Length(), Vector3.Dot(camera.Forward, way)));
    }
}
