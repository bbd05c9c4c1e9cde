using System.Globalization;

namespace Vrex;

/// <summary>Sets an option that has a range. A label below it shows the whole number.</summary>
public class ItemOptionSlider : ItemOptionElement
{
    Slider slider = null!;
    Label? label;

    public override float GetValue() => slider.Value;

    public override void SetValue(float value)
    {
        slider.Value = value;
        ShowNumber();
    }

    protected override void Init()
    {
        slider = Object.GetOrAdd<Slider>();
        label = Object.GetBelow<Label>();
        slider.Changed.Add(OnValueChange);
        slider.Changed.Add(ShowNumber);
    }

    protected override void Prepare(IOptionEntity option) => (slider.Min, slider.Max) = (option.Value.min, option.Value.max);

    void ShowNumber() => label?.Text = ((int)slider.Value).ToString(CultureInfo.InvariantCulture);
}
