namespace Vrex;

/// <summary>Switches an option on and off.</summary>
public class ItemOptionToggle : ItemOptionElement
{
    Toggle toggle = null!;

    public override float GetValue() => toggle.Checked ? 1 : 0;
    public override void SetValue(float value) => toggle.Checked = value != 0;

    protected override void Init()
    {
        toggle = Object.GetOrAdd<Toggle>();
        toggle.Changed.Add(OnValueChange);
    }
}
