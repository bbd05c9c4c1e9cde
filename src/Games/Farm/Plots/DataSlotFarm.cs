using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>
/// A plot with its plant and seeds. It earns in intervals: by hand it holds the gold of one, automated it piles up that of
/// all. Either way the gold waits for a tap, and keeps what it was worth when its interval ended.
/// </summary>
public class DataSlotFarm : Data
{
    /// <summary>As the value of <see cref="AddAdditionalProfit"/>: as much again as waits.</summary>
    public const double Doubling = -1;

    /// <summary>The gold that intervals have earned, and that which was given.</summary>
    double incomeReady, additionalProfits;
    int intervalMilestones, profitMilestones;
    double profitsModBonuses = 1;
    DataPlant? card;

    public DataSlotFarm(string id, IReference reference) : base(id, reference) { }
    public DataSlotFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public event Action? OnStateChange, OnPlantAdded, OnSeedsAdded, OnClear, OnIncomeIncreased;

    /// <summary>The seeds have reached a milestone that halves the interval, or one that doubles the gold.</summary>
    public event Action? OnLocalIntervalModChanged, OnLocalProfitsModChanged;
    public event Action? OnLocalBonusesModChanged;

    public override ReferenceSlotFarm Reference => (ReferenceSlotFarm)base.Reference!;

    /// <summary>Empty as long as nothing grows here.</summary>
    [Saved(ReferenceType = ReferenceType.Plants)] public string PlantId { get; private set; } = "";
    [Saved(Min = 0)] public long SeedsCount { get; private set; }

    /// <summary>When the running interval began.</summary>
    [Saved] public double LastCollectedTS { get; private set; }

    // The factors of the milestones follow from the seeds, whatever was saved of them.
    [Saved] double IncomeIntervalMod => Math.ScaleB(1, -intervalMilestones);
    [Saved] int IncomeValueMod => 1 << profitMilestones;

    [Saved] public bool Automation { get; private set; }

    /// <summary>The gold that waits, as of the last <see cref="UpdateIncome"/>. After a restart it counts as a gift.</summary>
    [Saved("timeWarp")] public double IncomeReady { get => incomeReady + additionalProfits; private set => additionalProfits = value; }

    /// <summary>A plot that is worked by hand has finished its interval.</summary>
    [Saved] bool notAutomatedIntervalCompleted;

    /// <summary>How far the running interval is, from 0 to 1.</summary>
    public double IncomeProgressPercent { get; private set; }

    public SlotState State
    {
        get;
        set
        {
            field = value;
            OnStateChange?.Invoke();
        }
    } = SlotState.Disabled;

    public bool IsFilled => PlantId != "";

    public DataPlant? DataPlant
    {
        get
        {
            if (!IsFilled) return null;
            if (card?.ReferenceId != PlantId) card = Farm.Plants.GetItem<DataPlant>(PlantId);
            return card;
        }
    }

    public ReferencePlant? RefPlant => DataPlant?.Reference;

    public double IncomeInterval => Reference.incomeInterval * IncomeIntervalMod * Farm.Plants.IncomeIntervalGlobalMod;

    /// <summary>The gold of one interval.</summary>
    public double IncomeValue => Farm.Plants.IncomeProfitGlobalMod
        * (Reference.incomeValue * (DataPlant?.ProfitsLevelBonus ?? 0) * IncomeValueMod * profitsModBonuses * SeedsCount);

    /// <summary>What comes in without the player: nothing, unless the plot is automated.</summary>
    public double IncomePerSecond => Automation ? IncomeValue / IncomeInterval : 0;

    public IPrice CurrentPrice => SeedsCount == 0 ? Reference.startPrice : Reference.price;
    public override long PriceDependenceValue => Math.Max(0, SeedsCount - 1);

    DataFarm Farm => field ??= DataFarm.Current;

    /// <summary>Under the sun one collects and does not plant, unless there is nothing to collect from.</summary>
    bool IsTimeToPlant => !Farm.IsBonusSunActive || Farm.OpenedSlots == 0;

    ReferencePlants RefPlants => field ??= GetRefs<ReferencePlants>(ReferenceType.Plants)!;

