namespace Vrex;

/// <summary>A rig that glides after its target, a little ahead of it, and zooms the camera below it along that one's depth.</summary>
public class FollowCamera : StaticBehaviour, IMainCamera
{
    /// <summary>The share of the remaining way that it covers in a second.</summary>
    public float speed = 10;
    public Transform? target;

    /// <summary>Metres that it looks ahead of the target.</summary>
    public float offset = 3;
    public Camera? Camera { get; set; }

    /// <summary>The camera's depth when it has zoomed out, and the seconds of one zoom.</summary>
    public float zoomZ = -10, zoomTime = 3;

    Routine? zoom;

    public override StaticType StaticType => StaticType.MainCamera;

    public void SetTarget(Transform? target) => this.target = target;

    /// <summary>Jumps to where it would glide.</summary>
    public void SetTargetPosition() => Approach(share: 1);

    /// <summary>Jumps to the zoomed-out depth.</summary>
    public void StartZoom()
    {
        zoom?.Stop();
        SetDepth(zoomZ);
    }

    /// <summary>Zooms in or, in reverse, out: always the whole way, wherever the camera is.</summary>
    public void SetZoom(bool reverse)
    {
        zoom?.Stop();
        zoom = StartRoutine(Zoom(zoomTime, zoomZ, reverse));
    }

    protected override void OnFrame() => Approach(Math.Min(Clock.Delta * speed, 1));

    void Approach(float share)
    {
        if (target.IsAlive()) Transform.Position = Vector3.Lerp(Transform.Position, target.Position + target.Forward * offset, share);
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
