namespace Vrex.TRAFFIC;

/// <summary>The camera that follows the player's vehicle. After a drive it falls back, so that the vehicle stays in view above the window.</summary>
public class CameraSystemTraffic : FollowCamera
{
    /// <summary>Values of <see cref="FollowCamera.offset"/> and <see cref="FollowCamera.speed"/> after a drive.</summary>
    public float endOffset = -4, endSpeed = 3;

    (float Offset, float Speed) driving;

    /// <summary>Sets the camera's offset and speed for driving.</summary>
    public void LookAhead() => (offset, speed) = driving;

    /// <summary>Sets the camera's offset and speed for the end of a drive.</summary>
    public void LookBack() => (offset, speed) = (endOffset, endSpeed);

    protected override void OnCreated()
    {
        base.OnCreated();
        driving = (offset, speed);
    }
}
