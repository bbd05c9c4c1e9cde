namespace Vrex.UI.CROWD;

/// <summary>A quest: how far it has come, and what each of its grades unlocks.</summary>
public class ItemQuestCrowd : ItemCrowd
{
    public Transform rewardsRoot = null!;
    public Label text = null!, condition = null!;
    public Image progressSlider = null!;

    DataQuest? quest;
    List<IUIItem>? grades;

    public override UIItemType ItemType => UIItemType.ItemQuest;

    /// <summary>Takes the quest the first time, and later brings it up to date.</summary>
    public override void Initialize(params object?[] parameters)
    {
        quest ??= parameters.Get<DataQuest>(0);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (quest is not { Reference: { } record }) return;
        var target = quest.CurrentGrade?.amount;
        text.Text = record.Name.Translate();
        condition.Text = target == null ? "label_completed".Translate() : $"{quest.Amount}/{target}";
        progressSlider.Amount = (float)(quest.Amount / target ?? 1);
        if (grades == null) grades = DrawItems<IUIItem>(rewardsRoot, record.grades, UIItemType.ItemRewardQuest, quest);
        else
            foreach (var grade in grades) grade.Initialize();
    }
}

/// <summary>A grade of a quest. It is dark until the quest has passed it.</summary>
public class ItemQuestGradeCrowd : ItemPrizeCrowd
{
    DataQuest? quest;
    ReferenceQuestGrade? grade;

    public override UIItemType ItemType => UIItemType.ItemRewardQuest;

    /// <summary>Takes the quest and the grade the first time, and later brings them up to date.</summary>
    public override void Initialize(params object?[] parameters)
    {
        if (grade == null)
        {
            (quest, grade) = (parameters.Get<DataQuest>(0), parameters.Get<ReferenceQuestGrade>(0)!);
            Show(grade.reward, UIItemType.ItemPriceQuestView, grade.level);
        }
        imageApply.Active = quest?.Level > grade.level;
        imageDark.Active = !imageApply.Active;
    }
}
