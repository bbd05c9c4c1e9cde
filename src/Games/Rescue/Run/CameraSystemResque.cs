namespace Vrex.YARROWGATE;

/// <summary>Camera that looks at the next road.</summary>
public class CameraSystemResque : FollowCamera
{
    public Transform? lookTarget;

    public void SetLook(Transform? node) => lookTarget = node;
}
