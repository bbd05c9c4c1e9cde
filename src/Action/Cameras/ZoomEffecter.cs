namespace Vrex;

/// <summary>Narrows the field of view of a camera while the player zooms in.</summary>
public class ZoomEffecter : DescribedBehaviour, ICameraEffecter
{
    /// <summary>Change of the field of view in degrees per second.</summary>
    const float ZoomSpeed = 240;

    public Camera? camera;

    /// <summary>Field of view in degrees: the current value while the player zooms in, otherwise the upper bound.</summary>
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
