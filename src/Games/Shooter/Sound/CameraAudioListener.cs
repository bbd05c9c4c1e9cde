namespace Vrex;

/// <summary>Keeps its listener with whichever camera shows the world.</summary>
public class CameraAudioListener : MonoBehaviourBase
{
    protected override void OnFrame()
    {
        if (Camera.Main is { } camera) (Transform.Position, Transform.Rotation) = (camera.Transform.Position, camera.Transform.Rotation);
    }
}
