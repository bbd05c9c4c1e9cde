namespace Vrex.YARROWGATE;

/// <summary>Camera that looks at the next road.</summary>
public class CameraSystemResque : FollowCamera
{
    /// <summary>Object to look at. Not used by the camera itself.</summary>
    public Transform? lookTarget;

    public void SetLook(Transform? node) => lookTarget = node;
}
