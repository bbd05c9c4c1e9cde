namespace Vrex;

/// <summary>One level of a game that is played level by level.</summary>
public class ReferenceLevel : Reference, ILoadListener
{
    const double FirstReward = 100, RewardGrowth = 1.01;

    /// <summary>Time for the level. The game does not use it.</summary>
    [Saved] public long time = 30;

    /// <summary>Number of moves for the level. The game does not use it.</summary>
    [Saved] public long moves = 10;
    [Saved] public ReferenceRewardUniversal reward = new();

    /// <summary>Number of the difficulty preset.</summary>
    [Saved] public long difficult;

    /// <summary>Index of the level's texture; -1 for a random one.</summary>
    [Saved] public long color = -1;

    public ReferenceLevel() => type = ReferenceType.Scenes;

    public void OnLoaded()
    {
        if (reward.ResourceId == "") RewardByOrder();
        if (Prefab == "") Prefab = $"Prefabs/Stages/stages.{Order}";
    }

    /// <summary>Sets the reward from the position of the level. The amount in the dictionary is ignored.</summary>
    protected override void OnDeserialized() => RewardByOrder();

    void RewardByOrder()
    {
        reward.id = id + ".reward";
        reward.amount = ExtensionMethods.Round(FirstReward * Math.Pow(RewardGrowth, Order), 0);
        reward.resourceType = ReferenceType.Resources;
        reward.ResourceId = "resources.money";
    }
}
