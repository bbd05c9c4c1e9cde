namespace Vrex;

/// <summary>What the player has had of one merge unit.</summary>
public class DataUnitMerge : Data
{
    /// <summary>Beyond any player, and few enough for a price that grows with each to stay a number.</summary>
    const long MostBought = 3000;

    DataSlots? slots;
    DataUnitMerge? nextUnit;
    DataBonusSummary? earningBonus, speedBonus;

    public DataUnitMerge(string id, IReference reference) : base(id, reference) { }

    public DataUnitMerge(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Called when a unit of this level comes from a merge.</summary>
    public Action? OnMerge { get; set; }

    /// <summary>How many were bought. The price grows with it.</summary>
    [Saved(Min = 0, Max = MostBought)] public long BuyNumber { get; set; }

    /// <summary>How many came into a cell of the board, in whatever way.</summary>
    [Saved(Min = 0, Max = int.MaxValue)] public long OwnNumber { get; private set; }

    public override long PriceDependenceValue => BuyNumber;
    public override ReferenceUnit? Reference => base.Reference as ReferenceUnit;

    /// <summary>None after the last level.</summary>
    public DataUnitMerge? NextUnit
    {
        get
        {
            if (nextUnit is not null || Reference is not { } record) return nextUnit;
            nextUnit = ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(record.Level + 1);
            if (nextUnit is null) Log.Info($"Next level not found: {Id}: {record.Level + 1}");
            return nextUnit;
        }
    }

    /// <summary>What its card says of a sale. Units have none.</summary>
    public virtual string Bonus => "";

    /// <summary>How many cells hold this unit now.</summary>
    public int Amount => Slots?.CountOf(ReferenceId) ?? 0;

    /// <summary>Gold in a second at speed 1, with the player's bonuses.</summary>
    public double CurrentEarning => (double)Current(SettingName.Earning) * Factor(SettingName.Earning, ref earningBonus);

    /// <summary>On a lane, with the player's bonuses.</summary>
    public float CurrentSpeed => Current(SettingName.Speed) * Factor(SettingName.Speed, ref speedBonus);

    /// <summary>Gold in a second, to six digits: its factors have single precision, and 8.999999 would show as 8.</summary>
    public double EarningPerSecond
    {
        get
        {
            var gold = CurrentEarning * CurrentSpeed;
            return Math.Round(gold, Math.Clamp(5 - (int)Math.Log10(Math.Max(gold, 1)), 0, 5));
        }
    }

    DataSlots? Slots => slots ??= ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots);

    public void IncrementOwnNumber(bool merged)
    {
        OwnNumber++;
        Send();
        if (merged) OnMerge.InvokeSafely();
    }

    /// <summary>The gold earned since then. A clock that was set back takes nothing away.</summary>
    public double GetEarning(double lastEarnedTS) => Math.Max(0, ExtensionsBase.CurrentTime() - lastEarnedTS) * EarningPerSecond;

    /// <summary>Gives the player that gold.</summary>
    public double Earning(double lastEarnedTS)
    {
        var earned = GetEarning(lastEarnedTS);
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Increment(earned);
        return earned;
    }

    float Current(SettingName name) => Reference?.Settings.ValueOf(name) ?? 0;

    static float Factor(SettingName name, ref DataBonusSummary? bonus) =>
        (bonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(name))?.Bonus ?? 1;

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
            Slots?.PlaceOrQueue(ReferenceId, fastBuy ? UnitAction.BoughtFast : UnitAction.Bought, slot, placed);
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
