namespace Vrex;

/// <summary>
/// An element that floats over an object in the world, such as a name plate. It fades as the camera turns away from the
/// object. Its parent must fill the canvas, and it must be anchored to the lower left corner.
/// </summary>
public class ItemContext : UIBase
{
    /// <summary>Distances in canvas units. Beyond the first the element jumps instead of gliding; below the second it stays where it is.</summary>
    const float LongestGlide = 200, LeastMove = 0.25f;

    /// <summary>How quickly the element glides to its position, as a rate per second.</summary>
    const float Haste = 15;

    /// <summary>Angle in degrees between the camera's axis and the target at which the element is fully transparent.</summary>
    const float FadedAt = 90;

    /// <summary>Offset in metres from the target to the point over which the element floats, along the world's axes.</summary>
    public Vector3 localOffset = Vector3.UnitY;

    /// <summary>Group that is faded as the camera turns away. If null, the element doesn't fade.</summary>
    public WidgetGroup? canvasGroup;

    protected Camera? mainCamera;
    protected Canvas? canvasScaler;

    /// <summary>Object over which the element floats.</summary>
    protected Transform? target;

    /// <summary>Sets the object to float over. With null, the element is switched off.</summary>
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
        var next = Vector2.Distance(now, wanted) > LongestGlide ? wanted : Vector2.Lerp(now, wanted, Clock.SmoothingFactor(Haste));
        if (Vector2.Distance(now, next) > LeastMove) Transform.Offset = next;
    }

    static float DegreesOff(Transform camera, Vector3 point)
    {
        var way = point - camera.Position;
        return float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(camera.Forward, way).Length(), Vector3.Dot(camera.Forward, way)));
    }
}
