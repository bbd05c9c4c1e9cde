namespace Vrex;

/// <summary>Main camera that smoothly follows a point a little ahead of its target, and can zoom in and out.</summary>
public class FollowCamera : StaticBehaviour, IMainCamera
{
    /// <summary>How quickly the camera follows, as a rate per second.</summary>
    public float speed = 10;
    public Transform? target;

    /// <summary>Metres ahead of the target to which the camera moves.</summary>
    public float offset = 3;
    public Camera? Camera { get; set; }

    /// <summary>Depth of the camera when zoomed out, and seconds that a zoom takes.</summary>
    public float zoomZ = -10, zoomTime = 3;

    Routine? zoom;
    Vector3 velocity;

    public override StaticType StaticType => StaticType.MainCamera;

    /// <summary>Point to which the camera moves. Without a target it stays where it is.</summary>
    Vector3 Goal => target.IsAlive() ? target.Position + target.Forward * offset : Transform.Position;

    public void SetTarget(Transform? target) => this.target = target;

    /// <summary>Moves the camera to its target at once.</summary>
    public void SetTargetPosition() => (Transform.Position, velocity) = (Goal, Vector3.Zero);

    /// <summary>Zooms out at once.</summary>
    public void StartZoom()
    {
        zoom?.Stop();
        SetDepth(zoomZ);
    }

    /// <summary>Zooms in, or out if reversed. A zoom always covers the whole way, wherever the camera is.</summary>
    public void SetZoom(bool reverse)
    {
        zoom?.Stop();
        zoom = StartRoutine(Zoom(zoomTime, zoomZ, reverse));
    }

    protected override void OnFrame()
    {
        if (target.IsAlive()) Transform.Position = Transform.Position.SpringTo(Goal, ref velocity, speed);
    }

    IEnumerator<Wait> Zoom(float seconds, float depth, bool reverse)
    {
        for (var left = seconds; left > 0;)
        {
            left = Math.Max(left - Clock.Delta, 0);
            SetDepth(depth * (reverse ? 1 - left / seconds : left / seconds));
            yield return Wait.NextFrame;
        }
    }

    void SetDepth(float depth) => Camera?.Transform.LocalPosition = new(0, 0, depth);
}
