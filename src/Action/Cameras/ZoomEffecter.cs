namespace Vrex;

/// <summary>Narrows a camera's view while the UI hub's last <see cref="Message.Zoom"/> says so.</summary>
public class ZoomEffecter : DescribedBehaviour, ICameraEffecter
{
    /// <summary>Degrees a second.</summary>
    const float ZoomSpeed = 240;

    public Camera? camera;

    /// <summary>The camera's angle in the zoom is the current one, and otherwise the widest.</summary>
    public Clamper ZoomFOV { get; set; } = new(10, 26, 58);

    public bool InZoom { get; private set; }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Zoom) InZoom = parameters.Get<bool>(0);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    protected override void OnFrame() =>
        camera?.FieldOfView += Math.Clamp((InZoom ? ZoomFOV.current : ZoomFOV.max) - camera.FieldOfView, -ZoomSpeed * Clock.Delta, ZoomSpeed * Clock.Delta);
}
