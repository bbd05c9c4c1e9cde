namespace Vrex;

/// <summary>One level of a game that is played level by level.</summary>
public class ReferenceLevel : Reference, IDerived
{
    const double FirstReward = 100, RewardGrowth = 1.01;

    public long time = 30;
    public long moves = 10;
    public long difficult;
    public long color = -1;
    public ReferenceRewardUniversal reward = new();

    public ReferenceLevel() => type = ReferenceType.Scenes;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["time"] = time,
        ["moves"] = moves,
        ["reward"] = reward.Serialize(),
        ["difficult"] = difficult,
        ["color"] = color,
    };

    /// <summary>The reward always follows the order, whatever the dictionary says about its amount.</summary>
    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        time = dictionary.Extract<long>("time");
        moves = dictionary.Extract<long>("moves");
        difficult = dictionary.Extract<long>("difficult");
        color = dictionary.Extract<long>("color");
        reward.Deserealize(dictionary.Extract<Dictionary<string, object?>>("reward"));
        RewardByOrder();
        Derive();
    }

    public void Derive()
    {
        if (reward.resourceId == "") RewardByOrder();
        if (prefab == "") prefab = $"Prefabs/Stages/stages.{order}";
    }

    void RewardByOrder()
    {
        reward.id = id + ".reward";
        reward.amount = ExtensionMethods.Round(FirstReward * Math.Pow(RewardGrowth, order), 0);
        reward.resourceType = ReferenceType.Resources;
        reward.resourceId = "resources.money";
    }
}
