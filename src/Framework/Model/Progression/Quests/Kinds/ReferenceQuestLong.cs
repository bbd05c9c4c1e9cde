namespace Vrex;

/// <summary>To bring one of the player's numbers to a value.</summary>
public class ReferenceQuestLong : ReferenceQuest
{
    public string longId = "";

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

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["longId"] = longId };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        longId = dictionary.Extract<string>("longId") ?? "";
    }

    DataLong? Number => dataLong ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, longId);
}
