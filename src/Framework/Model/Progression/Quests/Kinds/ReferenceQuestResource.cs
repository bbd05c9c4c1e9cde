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

    protected override bool IsTargetReached => CurrentGrade?.amount <= resource.GetData<DataResource>()?.Value;

    protected override void Pay(ReferenceQuestGrade grade, IPayer payer) => grade.rewards.Pay(payer);
}

/// <summary>One whose target the game draws anew each time, between two bounds.</summary>
public class ReferenceQuestResourceRandomized : ReferenceQuestResource
{
    public long minValue;
    public long maxValue;
}
