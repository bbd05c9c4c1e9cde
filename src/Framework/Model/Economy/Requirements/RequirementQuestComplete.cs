using System.Globalization;

namespace Vrex;

/// <summary>Holds once a quest has passed a grade.</summary>
public class RequirementQuestComplete : Requirement
{
    const string NoQuest = "quests.empty";

    [Saved] public string questId = "";

    /// <summary>The grade to pass.</summary>
    [Saved] public long level;

    /// <summary>The key of the text shown when there is no such quest.</summary>
    [Saved] public string label = "";

    DataQuest? dataQuest;

    public RequirementQuestComplete() { }

    public RequirementQuestComplete(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.quest";
    public override bool IsNull => Id == "" || questId is "" or NoQuest;

    public DataQuest? DataQuest =>
        questId is "" or NoQuest ? null : dataQuest ??= ExtensionsBase.GetData<DataQuest>(ReferenceType.Quests, questId);

    public override string Description => Quest?.Name.Translate() ?? "";

    public override bool Check(IPayer payer) => IsNull || DataQuest?.Level > level;

    public override double Percent(IPayer payer) => Grade is { amount: > 0 } grade ? DataQuest!.Amount / grade.amount : 1;

    public override string Text(IPayer payer) =>
        Grade is { } grade ? string.Create(CultureInfo.InvariantCulture, $"{DataQuest!.Amount}/{grade.amount}") : label.Translate();

    ReferenceQuest? Quest => DataQuest?.Reference as ReferenceQuest;
    ReferenceQuestGrade? Grade => Quest?.grades.ItemsByLevel.GetValueOrDefault(level);
}
