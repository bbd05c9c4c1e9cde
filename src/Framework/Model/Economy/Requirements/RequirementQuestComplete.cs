using System.Globalization;

namespace Vrex;

/// <summary>Holds once a quest has passed a grade.</summary>
public class RequirementQuestComplete : Requirement
{
    const string NoQuest = "quests.empty";

    public string questId = "";

    /// <summary>The grade to pass.</summary>
    public long level;

    /// <summary>The key of the text shown when there is no such quest.</summary>
    public string label = "";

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

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["questId"] = questId, ["level"] = level, ["label"] = label };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        questId = dictionary.Extract<string>("questId") ?? "";
        level = dictionary.Extract<long>("level");
        label = dictionary.Extract<string>("label") ?? "";
    }

    ReferenceQuest? Quest => DataQuest?.Reference as ReferenceQuest;
    ReferenceQuestGrade? Grade => Quest?.grades.ItemsByLevel.GetValueOrDefault(level);
}
