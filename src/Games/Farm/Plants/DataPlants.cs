using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The collection of cards, and the two factors under which everything on the farm grows.</summary>
public class DataPlants : DataCollection
{
    public event Action? OnProfitGlobalModChanged, OnIntervalGlobalModChanged;

    public override ReferenceType ReferenceType => ReferenceType.Plants;
    public new ReferencePlants Reference => (ReferencePlants)base.Reference!;

    /// <summary>In the order of their records.</summary>
    public List<DataPlant> Cards { get; private set; } = [];

    /// <summary>What seeds, bonuses and weather make of every plot's gold.</summary>
    public double IncomeProfitGlobalMod { get; private set; } = 1;

    /// <summary>What the bonuses make of every plot's interval.</summary>
    public double IncomeIntervalGlobalMod { get; private set; } = 1;

    public void UpdateProfitGlobalMod()
    {
        var weight = Summary(SettingName.Weight);
        var earning = Summary(SettingName.Earning);
        var seeds = DataFarm.Current.Seeds.Value;
        var ofSeeds = seeds * weight / 100;
        var total = (ofSeeds + 1) * earning;
        if (total == IncomeProfitGlobalMod) return;
        Log.Info($"WeightBonus {weight}*{Short(seeds)}={Short(ofSeeds)}(+1); EarningBonus: {earning}; total {Short(total)}".FormatString("color:green"));
        IncomeProfitGlobalMod = total;
        OnProfitGlobalModChanged?.Invoke();
    }

    public void UpdateIntervalGlobalMod()
    {
        var factor = Summary(SettingName.Accelerate);
        if (factor == IncomeIntervalGlobalMod) return;
        IncomeIntervalGlobalMod = factor;
        OnIntervalGlobalModChanged?.Invoke();
    }

    public override Data Create(IReference record) => new DataPlant(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPlant(dictionary);

    public override void Init()
    {
        base.Init();
        Cards = [.. Reference.items.Select(record => GetItem<DataPlant>(record.id)!)];
    }

    /// <summary>Begins to follow what the factors are made of, all of which is loaded after the cards.</summary>
    internal void ProfileLoaded()
    {
        var farm = DataFarm.Current;
        GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses)!.OnChangedCollection += UpdateProfitGlobalMod;
        farm.Bonuses.OnChangedCollection += UpdateIntervalGlobalMod;
        farm.Bonuses.OnChangedCollection += UpdateProfitGlobalMod;
        farm.Seeds.OnChangedItem += UpdateProfitGlobalMod;
        UpdateProfitGlobalMod();
        UpdateIntervalGlobalMod();
    }

    static float Summary(SettingName name) => MonoBehaviourBase.SummaryInfo?.GetSummary(name)?.Bonus ?? 1;
    static string Short(double number) => number.ToFormatNumberFarm(3);
}
