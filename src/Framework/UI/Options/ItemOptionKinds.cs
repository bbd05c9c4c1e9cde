using System.Globalization;

namespace Vrex;

/// <summary>A drop-down list with the values of an option.</summary>
public class ItemOptionDropdown : ItemOptionElement
{
    DropDown list = null!;

    public override float GetValue() => list.Index;

    public override void SetValue(float value)
    {
        if (value >= 0 && value < list.Choices.Count) list.Index = (int)value;
    }

    protected override void Take(object?[] parameters)
    {
        list.Choices = [.. list.Choices, .. (parameters.Get<IEnumerable<object>>(0) ?? []).Select(TextOf)];
        SetValue(parameters.Int());
    }

    protected override void Init()
    {
        list = Object.GetOrAdd<DropDown>();
        list.Changed.Add(OnValueChange);
    }

    protected override void Prepare(IOptionEntity option) => list.Choices = [.. (option.Values ?? []).Select(TextOf)];

    static string TextOf(object choice) => choice switch
    {
        Language language => language.NativeName(),
        Vector2 size => $"{size.X} × {size.Y}",
        Quality quality => $"quality_{quality}".ToLowerInvariant().Translate(),
        _ => $"{choice}".Translate(),
    };
}

/// <summary>Base class of the widgets that change an option. Each change by the player is sent to the UI.</summary>
public abstract class ItemOptionElement : UIBase, IItemOptionElement
{
    public OptionType Type { get; private set; } = OptionType.None;
    public UIItemType ItemType => UIItemType.ItemOptionElement;
    public int ID { get; set; } = -1;

    public abstract float GetValue();
    public abstract void SetValue(float value);

    /// <summary>Fills a widget that belongs to no option. Parameters: the choices or the range, and the value. This is not reported as a change.</summary>
    public void Initialize(params object?[] parameters)
    {
        Type = OptionType.None;
        Take(parameters);
        Type = parameters.Get<OptionType>(0);
    }

    public void DestroySelf() => Object.Destroy();

    public void OnValueChange()
    {
        if (Type != OptionType.None) SendToUI(Message.OptionChanged, GetValue(), Type);
    }

    public void Show(IOptionEntity option)
    {
        Type = option.Type;
        Prepare(option);
        SetValue(option.Value.current);
    }

    /// <summary>Reads the choices or the range of the option.</summary>
    protected virtual void Prepare(IOptionEntity option) { }

    /// <summary>Reads the choices or the range, and the value, from the parameters of <see cref="Initialize"/>.</summary>
    protected abstract void Take(object?[] parameters);
}

/// <summary>A widget that shows the value of an option and lets the player change it.</summary>
public interface IItemOptionElement : IUIItem
{
    OptionType Type { get; }

    float GetValue();
    void SetValue(float value);
    void OnValueChange();
}

/// <summary>A slider for an option with a range. A label below it shows the value as a whole number.</summary>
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
        label = Object.GetBelow<Label>(evenInactive: true);
        slider.Changed.Add(OnValueChange);
        slider.Changed.Add(ShowNumber);
    }

    protected override void Prepare(IOptionEntity option) => (slider.Min, slider.Max) = (option.Value.min, option.Value.max);

    protected override void Take(object?[] parameters)
    {
        (slider.Min, slider.Max) = (parameters.Get<float>(0), parameters.Get<float>(1));
        SetValue(parameters.Get<float>(2));
    }

    void ShowNumber() => label?.Text = ((int)slider.Value).ToString(CultureInfo.InvariantCulture);
}

/// <summary>Shows an option that is only a text and can't be changed.</summary>
public class ItemOptionTextbox : ItemOptionElement
{
    public override float GetValue() => 0;
    public override void SetValue(float value) { }

    protected override void Prepare(IOptionEntity option) => Object.GetBelow<Label>()?.Text = $"{option.GetValue()}".Translate();
    protected override void Take(object?[] parameters) => Object.GetBelow<Label>()?.Text = parameters.Str() ?? "";
}

/// <summary>A toggle that switches an option on and off.</summary>
public class ItemOptionToggle : ItemOptionElement
{
    Toggle toggle = null!;

    public override float GetValue() => toggle.Checked ? 1 : 0;
    public override void SetValue(float value) => toggle.Checked = value != 0;

    protected override void Take(object?[] parameters) => toggle.Checked = parameters.Get<bool>(0);

    protected override void Init()
    {
        toggle = Object.GetOrAdd<Toggle>();
        toggle.Changed.Add(OnValueChange);
    }
}
