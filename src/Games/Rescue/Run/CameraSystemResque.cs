namespace Vrex.YARROWGATE;

/// <summary>The rig that looks at the next road. A very narrow window sees as far along it as an upright one does.</summary>
public class CameraSystemResque : FollowCamera
{
    const float UprightShape = 9f / 16;

    public Transform? lookTarget;

    float uprightAngle;

    public void SetLook(Transform? node) => lookTarget = node;

    protected override void OnFirstFrame() => uprightAngle = camera?.Angle ?? 0;

    protected override void OnFrame()
    {
        base.OnFrame();
        camera?.Angle = uprightAngle * Math.Max(UprightShape * Display.Size.Y / Display.Size.X, 1);
    }
}
