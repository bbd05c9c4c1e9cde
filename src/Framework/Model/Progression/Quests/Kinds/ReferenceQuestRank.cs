namespace Vrex;

/// <summary>To reach a rank.</summary>
public class ReferenceQuestRank : ReferenceQuest
{
    const string ExperienceId = "resources.experience";

    DataResource? dataExperience;

    public override string QuestType => "quest.rank";

    public override void Init()
    {
        Watch(Experience);
        Check();
    }

    /// <summary>Asks for the rank of the experience: the rank system may hear of a change after this quest.</summary>
    public override void Check()
    {
        if (Experience is { } experience && MonoBehaviourBase.RankSystem?.GetRank(experience.Value) is { } rank)
            Data?.SetAmount(rank.Level);
        base.Check();
    }

    DataResource? Experience => dataExperience ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, ExperienceId);
}
