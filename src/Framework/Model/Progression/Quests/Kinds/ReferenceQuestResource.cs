namespace Vrex;

/// <summary>
/// Quest for owning an amount of a resource at one time. It does not change <see cref="DataQuest.Amount"/>, which games can
/// use for other purposes.
/// </summary>
public class ReferenceQuestResource : ReferenceQuest
{
    /// <summary>Reference to the resource that the player must own.</summary>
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

/// <summary>Quest for owning an amount of a resource. The game picks the amount at random, from <see cref="minValue"/> to <see cref="maxValue"/>.</summary>
public class ReferenceQuestResourceRandomized : ReferenceQuestResource
{
    public long minValue;
    public long maxValue;
}
