namespace Vrex;

/// <summary>The player's quests: achievements on one tab, daily quests on the other.</summary>
public class WindowQuestsMergeGame : Window
{
    public ScrollView scroller = null!;

    /// <summary>List of daily quests. Hidden once all of them are done.</summary>
    public SceneObject objDailyContainer = null!;

    /// <summary>Message shown once all achievements are done.</summary>
    public SceneObject allAchieved = null!;
    public Button btnTabAchievments = null!, btnTabDailyQuests = null!;
    public Image imgTabAchievments = null!, imgTabAchievmentsDisabled = null!, imgTabDailyQuests = null!, imgTabDailyQuestsDisabled = null!;

    /// <summary>Content of the achievements tab.</summary>
    public Transform achievmentsPlacer = null!;

    /// <summary>Content of the daily quests tab.</summary>
    public Transform dailyQuestsPlacer = null!;

    /// <summary>Parent of the achievements.</summary>
    public Transform achievmentsElementsPlacer = null!;

    /// <summary>Parent of the daily quests.</summary>
    public Transform dailyQuestsElementsPlacer = null!;

    ReferenceQuests? referenceQuests;
    DataQuests? dataQuests;
    Dictionary<DataQuest, ItemQuestMergeGames>? achieveItems, daylyItems;
    Page cameFrom;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetPage) cameFrom = parameters.Get<Page>(0);
    }

    /// <summary>Updates which lists are done. The quests update themselves.</summary>
    public void UpdateBonuses()
    {
        if (dataQuests == null) return;
        CheckAndCreateAchievements();
        allAchieved.Active = AreDone(achieveItems);
        objDailyContainer.Active = !AreDone(daylyItems);
    }

    public void CheckAndCreateAchievements() => achieveItems ??= MakeRows(QuestSection.Achievements, achievmentsElementsPlacer);
    public void CheckAndCreateDailyQuests() => daylyItems ??= MakeRows(QuestSection.DailyQuests, dailyQuestsElementsPlacer);

    public void OnAchievmentsActivate()
    {
        ShowTab(daily: false);
        CheckAndCreateAchievements();
    }

    public void OnDailyQuestsActivate()
    {
        ShowTab(daily: true);
        CheckAndCreateDailyQuests();
        UpdateBonuses();
        SendToUI(Message.OthersClick);
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnTabAchievments, OnAchievmentsActivate);
        pressEffect.Wire(btnTabDailyQuests, OnDailyQuestsActivate);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        referenceQuests ??= GetRefs<ReferenceQuests>(ReferenceType.Quests);
        dataQuests ??= GetDatas<DataQuests>(ReferenceType.Quests);
        dataQuests?.OnChangedCollection += UpdateBonuses;
        PanelPlayer.Instance?.SetForShops();
        UpdateBonuses();
        // A player who has just collected a reward sees the same quests as before.
        if (cameFrom == Page.CongratulatePrice) return;
        OpenTabWithReward();
        scroller.NormalizedPosition = new(0, 1);
    }

    protected override void Unsubscribe() => dataQuests?.OnChangedCollection -= UpdateBonuses;

    static bool AreDone(Dictionary<DataQuest, ItemQuestMergeGames>? rows) => rows?.Keys.All(quest => quest.IsFinished) == true;

    /// <summary>Changes the tab if only the other one has rewards to collect. The mark on the button that opens this window is about them.</summary>
    void OpenTabWithReward()
    {
        var isDaily = dailyQuestsPlacer.Object.Active;
        var rewards = dataQuests?.Items.OfType<DataQuest>().Where(quest => quest is { State: QuestState.Completed, IsFinished: false }).ToList() ?? [];
        if (rewards.Count == 0 || rewards.Exists(quest => quest.Reference?.section == QuestSection.DailyQuests == isDaily)) return;
        if (isDaily) OnAchievmentsActivate();
        else OnDailyQuestsActivate();
    }

    void ShowTab(bool daily)
    {
        imgTabAchievments.Object.Active = imgTabDailyQuestsDisabled.Object.Active = achievmentsPlacer.Object.Active = !daily;
        imgTabDailyQuests.Object.Active = imgTabAchievmentsDisabled.Object.Active = dailyQuestsPlacer.Object.Active = daily;
    }

    Dictionary<DataQuest, ItemQuestMergeGames>? MakeRows(QuestSection section, Transform place)
    {
        if (referenceQuests == null) return null;
        var rows = new Dictionary<DataQuest, ItemQuestMergeGames>();
        foreach (var record in referenceQuests.ItemsSorted.OfType<ReferenceQuest>())
            if (record.Data is not { } quest) Log.Error($"{record.Id} data is null! ");
            else if (record.section == section && UIItemType.ItemQuestView.Create<ItemQuestMergeGames>(place, quest) is { } row) rows[quest] = row;
        return rows;
    }
}
