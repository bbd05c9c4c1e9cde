namespace Vrex;

/// <summary>To bring one of the player's numbers to a value.</summary>
public class ReferenceQuestLong : ReferenceQuest
{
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
