namespace Vrex;

/// <summary>Moves the audio listener on its object along with the main camera.</summary>
public class CameraAudioListener : MonoBehaviourBase
{
    protected override void OnFrame()
    {
        if (Camera.Main is { } camera) (Transform.Position, Transform.Rotation) = (camera.Transform.Position, camera.Transform.Rotation);
    }
}
