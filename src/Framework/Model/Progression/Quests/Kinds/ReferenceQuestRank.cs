namespace Vrex;

/// <summary>Quest for reaching a rank.</summary>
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

    /// <summary>Reads the rank from the experience, because the rank system may not have been updated yet.</summary>
    public override void Check()
    {
        if (Experience is { } experience && MonoBehaviourBase.RankSystem?.GetRank(experience.Value) is { } rank)
            Data?.SetAmount(rank.Level);
        base.Check();
    }

    DataResource? Experience => dataExperience ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, ExperienceId);
}
