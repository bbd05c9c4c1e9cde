/*
 * Adds one to the quest's progress for each merge event that the units' data raises, then runs
 * Check.
 */
namespace Vrex;

/// <summary>Quest for merging units a number of times.</summary>
public class ReferenceQuestMerge : ReferenceQuest
{
    public override string QuestType => "quest.merge";
    public override string Name { get => NameWithTarget(); set => name = value; }

    public override void Init()
    {
        if (ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units) is not { } units) return;
        // Removed first, so that a repeated Init does not count each merge twice.
        units.OnMerge -= CountMerge;
        units.OnMerge += CountMerge;
        Check();
    }

    void CountMerge()
    {
        Data?.IncrementAmount(1);
        Check();
    }
}
