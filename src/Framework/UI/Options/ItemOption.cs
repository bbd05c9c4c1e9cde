namespace Vrex;

/// <summary>A line of the settings that shows one option and lets the player change it.</summary>
public class ItemOption : UIBase, IItemOption, IUIItem, ISubscriber
{
    const float Gap = 12;
    const string Icons = "Textures/OptionItems/";

    public int ID { get; set; } = -1;
    public Label? title;
    public Image? icon, border;
    public OptionType OptionType { get; set; } = OptionType.None;
    public OptionsGroupType groupType = OptionsGroupType.Empty;

    /// <summary>Widget for this kind of option.</summary>
    public ItemOptionElement? uiElement;

    public UIItemType ItemType => UIItemType.ItemOption;
    public string Name => Object.Name;

    public float GetOptionValue() => uiElement?.GetValue() ?? 0;
    public void SetOptionValue(float value) => uiElement?.SetValue(value);

    /// <summary>Shows the value of an option. Ignored if it isn't the option of this line.</summary>
    public void SetOptionValue(IOptionEntity? option)
    {
        if (option?.Type != OptionType) return;
        groupType = option.GroupType;
        uiElement?.Show(option);
    }

    /// <param name="parameters">Position in a row, id, name, name of the icon, title, and the option.</param>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.ContainsType<int>()) Move(parameters.Int());
        ID = parameters.Get<int>(1);
        if (parameters.Get<string>(2) is { } words) title?.Text = words;
        if (parameters.Get<string>(1) is { Length: > 0 } sprite) icon?.Picture = Resources.Load<Picture>(Icons + sprite);
        if (parameters.Get<IOptionEntity>(0) is not { } option) return;
        OptionType = option.Type;
        SetOptionValue(option);
    }

    /// <summary>Puts the line at this position in a horizontal row.</summary>
    public void Move(int index) => Transform.Offset = new((Width + Gap) * index, 0);

    /// <summary>Shows or hides the line.</summary>
    public void Active(bool enable)
    {
        Object.Active = enable;
        if (enable) SetOptionValue(GetOptionValue());
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Sends the value shown to the options service. Meant for a button that confirms the value.</summary>
    public void OnClick() => SendToUI(Message.OptionSave, this);

    /// <summary>Sends the value shown to the options service.</summary>
    public void ChangeParameter() => OnClick();

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SettingsInit: SetOptionValue(parameters.Get<List<IOptionEntity>>(0)?.Find(option => option.Type == OptionType)); break;
            case Message.OptionSet: SetOptionValue(parameters.Get<Dictionary<OptionType, IOptionEntity>>(0)?.GetValueOrDefault(OptionType)); break;
            case Message.TranslateAll: AskForOptions(); break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        AskForOptions();
    }

    static void AskForOptions() => ExtensionsBase.Reaction(StaticType.Options, Message.InitOptions);
}

/// <summary>Shows an option and lets the player change it.</summary>
public interface IItemOption
{
    OptionType OptionType { get; }

    float GetOptionValue();
    void SetOptionValue(float value);
}
