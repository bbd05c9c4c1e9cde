/*
 * Raises the spawn number through the player's slot collection when given and lowers it on a
 * return, both through one signed helper.
 */
namespace Vrex;

/// <summary>Reward that allows more units on the lanes at once.</summary>
public class ReferenceRewardSpawn : ReferencePrice
{
    public ReferenceRewardSpawn()
    {
        resourceType = ReferenceType.Spawns;
        icon = "UI/Icons/PermanentBonuses/lanes";
        TextLeft = PriceType;
    }

    public ReferenceRewardSpawn(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.spawn";

    public override void Do(IPayer payer, Action<bool>? callback, long count) => Increment(payer, (long)GetAmount(payer, 1));

    public override void Return(IPayer payer) => Increment(payer, -(long)GetAmount(payer, 1));

    /// <summary>
    /// The lookup uses Slots, not the Spawns type set in the constructor, because DataSlots takes
    /// both increments; without that collection nothing changes.
    /// </summary>
    static void Increment(IPayer payer, long delta) => payer.GetDatas<DataSlots>(ReferenceType.Slots)?.IncrementSpawns(delta);
}
