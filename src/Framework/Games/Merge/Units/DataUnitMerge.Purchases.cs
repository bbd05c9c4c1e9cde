namespace Vrex;

public partial class DataUnitMerge
{
    /// <summary>
    /// Buys one into the cell: in a box, or standing there at once after a fast purchase. For an ad it comes when that has been
    /// watched, and should the cell be taken by then, into the next free one.
    /// </summary>
    /// <param name="placed">Hears where it came.</param>
    /// <returns>Whether it was paid for, or the ad has begun.</returns>
    public bool Buy(IPayer payer, DataSlot slot, bool fastBuy, Action<DataSlot>? placed = null)
    {
        var price = Reference?.GetPrice(payer);
        if (price is ReferencePriceAds) return price.Pay(payer, watched => { if (watched) Place(); }, 1);
        if (price?.Pay(payer, null, 1) != true) return false;
        Place();
        return true;

        void Place()
        {
            BuyNumber++;
            Slots?.Deliver(ReferenceId, fastBuy ? UnitAction.BoughtFast : UnitAction.Bought, slot, placed);
            Send();
        }
    }

    /// <summary>Turns the unit in the cell into a higher one, in a box.</summary>
    /// <param name="callback">Hears whether the ad was watched. A payment in gems is answered at once.</param>
    /// <returns>Whether it was paid for, or the ad has begun.</returns>
    public bool LevelUp(IPayer payer, DataSlot slot, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } record || record.LevelUpUnit is not { } higher) return false;
        if (ads) return record.AdsPriceLevelUp.Pay(payer, OnWatched, 1);
        if (!record.InGemsPriceLevelUp.Pay(payer, null, 1)) return false;
        slot.SetUnit(higher.Id, UnitAction.Bought);
        return true;

        void OnWatched(bool watched)
        {
            if (watched) slot.SetUnit(higher.Id, UnitAction.Bought);
            callback?.Invoke(watched);
        }
    }

    /// <summary>For a price in units of this level.</summary>
    public override bool CheckPay(IPrice price, IPayer payer, long count) => price.GetAmount(payer, count) <= Amount;

    /// <summary>Takes units from the board, if there are enough.</summary>
    public override bool Pay(IPrice price, IPayer payer, long count) => Slots?.Take(ReferenceId, price.GetAmount(payer, count)) ?? false;
}
