namespace Vrex;

/// <summary>Fulfilled when the player has completed a grade of a quest.</summary>
public class RequirementQuestComplete : Requirement
{
    const string NoQuest = "quests.empty";

    [Saved] public string questId = "";

    /// <summary>Level of the grade that must be completed.</summary>
    [Saved] public long level;

    /// <summary>Text key shown if there is no progress to show.</summary>
    [Saved] public string label = "";

    DataQuest? dataQuest;

    public RequirementQuestComplete() { }

    public RequirementQuestComplete(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.quest";
    public override bool IsNull => Id == "" || questId is "" or NoQuest;

    /// <summary>Player's progress in the quest, or null if there is no quest.</summary>
    public DataQuest? DataQuest =>
        questId is "" or NoQuest ? null : dataQuest ??= ExtensionsBase.GetData<DataQuest>(ReferenceType.Quests, questId);

    public override string Description => Quest?.Name.Translate() ?? "";

    public override bool Check(IPayer payer) => IsNull || DataQuest?.Level > level;

    public override double Percent(IPayer payer) => Grade is { amount: > 0 } grade ? DataQuest!.Amount / grade.amount : 1;

    public override string Text(IPayer payer) =>
        Grade is { } grade ? $"{DataQuest!.Amount.ToDecimal()}/{grade.amount.ToDecimal()}" : label.Translate();

    ReferenceQuest? Quest => DataQuest?.Reference as ReferenceQuest;
    ReferenceQuestGrade? Grade => Quest?.grades.ItemsByLevel.GetValueOrDefault(level);
}
