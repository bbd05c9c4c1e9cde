namespace Vrex;

/// <summary>All about the player, on three tabs: how the harbour does, medals, and what there is to set.</summary>
public partial class WindowCareerMergeGame : Window
{
    /// <summary>Named among the parameters, it opens the window on its settings.</summary>
    const int SettingsTab = 2;

    public Toggle statsToggle = null!, gloryToggle = null!, settingsToggle = null!;

    /// <summary>What each toggle shows.</summary>
    public SceneObject statsTab = null!, gloryTab = null!, settingsTab = null!;
    public int soundOnButtonClick = 12;

    public void UpdateTab()
    {
        statsTab.Active = statsToggle.Checked;
        gloryTab.Active = gloryToggle.Checked;
        settingsTab.Active = settingsToggle.Checked;
        if (gloryToggle.Checked) UpdateGloryTab();
        else if (settingsToggle.Checked) UpdateSettingsTab();
        else UpdateStatusTab();
    }

    protected override void Init()
    {
        foreach (var toggle in (Toggle[])[statsToggle, gloryToggle, settingsToggle])
            toggle.Changed.Add(on => { if (on) OnTabChosen(); });
        InitSettings();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Follow(true);
        (parameters.Int() == SettingsTab ? settingsToggle : statsToggle).Checked = true;
        UpdateTab();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Follow(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Follow(false);
    }

    void OnTabChosen()
    {
        if (!IsShown) return;
        Sounds?.Play(soundOnButtonClick);
        UpdateTab();
    }

    /// <summary>Keeps what can change by itself up to date, as long as the window is open.</summary>
    void Follow(bool follow)
    {
        Follow(Gold, UpdateGold, follow);
        Follow(RatingQuest, UpdateQuests, follow);
        Follow(AdsFree, UpdateSettingsTab, follow);
        if (Slots is not { } board) return;
        board.OnChangedCollection -= UpdateSlots;
        if (follow) board.OnChangedCollection += UpdateSlots;
    }

    static void Follow(Data? item, Action update, bool follow)
    {
        if (item == null) return;
        item.OnChangedItem -= update;
        if (follow) item.OnChangedItem += update;
    }
}
