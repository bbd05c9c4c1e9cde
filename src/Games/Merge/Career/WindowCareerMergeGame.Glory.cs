/*
 * Fills the medals tab from the grades of one quest. UpdateGloryTab refreshes the count through
 * UpdateQuests, then creates the medal icons once.
 */
namespace Vrex;

public partial class WindowCareerMergeGame
{
    const int MedalsInRow = 3;

    /// <summary>How many medals the player has.</summary>
    public Label txtCollectedAmounts = null!;
    public Transform ctrFirstLevelAwards = null!, ctrSecondLevelAwards = null!, ctrThirdLevelAwards = null!, ctrMainAward = null!;
    public string dataQuestRewardsId = "quests.rating001";

    /// <summary>
    /// Set only when the quest and its reference are found, so a call that comes too early leaves
    /// the icons to a later one.
    /// </summary>
    bool hasAwards;

    DataQuest? RatingQuest => GetData<DataQuest>(ReferenceType.Quests, dataQuestRewardsId);

    void UpdateGloryTab()
    {
        UpdateQuests();
        if (hasAwards || RatingQuest is not { Reference: { } record } quest) return;
        hasAwards = true;
        Transform[] rows = [ctrFirstLevelAwards, ctrSecondLevelAwards, ctrThirdLevelAwards];
        // In order of level, indexes 0 to 2 go to the first row, 3 to 5 to the second, 6 to 8 to
        // the third, and the rest to the main place.
        foreach (var (index, grade) in record.grades.items.OrderBy(grade => grade.level).Index())
            UIItemType.ItemAwardIcon.Create(rows.ElementAtOrDefault(index / MedalsInRow) ?? ctrMainAward, quest, grade);
    }

    void UpdateQuests()
    {
        if (RatingQuest is not { Reference: { } record } quest) return;
        var all = record.grades.items.Count;
        txtCollectedAmounts.Text = $"{"c_collected".Translate()} {quest.CurrentGrade?.level ?? all}/{all}";
    }
}
