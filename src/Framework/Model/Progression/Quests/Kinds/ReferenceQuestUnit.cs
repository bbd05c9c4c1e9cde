namespace Vrex;

/// <summary>Quest for obtaining a number of merge units of one level.</summary>
public class ReferenceQuestUnit : ReferenceQuest
{
    [Saved] public string unitId = "";

    DataUnitMerge? dataUnit;

    public override string QuestType => "quest.unit";

    /// <summary>Translated name, in which {0} is replaced by the target and {1} by the level of the unit. Set it to a text key.</summary>
    public override string Name { get => NameWithTarget((Unit?.Reference as ReferenceUnit)?.Level); set => name = value; }

    public override void Init()
    {
        Watch(Unit);
        Check();
    }

    public override void Check()
    {
        if (Unit is { } unit) Data?.SetAmount(unit.OwnNumber);
        base.Check();
    }

    DataUnitMerge? Unit => dataUnit ??= ExtensionsBase.GetData<DataUnitMerge>(ReferenceType.Units, unitId);
}
