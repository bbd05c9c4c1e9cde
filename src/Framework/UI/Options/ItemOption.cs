namespace Vrex;

/// <summary>A line of the settings that shows one option and lets the player change it.</summary>
public class ItemOption : UIBase, IItemOption, IUIItem, ISubscriber
{
    public OptionType optionType = OptionType.None;

    /// <summary>The widget that is made for this kind of option.</summary>
    public ItemOptionElement? uiElement;

    public string Description
    {
        get => $"[ItemOption] {Object.Name}";
        set => Object.Name = value;
    }

    public UIItemType ItemType => UIItemType.ItemOption;
    public OptionType OptionType => optionType;

    public float GetOptionValue() => uiElement?.GetValue() ?? 0;
    public void SetOptionValue(float value) => uiElement?.SetValue(value);

    /// <summary>Shows the option among the parameters.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<IOptionEntity>(0) is not { } option) return;
        optionType = option.Type;
        uiElement?.Show(option);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>For a button that confirms what the line shows.</summary>
    public void OnClick() => ExtensionsBase.Reaction(StaticType.UI, Message.OptionSave, this);

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SettingsInit: Initialize(parameters.Get<List<IOptionEntity>>(0)?.Find(option => option.Type == optionType)); break;
            case Message.OptionSet: Initialize(parameters.Get<Dictionary<OptionType, IOptionEntity>>(0)?.GetValueOrDefault(optionType)); break;
            case Message.TranslateAll: AskForOptions(); break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        AskForOptions();
    }

    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(StaticType.UI, this);

    static void AskForOptions() => ExtensionsBase.Reaction(StaticType.Options, Message.InitOptions);
}

/// <summary>Shows an option and lets the player change it.</summary>
public interface IItemOption
{
    OptionType OptionType { get; }

    float GetOptionValue();
    void SetOptionValue(float value);
}