    public double GetIncomeSince(double time) => IncomePerSecond * Math.Max(0, CurrentTime() - time);
    public double GetReadyIncome() => GetIncomeSince(LastCollectedTS);
    public double GetIncomeForCustomIntervalsNumber(double intervals) => IncomeValue * intervals;
    public double AddSeedsPrice(IPayer payer, long count) => CurrentPrice.GetAmount(payer, count);

    /// <summary>Brings the waiting gold and the progress up to now.</summary>
    public void UpdateIncome()
    {
        if (!IsFilled || IsFull) return;
        // The clock was set back: nobody waits for it to catch up.
        if (LastCollectedTS > CurrentTime()) SaveCollectedTS(update: true);
        var elapsed = (CurrentTime() - LastCollectedTS) / IncomeInterval;
        var whole = Math.Floor(elapsed);
        IncomeProgressPercent = elapsed - whole;
        if (whole >= 1) Grow(Automation ? whole : 1);
    }

    /// <returns>The gold that went to the farm.</returns>
    public double CollectReadyIncome()
    {
        var amount = IncomeReady;
        incomeReady = 0;
        additionalProfits = 0;
        notAutomatedIntervalCompleted = false;
        Farm.AddGold(amount);
        SaveCollectedTS(update: !Automation);
        return amount;
    }

    /// <param name="update">Whether a fresh interval begins now; otherwise the running one goes on.</param>
    public void SaveCollectedTS(bool update)
    {
        if (update || LastCollectedTS < 1) LastCollectedTS = CurrentTime();
        Send();
    }

    /// <returns>Whether the plot was empty and its first seed could be paid.</returns>
    public bool SetPlant(string plantId, IPayer payer)
    {
        if (IsFilled || !Reference.startPrice.Pay(payer, null, 1)) return false;
        PlantId = plantId;
        SaveCollectedTS(update: true);
        Farm.Resource("resources.cropsTotal").Increment(1);
        AddSeeds(1, payer, direct: true);
        UpdateProfitsModBonuses();
        State = SlotState.Normal;
        OnPlantAdded?.Invoke();
        MonoBehaviourBase.Analytics?.SendEvent("plants", new()
        {
            ["category"] = "plants",
            ["slot"] = Reference.group,
            ["plantID"] = plantId,
            ["harvests"] = (double)Farm.MarketCount,
        });
        return true;
    }

    /// <param name="direct">They are a gift.</param>
    public bool AddSeeds(long count, IPayer payer, bool direct)
    {
        if (!direct && !CurrentPrice.Pay(payer, null, count)) return false;
        Farm.Resource("resources.seedsPlantedTotal").Increment(count);
        SeedsCount += count;
        UpdateIncomeIntervalMod(silent: false);
        UpdateProfitsModSeedsCount(silent: false);
        Send();
        OnSeedsAdded?.Invoke();
        return true;
    }

    /// <summary>An interval that was complete by then stays on the plot, on top of those that follow.</summary>
    public void SetAutomation(bool auto)
    {
        if (auto == Automation) return;
        UpdateIncome();
        Automation = auto;
        SaveCollectedTS(notAutomatedIntervalCompleted);
    }

    public void UpdateIncomeIntervalMod(bool silent)
    {
        if (Recount(ref intervalMilestones, RefPlants.plantCountIntervalsMods) && !silent) OnLocalIntervalModChanged?.Invoke();
    }

    public void UpdateProfitsModSeedsCount(bool silent)
    {
        if (Recount(ref profitMilestones, RefPlants.plantCountProfitMods) && !silent) OnLocalProfitsModChanged?.Invoke();
    }

    public void UpdateProfitsModBonuses()
    {
        var factor = IsFilled ? FactorOf(Reference.profitsBonusID) * FactorOf(Reference.profitsSeedsBonusID) : 1;
        if (factor == profitsModBonuses) return;
        profitsModBonuses = factor;
        OnLocalBonusesModChanged?.Invoke();
    }

    /// <summary>The milestones of either kind between which the seeds stand; both 0 past the last one.</summary>
    public (int Previous, int Next) GetClosestModCount()
    {
        var previous = 0;
        foreach (var milestone in RefPlants.Milestones)
        {
            if (milestone > SeedsCount) return (previous, milestone);
            previous = milestone;
        }
        return (0, 0);
    }

    public void ChangeMode(GardenMode mode)
    {
        if (IsFilled && mode != GardenMode.None) State = mode == GardenMode.AddPlants ? SlotState.PlantOff : SlotState.Normal;
    }

