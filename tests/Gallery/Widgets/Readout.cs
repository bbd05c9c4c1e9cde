using System.Globalization;

namespace Gallery;

/// <summary>Shows the latest value of another widget on a label.</summary>
public sealed class Readout : Component
{
    int clicks;

    public void Click() => Write($"{++clicks}");
    public void Show(bool value) => Write(value ? "on" : "off");
    public void Show(float value) => Write(value.ToString("0%", CultureInfo.InvariantCulture));
    public void Show(int value) => Write($"{value}");
    public void Show(string value) => Write(value);

    void Write(string text) => Get<Label>()!.Text = text;
}
