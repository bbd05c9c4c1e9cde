namespace Vrex;

/// <summary>The settings. It has a tab for each group of options, of which one is open.</summary>
public class WindowSettings : Window
{
    readonly Dictionary<OptionsGroupType, ISettingGroup> settingGroups = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SettingsGroupClick && parameters.Get<ISettingGroup>(0) is { } group) ShowSettingsGroup(group.Type);
    }

    public void ShowSettingsGroup(OptionsGroupType type)
    {
        CloseAllTabs();
        settingGroups.GetValueOrDefault(type)?.Show(true);
    }

    public void CloseAllTabs()
    {
        foreach (var group in settingGroups.Values) group.Show(false);
    }

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        Transform.SiblingIndex = int.MaxValue;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        FillSettingGroupsDictionary();
    }

    /// <summary>Of two groups of one type the first counts.</summary>
    public void FillSettingGroupsDictionary()
    {
        settingGroups.Clear();
        foreach (var group in Object.GetAllBelow<SettingGroup>(evenInactive: true))
            if (group.Type != OptionsGroupType.Empty && !settingGroups.TryAdd(group.Type, group)) group.Show(false);
    }
}
