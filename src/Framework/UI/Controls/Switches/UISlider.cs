namespace Vrex;

/// <summary>Sends a message with the new value to the UI when its slider is moved.</summary>
public class UISlider : UIBase
{
    public Message message = Message.ZoomPercent;
    public Slider? slider;

    public void OnValueChanged(float value) => SendToUI(message, value);

    protected override void Init() => slider?.Changed.Add(OnValueChanged);
}
