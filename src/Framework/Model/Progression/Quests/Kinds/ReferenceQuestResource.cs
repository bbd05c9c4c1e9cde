namespace Vrex;

/// <summary>To have so much of a resource at once. The amount of the quest itself is left to the game.</summary>
public class ReferenceQuestResource : ReferenceQuest
{
    public ReferenceGetter resource = new();

    public override string QuestType => "quest.resource";

    public override void Init()
    {
        Watch(resource.Data);
        Check();
    }

    public override void Check()
    {
        if (Data?.State == QuestState.Started && CurrentGrade?.amount <= resource.GetData<DataResource>()?.Value) Complete();
    }

    public override void GetReward(IPayer payer) => CurrentGrade?.rewards.Pay(payer);
}

/// <summary>One whose target the game draws anew each time, between two bounds.</summary>
public class ReferenceQuestResourceRandomized : ReferenceQuestResource
{
    public long minValue;
    public long maxValue;
}
