/*
 * Turns the amount into a whole number of cells and adds them to the player's slot collection, or
 * subtracts them again on a return.
 */
namespace Vrex;

/// <summary>Reward that adds cells to the merge board.</summary>
public class ReferenceRewardSlot : ReferencePrice
{
    public ReferenceRewardSlot()
    {
        resourceType = ReferenceType.Slots;
        icon = "UI/Icons/PermanentBonuses/berths";
        TextLeft = PriceType;
    }

    public ReferenceRewardSlot(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.slot";

    /// <summary>
    /// The cast drops any fraction, so a result of 2.9 adds 2 cells; the count is ignored.
    /// </summary>
    public override void Do(IPayer payer, Action<bool>? callback, long count) => Increment(payer, (long)GetAmount(payer, 1));

    public override void Return(IPayer payer) => Increment(payer, -(long)GetAmount(payer, 1));

    static void Increment(IPayer payer, long delta) => payer.GetDatas<DataSlots>(ReferenceType.Slots)?.IncrementSlots(delta);
}
