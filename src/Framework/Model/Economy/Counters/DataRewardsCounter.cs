namespace Vrex;

/// <summary>How far the player is with all sequences of rewards.</summary>
public class DataRewardsCounter : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.RewardsCounter;
    public override Data Create(IReference record) => new DataRewardCounter(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRewardCounter(dictionary);
}
