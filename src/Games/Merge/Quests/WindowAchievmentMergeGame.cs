namespace Vrex;

/// <summary>Guide to everything in the harbour, on three tabs.</summary>
public class WindowAchievmentMergeGame : Window
{
    public Button btnQuests = null!, btnBoosts = null!, btnMember = null!;

    /// <summary>Look of the quests tab's button while the tab is open.</summary>
    public Image imgTabQuestsActive = null!;

    /// <summary>Look of the quests tab's button while the tab is closed.</summary>
    public Image imgTabQuestsPassive = null!;

    /// <summary>Look of the boosts tab's button while the tab is open.</summary>
    public Image imgTabBoostsActive = null!;

    /// <summary>Look of the boosts tab's button while the tab is closed.</summary>
    public Image imgTabBoostsPassive = null!;

    /// <summary>Look of the member tab's button while the tab is open.</summary>
    public Image imgTabMemberActive = null!;

    /// <summary>Look of the member tab's button while the tab is closed.</summary>
    public Image imgTabMemberPassive = null!;

    /// <summary>Content of the quests tab.</summary>
    public SceneObject ctrQuestsElements = null!;

    /// <summary>Content of the boosts tab.</summary>
    public SceneObject ctrBoostsElements = null!;

    /// <summary>Content of the member tab.</summary>
    public SceneObject ctrMemberElements = null!;

    public enum TabType { Quests = 0, Boosts = 1, Member = 2 }

    public void OnQuestsTabClick() => SetActiveTab(TabType.Quests);
    public void OnBoostsTabClick() => SetActiveTab(TabType.Boosts);
    public void OnMemberTabClick() => SetActiveTab(TabType.Member);

    protected override void Init()
    {
        base.Init();
        btnQuests.Clicked.Add(OnQuestsTabClick);
        btnBoosts.Clicked.Add(OnBoostsTabClick);
        btnMember.Clicked.Add(OnMemberTabClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        SetActiveTab(TabType.Member);
    }

    public void SetActiveTab(TabType tab)
    {
        Show(tab == TabType.Quests, imgTabQuestsActive, imgTabQuestsPassive, ctrQuestsElements);
        Show(tab == TabType.Boosts, imgTabBoostsActive, imgTabBoostsPassive, ctrBoostsElements);
        Show(tab == TabType.Member, imgTabMemberActive, imgTabMemberPassive, ctrMemberElements);
    }

    static void Show(bool show, Image active, Image passive, SceneObject panel)
    {
        active.Object.Active = panel.Active = show;
        passive.Object.Active = !show;
    }
}
