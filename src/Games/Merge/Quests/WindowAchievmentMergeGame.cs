namespace Vrex;

/// <summary>Three tabs that lead to all that the harbour offers.</summary>
public class WindowAchievmentMergeGame : Window
{
    public Button btnQuests = null!, btnBoosts = null!, btnMember = null!;

    /// <summary>How each tab looks while it is open, and otherwise.</summary>
    public Image imgTabQuestsActive = null!, imgTabQuestsPassive = null!, imgTabBoostsActive = null!, imgTabBoostsPassive = null!,
        imgTabMemberActive = null!, imgTabMemberPassive = null!;

    /// <summary>What each tab opens.</summary>
    public SceneObject ctrQuestsElements = null!, ctrBoostsElements = null!, ctrMemberElements = null!;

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
