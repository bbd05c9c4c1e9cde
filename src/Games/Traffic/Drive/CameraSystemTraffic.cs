namespace Vrex.TRAFFIC;

/// <summary>The rig that follows the player's vehicle. After a drive it falls behind, so that the window below leaves the vehicle in view.</summary>
public class CameraSystemTraffic : FollowCamera
{
    /// <summary>Its offset and its speed after a drive.</summary>
    public float endOffset = -4, endSpeed = 3;

    (float Offset, float Speed) driving;

    public void LookAhead() => (offset, speed) = driving;
    public void LookBack() => (offset, speed) = (endOffset, endSpeed);

    protected override void OnCreated()
    {
        base.OnCreated();
        driving = (offset, speed);
    }
}
