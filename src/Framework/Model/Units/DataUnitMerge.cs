namespace Vrex;

/// <summary>Player's data for one merge unit, such as how many were bought.</summary>
public class DataUnitMerge : Data
{
    /// <summary>Maximum of <see cref="BuyNumber"/> in saved files. No player gets this far, and the growing price stays finite.</summary>
    const long MostBought = 3000;

    DataSlots? slots;
    DataTimeBonuses? boosts;
    DataUnitMerge? nextUnit;
    DataBonusSummary? earningBonus, speedBonus;

    public DataUnitMerge(string id, IReference reference) : base(id, reference) { }

    public DataUnitMerge(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Called when a unit of this level was created by merging.</summary>
    public Action? OnMerge { get; set; }

    /// <summary>Number of units that the player has bought. The price grows with it.</summary>
    [Saved(Min = 0, Max = MostBought)] public long BuyNumber { get; set; }

    /// <summary>Number of units that the player has ever obtained, by purchase, merging or otherwise.</summary>
    [Saved(Min = 0, Max = int.MaxValue)] public long OwnNumber { get; private set; }

    public override long PriceDependenceValue => BuyNumber;
    public override ReferenceUnit? Reference => base.Reference as ReferenceUnit;

    /// <summary>Data of the unit that is one level higher. After the last level, null with a log entry. To ask often, use <see cref="CanMerge"/>.</summary>
    public DataUnitMerge? NextUnit
    {
        get
        {
            if (!CanMerge && Reference is { } record) Log.Info($"Next level not found: {Id}: {record.Level + 1}");
            return nextUnit;
        }
    }

    /// <summary>Whether two of these units merge into a higher one.</summary>
    public bool CanMerge
    {
        get
        {
            if (Reference is { } record) nextUnit ??= ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(record.Level + 1);
            return nextUnit is not null;
        }
    }

    /// <summary>Text about a sale on the unit's card in the shop; empty for none.</summary>
    public virtual string Bonus => "";

    /// <summary>Number of cells that hold this unit now.</summary>
    public int Amount => Slots?.CountOf(ReferenceId) ?? 0;

    /// <summary>Gold per second at a speed of 1, including the player's bonuses.</summary>
    public double CurrentEarning => EarningAt(ExtensionsBase.CurrentTime());

    /// <summary>Speed on a lane, including the player's bonuses.</summary>
    public float CurrentSpeed => SpeedAt(ExtensionsBase.CurrentTime());

    /// <summary>Gold per second on a lane, rounded to six digits. Without rounding, single precision could show 8.999999 as 8.</summary>
    public double EarningPerSecond => EarningPerSecondAt(ExtensionsBase.CurrentTime());

    DataSlots? Slots => slots ??= ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots);
    DataTimeBonuses Boosts => boosts ??= ExtensionsBase.GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses) ?? new();

    /// <summary>Counts one more unit that the player has obtained.</summary>
    /// <param name="merged">Whether the unit comes from a merge, which is then announced.</param>
    public void IncrementOwnNumber(bool merged)
    {
        OwnNumber++;
        Send();
        if (merged) OnMerge.InvokeSafely();
    }

    /// <summary>Returns the gold earned since a time in seconds since 1970. Boosts count until they ended. 0 if the clock was set back.</summary>
    public double GetEarning(double lastEarnedTS) => Boosts.EarnedBetween(lastEarnedTS, ExtensionsBase.CurrentTime(), EarningPerSecondAt);

    /// <summary>Gives the player the gold earned since a time in seconds since 1970, and returns the amount.</summary>
    public double Earning(double lastEarnedTS)
    {
        var earned = GetEarning(lastEarnedTS);
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Add(earned);
        return earned;
    }

    float Current(SettingName name) => Reference?.Settings.ValueOf(name) ?? 0;

    double EarningAt(double time) => (double)Current(SettingName.Earning) * FactorAt(time, SettingName.Earning, ref earningBonus);
    float SpeedAt(double time) => Current(SettingName.Speed) * FactorAt(time, SettingName.Speed, ref speedBonus);

    double EarningPerSecondAt(double time)
    {
        var gold = EarningAt(time) * SpeedAt(time);
        return Math.Round(gold, Math.Clamp(5 - (int)Math.Log10(Math.Max(gold, 1)), 0, 5));
    }

    static float FactorAt(double time, SettingName name, ref DataBonusSummary? bonus) =>
        (float?)(bonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(name))?.FactorAt(time) ?? 1;

    /// <summary>
    /// Buys a unit and puts it into the cell, in a box or after a fast purchase without one. If the price is an ad, the
    /// unit arrives after the ad, and in another cell if this one is taken by then.
    /// </summary>
    /// <param name="placed">Called with the cell that the unit got.</param>
    /// <returns>Whether the price was paid, or an ad has started.</returns>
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

    /// <summary>Replaces the unit in the cell by one of a higher level, in a box. The player pays with gems or watches an ad.</summary>
    /// <param name="callback">Called with whether the ad was watched to the end. Not called for payments with gems.</param>
    /// <returns>Whether the price was paid, or an ad has started.</returns>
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

    /// <summary>Returns whether there are enough units of this level on the board to pay a price in units.</summary>
    public override bool CheckPay(IPrice price, IPayer payer, long count) => price.GetAmount(payer, count) <= Amount;

    /// <summary>Removes the units from the board with which the player pays. Removes none if there are too few.</summary>
    public override bool Pay(IPrice price, IPayer payer, long count) => Slots?.Take(ReferenceId, price.GetAmount(payer, count)) ?? false;
}
