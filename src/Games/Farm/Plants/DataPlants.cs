using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The collection of cards, and the two factors under which everything on the farm grows.</summary>
public class DataPlants : DataCollection
{
    double lastingMod = 1, announcedMod = 1;

    public event Action? OnProfitGlobalModChanged, OnIntervalGlobalModChanged;

    public override ReferenceType ReferenceType => ReferenceType.Plants;
    public new ReferencePlants Reference => (ReferencePlants)base.Reference!;

    /// <summary>In the order of their records.</summary>
    public List<DataPlant> Cards { get; private set; } = [];

    /// <summary>What seeds, bonuses and weather make of every plot's gold.</summary>
    public double IncomeProfitGlobalMod => lastingMod * Farm.Weather.IncomeFactor;

    /// <summary>What the bonuses make of every plot's interval.</summary>
    public double IncomeIntervalGlobalMod { get; private set; } = 1;

    /// <summary>The share of the present income that would be missing without this many of the kept seeds.</summary>
    public double ShareOfSeeds(double count)
    {
        var perSeed = Summary(SettingName.Weight) / 100;
        return count * perSeed / (1 + Farm.Seeds.Value * perSeed);
    }

    public void UpdateProfitGlobalMod()
    {
        var weight = Summary(SettingName.Weight);
        var earning = Summary(SettingName.Earning);
        var seeds = Farm.Seeds.Value;
        var ofSeeds = seeds * weight / 100;
        lastingMod = (ofSeeds + 1) * earning;
        var total = IncomeProfitGlobalMod;
        if (total == announcedMod) return;
        Log.Info($"WeightBonus {weight}*{Short(seeds)}={Short(ofSeeds)}(+1); EarningBonus: {earning}; total {Short(total)}".FormatString("color:green"));
        announcedMod = total;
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
        GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses)!.OnChangedCollection += UpdateProfitGlobalMod;
        Farm.Bonuses.OnChangedCollection += UpdateIntervalGlobalMod;
        Farm.Bonuses.OnChangedCollection += UpdateProfitGlobalMod;
        Farm.Seeds.OnChangedItem += UpdateProfitGlobalMod;
        UpdateProfitGlobalMod();
        UpdateIntervalGlobalMod();
    }

    DataFarm Farm => field ??= DataFarm.Current;

    static double Summary(SettingName name) => MonoBehaviourBase.SummaryInfo?.GetSummary(name)?.Factor ?? 1;
    static string Short(double number) => number.ToFormatNumberFarm(3);
}
