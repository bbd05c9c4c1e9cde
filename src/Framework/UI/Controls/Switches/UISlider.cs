namespace Vrex;

/// <summary>Tells the UI what its slider is set to.</summary>
public class UISlider : UIBase
{
    public Message message = Message.ZoomPercent;
    public Slider? slider;

    public void OnValueChanged(float value) => SendToUI(message, value);

    protected override void Init() => slider?.Changed.Add(OnValueChanged);
}
