using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The player's collection of plant cards, and the factors that apply to the income of all plots.</summary>
public class DataPlants : DataCollection
{
    /// <summary>Factor on the gold of all plots without the weather.</summary>
    double lastingMod = 1;

    /// <summary>Factor on the gold of all plots when its latest change was announced.</summary>
    double announcedMod = 1;

    /// <summary>Raised when <see cref="IncomeProfitGlobalMod"/> has changed.</summary>
    public event Action? OnProfitGlobalModChanged;

    /// <summary>Raised when <see cref="IncomeIntervalGlobalMod"/> has changed.</summary>
    public event Action? OnIntervalGlobalModChanged;

    public override ReferenceType ReferenceType => ReferenceType.Plants;
    public new ReferencePlants Reference => (ReferencePlants)base.Reference!;

    /// <summary>The cards, in the order of their records.</summary>
    public List<DataPlant> Cards { get; private set; } = [];

    /// <summary>Factor on the gold of all plots, from seeds, bonuses and weather.</summary>
    public double IncomeProfitGlobalMod => lastingMod * Farm.Weather.IncomeFactor;

    /// <summary>Factor on the interval of all plots, from bonuses. Below 1, plots earn faster.</summary>
    public double IncomeIntervalGlobalMod { get; private set; } = 1;

    /// <summary>Returns the share of the current income, from 0 to 1, that would be lost by spending a number of seeds.</summary>
    public double ShareOfSeeds(double count)
    {
        var perSeed = Summary(SettingName.Weight) / 100;
        return count * perSeed / (1 + Farm.Seeds.Value * perSeed);
    }

    /// <summary>Calculates the factor on the gold of all plots again, and announces it if it has changed.</summary>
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

    /// <summary>Calculates the factor on the interval of all plots again, and announces it if it has changed.</summary>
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

    /// <summary>Starts to react to seeds, bonuses and weather, which are loaded after the cards.</summary>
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
