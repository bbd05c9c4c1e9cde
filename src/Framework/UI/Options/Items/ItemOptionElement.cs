namespace Vrex;

/// <summary>The widget with which the player changes an option. It tells the UI of every change.</summary>
public abstract class ItemOptionElement : UIBase
{
    OptionType type = OptionType.None;

    public abstract float GetValue();
    public abstract void SetValue(float value);

    public void Show(IOptionEntity option)
    {
        type = option.Type;
        Prepare(option);
        SetValue(option.Value.current);
    }

    /// <summary>Takes over what there is to choose from.</summary>
    protected virtual void Prepare(IOptionEntity option) { }

    protected void OnValueChange() => ExtensionsBase.Reaction(StaticType.UI, Message.OptionChanged, GetValue(), type);
}
