namespace Vrex;

/// <summary>The settings window. It has a tab for each group of options and shows one at a time.</summary>
public class WindowSettings : Window
{
    ISettingGroup[] settingGroups = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SettingsGroupClick && parameters.Get<ISettingGroup>(0) is { } group) ShowSettingsGroup(group.Type);
    }

    /// <summary>Opens the tab of this type and closes all others. If two tabs have the same type, the first is opened.</summary>
    public void ShowSettingsGroup(OptionsGroupType type)
    {
        CloseAllTabs();
        if (type != OptionsGroupType.Empty) Array.Find(settingGroups, group => group.Type == type)?.Show(true);
    }

    public void CloseAllTabs()
    {
        foreach (var group in settingGroups) group.Show(false);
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

    /// <summary>Finds the tabs of the window.</summary>
    public void FillSettingGroupsDictionary() => settingGroups = [.. Object.GetAllBelow<SettingGroup>(evenInactive: true)];
}
