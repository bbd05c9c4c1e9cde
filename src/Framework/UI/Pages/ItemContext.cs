namespace Vrex;

/// <summary>
/// An element that floats over an object in the world, such as a name plate. It fades as the camera turns away from the
/// object. Its parent must fill the canvas, and it must be anchored to the lower left corner.
/// </summary>
public class ItemContext : UIBase
{
    /// <summary>Distances in canvas units. If the target jumps beyond the first, the element jumps with it. Below the second it stays where it is.</summary>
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

    /// <summary>Point in the world that the element followed in the last frame. If null, the element next appears in its place without gliding there.</summary>
    protected Vector3? lastPoint;

    /// <summary>Way in metres from the point that the element follows to the element itself.</summary>
    Vector3 lag;

    /// <summary>Sets the object to float over. With null, the element is switched off.</summary>
    public virtual void SetTarget(Transform? target)
    {
        this.target = target;
        Object.Active = target.IsAlive();
    }

    protected override void OnBeforeDrawing()
    {
        if (!target.IsAlive()) return;
        if (!mainCamera.IsAlive()) mainCamera = MainCamera?.Camera;
        else if (!canvasScaler.IsAlive()) canvasScaler = Object.GetAbove<Canvas>() ?? Scene.FindComponent<Canvas>();
        else
        {
            Follow(target.Position + localOffset);
            canvasGroup?.Opacity = Math.Clamp(1 - DegreesOff(mainCamera.Transform, target.Position) / FadedAt, 0, 1);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        lastPoint = null;
    }

    /// <summary>
    /// Moves the element towards a point in the world. It glides in the world, not on the canvas. Otherwise it would hang behind whenever the
    /// camera turns.
    /// </summary>
    protected void Follow(Vector3 point)
    {
        lag = lastPoint is { } last && Vector2.Distance(OnCanvas(last), OnCanvas(point)) <= LongestGlide
            ? (lag + last - point) * (1 - Clock.SmoothingFactor(Haste))
            : Vector3.Zero;
        lastPoint = point;
        var place = OnCanvas(point + lag);
        if (Vector2.Distance(Transform.Offset, place) > LeastMove) Transform.Offset = place;
    }

    Vector2 OnCanvas(Vector3 point) => mainCamera!.ToWindow(point).AsVector2() / canvasScaler!.ScaleFactor;

    static float DegreesOff(Transform camera, Vector3 point)
    {
        var way = point - camera.Position;
        return float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(camera.Forward, way).Length(), Vector3.Dot(camera.Forward, way)));
    }
}
