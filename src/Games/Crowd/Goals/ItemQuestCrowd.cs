namespace Vrex.UI.CROWD;

/// <summary>List item for a quest, with its progress and the rewards of its grades.</summary>
public class ItemQuestCrowd : ItemCrowd
{
    public Transform rewardsRoot = null!;

    /// <summary>Name of the quest, and its progress as text, such as "3/10".</summary>
    public Label text = null!, condition = null!;

    public Image progressSlider = null!;

    DataQuest? quest;
    List<IUIItem>? grades;

    public override UIItemType ItemType => UIItemType.ItemQuest;

    /// <summary>Shows a quest. Later calls need no parameters and only refresh the item.</summary>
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
        condition.SetText(() => target is { } amount ? $"{quest.Amount.ToFormatNumber()}/{amount.ToFormatNumber()}" : "label_completed".Translate());
        progressSlider.Amount = (float)(quest.Amount / target ?? 1);
        if (grades == null) grades = DrawItems<IUIItem>(rewardsRoot, record.grades, UIItemType.ItemRewardQuest, quest);
        else
            foreach (var grade in grades) grade.Initialize();
    }
}

/// <summary>Tile for one grade of a quest and its reward. Dark until the quest has passed the grade, and locked while another grade comes first.</summary>
public class ItemQuestGradeCrowd : ItemPrizeCrowd
{
    DataQuest? quest;
    ReferenceQuestGrade? grade;

    public override UIItemType ItemType => UIItemType.ItemRewardQuest;

    /// <summary>Shows a grade, given the quest and the grade. Later calls need no parameters and only refresh the tile.</summary>
    public override void Initialize(params object?[] parameters)
    {
        if (grade == null)
        {
            (quest, grade) = (parameters.Get<DataQuest>(0), parameters.Get<ReferenceQuestGrade>(0)!);
            Show(grade.reward, UIItemType.ItemPriceQuestView, grade.level);
        }
        imageApply.Active = quest?.Level > grade.level;
        imageDark.Active = !imageApply.Active;
        imageLock?.Active = quest?.Level < grade.level;
    }
}