    /// <summary>Lets the state say whether the gold suffices: to plant an empty plot, or for that many seeds while sowing.</summary>
    public void ToggleProperState(IPayer payer, long pcmValue)
    {
        if (!IsFilled) State = IsTimeToPlant && CanPay(payer, 1) ? SlotState.Enabled : SlotState.Disabled;
        else if (State == SlotState.Normal) State = SlotState.Normal;
        else State = CanPay(payer, pcmValue) ? SlotState.PlantOn : SlotState.PlantOff;
    }

    /// <summary>Lays gold on the plot that no interval has earned.</summary>
    public void AddAdditionalProfit(double value)
    {
        if (value == Doubling) value = IncomeReady;
        additionalProfits += value;
        if (value != 0) OnIncomeIncreased?.Invoke();
        Send();
    }

    /// <summary>Multiplies what the intervals have earned, once: from then on it counts as a gift.</summary>
    public void MultiplyCurrentIncomeTemporarily(double coeff)
    {
        var earned = incomeReady;
        incomeReady = 0;
        AddAdditionalProfit(earned * coeff);
    }

    /// <summary>Leaves bare earth, for a new season. Gold that still waits is gone.</summary>
    public void Clear()
    {
        PlantId = "";
        SeedsCount = 0;
        Automation = false;
        intervalMilestones = 0;
        profitMilestones = 0;
        incomeReady = 0;
        additionalProfits = 0;
        notAutomatedIntervalCompleted = false;
        LastCollectedTS = 0;
        IncomeProgressPercent = 0;
        State = SlotState.Disabled;
        OnClear?.Invoke();
        Send();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        UpdateIncomeIntervalMod(silent: true);
        UpdateProfitsModSeedsCount(silent: true);
        if (IsFilled) State = SlotState.Normal;
        else if (SeedsCount > 0) Clear();
    }

    /// <summary>Begins to follow the plot's bonuses, which are loaded after it.</summary>
    internal void ProfileLoaded()
    {
        Bonus(Reference.profitsBonusID)?.OnChangedItem += UpdateProfitsModBonuses;
        Bonus(Reference.profitsSeedsBonusID)?.OnChangedItem += UpdateProfitsModBonuses;
        if (Bonus(Reference.automationBonusID) is { } automation) automation.OnChangedItem += () => SetAutomation(automation.Grade == 1);
        UpdateProfitsModBonuses();
        UpdateIncome();
    }

    /// <summary>Worked by hand, it waits for the tap before anything else grows.</summary>
    bool IsFull => !Automation && notAutomatedIntervalCompleted && IncomeReady > 0;

    void Grow(double intervals)
    {
        var began = LastCollectedTS;
        LastCollectedTS = Math.Min(began + IncomeInterval * intervals, CurrentTime());
        incomeReady += IncomeValue * intervals * Farm.Weather.RelativeIncome(began, LastCollectedTS);
        notAutomatedIntervalCompleted = !Automation;
        if (IsFull) IncomeProgressPercent = 0;
        OnIncomeIncreased?.Invoke();
    }

    bool CanPay(IPayer payer, long count) => Farm.Gold.Value >= AddSeedsPrice(payer, count);
    DataBonusFarm? Bonus(string id) => Farm.Bonuses.Dictionary.GetValueOrDefault(id) as DataBonusFarm;
    double FactorOf(string bonusId) => Math.Truncate((double)(Bonus(bonusId)?.GetBonus(SettingName.Earning) ?? 0)) + 1;

    /// <returns>Whether a new one was reached.</returns>
    bool Recount(ref int reached, List<int> milestones)
    {
        var before = reached;
        for (reached = 0; reached < milestones.Count && SeedsCount >= milestones[reached];) reached++;
        return reached > before;
    }
}

/// <summary>How a plot looks: empty and too dear or affordable, growing, or being sown with seeds affordable or too dear.</summary>
public enum SlotState { None = 0, Disabled = 1, Enabled = 2, Normal = 3, PlantOn = 4, PlantOff = 5 }

/// <summary>What a tap on a planted plot does: it collects, or it buys seeds.</summary>
public enum GardenMode { None = 0, Income = 1, AddPlants = 2 }
