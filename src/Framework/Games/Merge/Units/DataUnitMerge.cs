namespace Vrex;

/// <summary>What the player has had of one merge unit.</summary>
public partial class DataUnitMerge : Data
{
    DataSlots? slots;
    DataUnitMerge? nextUnit;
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
    public override ReferenceUnit? Reference => base.Reference as ReferenceUnit;

    /// <summary>None after the last level.</summary>
    public DataUnitMerge? NextUnit
    {
        get
        {
            if (nextUnit is not null || Reference is not { } record) return nextUnit;
            nextUnit = ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(record.level + 1);
            if (nextUnit is null) Log.Info($"Next level not found: {Id}: {record.level + 1}");
            return nextUnit;
        }
    }

    /// <summary>How many cells hold this unit now.</summary>
    public int Amount => Slots?.CountOf(ReferenceId) ?? 0;

    /// <summary>Gold in a second at speed 1, with the player's bonuses.</summary>
    public double CurrentEarning => (double)Current(SettingName.Earning) * Bonus(SettingName.Earning, ref earningBonus);

    /// <summary>On a lane, with the player's bonuses.</summary>
    public float CurrentSpeed => Current(SettingName.Speed) * Bonus(SettingName.Speed, ref speedBonus);

    /// <summary>Gold in a second.</summary>
    public double EarningPerSecond => CurrentEarning * CurrentSpeed;

    DataSlots? Slots => slots ??= ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots);

    public void IncrementOwnNumber(bool merged)
    {
        OwnNumber++;
        Send();
        if (merged) OnMerge?.Invoke();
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

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["buyNumber"] = BuyNumber, ["ownNumber"] = OwnNumber };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        BuyNumber = dictionary.Extract<long>("buyNumber");
        OwnNumber = dictionary.Extract<long>("ownNumber");
    }

    float Current(SettingName name) => Reference?.settings.ValueOf(name) ?? 0;

    static float Bonus(SettingName name, ref DataBonusSummary? bonus) =>
        (bonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(name))?.Bonus ?? 1;
}
