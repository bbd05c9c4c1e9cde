namespace Vrex;

/// <summary>Quest for bringing a saved number to a value.</summary>
public class ReferenceQuestLong : ReferenceQuest
{
    /// <summary>Id of the saved number.</summary>
    [Saved] public string longId = "";

    DataLong? dataLong;

    public override string QuestType => "quest.long";

    public override void Init()
    {
        Watch(Number);
        Check();
    }

    public override void Check()
    {
        if (Number is { } number) Data?.SetAmount(number.Value);
        base.Check();
    }

    DataLong? Number => dataLong ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, longId);
}
