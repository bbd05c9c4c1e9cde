namespace Vrex;

/// <summary>The options behind one tab of the settings.</summary>
public class SettingGroup : UISender, ISettingGroup, ISubscriber
{
    public OptionsGroupType Type { get; set; } = OptionsGroupType.Empty;

    List<IOptionEntity> options = [];

    public override string Description
    {
        get => $"[SettingGroup] {Object.Name}";
        set { }
    }

    /// <summary>Asks the settings window to open this tab. Called by the tab's button.</summary>
    public void Click() => Event(Message.SettingsGroupClick, this);

    public void Show(bool flag) => Object.Active = flag;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SettingsInit when options.Count == 0 && parameters.Get<List<IOptionEntity>>(0) is { } all:
                options = all.FindAll(option => option.GroupType == Type);
                break;
            case Message.OptionRefresh:
                foreach (var option in options) option.IsChanged = false;
                break;
        }
    }

    /// <summary>Subscribes to the hub. Only the tab of the game's own options is open at first.</summary>
    protected override void OnFirstFrame()
    {
        if (UI is { } hub) AddSubscriber(hub);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Event(Message.InitOptions, true);
        Show(Type == OptionsGroupType.Game);
    }
}

/// <summary>The options behind one tab of the settings.</summary>
public interface ISettingGroup
{
    void Show(bool flag);
    OptionsGroupType Type { get; set; }
}
