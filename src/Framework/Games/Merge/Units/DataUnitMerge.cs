namespace Vrex;

/// <summary>What the player has had of one merge unit.</summary>
public class DataUnitMerge : Data
{
    DataSlots? slots;
    DataBonusSummary? earningBonus, speedBonus;

    public DataUnitMerge(string id, IReference reference) : base(id, reference) { }

    public DataUnitMerge(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Called when a unit of this level comes from a merge.</summary>
    public Action? OnMerge { get; set; }

    /// <summary>How many were bought. The price grows with it.</summary>
    public long BuyNumber { get; set; }

    /// <summary>How many came into a cell of the board, in whatever way.</summary>
    public long OwnNumber { get; private set; }

    public override long PriceDependenceValue => BuyNumber;

    /// <summary>How many cells hold this unit now.</summary>
    public int Amount => Slots?.CountOf(ReferenceId) ?? 0;

    /// <summary>Gold in a second, with all bonuses.</summary>
    public double EarningPerSecond => (double)Current(SettingName.Earning, ref earningBonus) * Current(SettingName.Speed, ref speedBonus);

    DataSlots? Slots => slots ??= ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots);

    public void IncrementOwnNumber(bool merged)
    {
        OwnNumber++;
        Send();
        if (merged) OnMerge?.Invoke();
    }

    /// <summary>For a price in units of this level.</summary>
    public override bool CheckPay(IPrice price, IPayer payer, long count) => price.GetAmount(payer, count) <= Amount;

    /// <summary>Takes units from the board, if there are enough.</summary>
    public override bool Pay(IPrice price, IPayer payer, long count) => Slots?.Take(ReferenceId, price.GetAmount(payer, 1)) ?? false;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["buyNumber"] = BuyNumber, ["ownNumber"] = OwnNumber };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        BuyNumber = dictionary.Extract<long>("buyNumber");
        OwnNumber = dictionary.Extract<long>("ownNumber");
    }

    float Current(SettingName name, ref DataBonusSummary? bonus)
    {
        if (Reference is not ReferenceUnit record) return 0;
        bonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(name);
        return record.settings[name].current * (bonus?.Bonus ?? 1);
    }
}
