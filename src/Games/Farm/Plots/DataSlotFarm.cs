using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>
/// A plot of the garden with its plant. It earns gold in intervals. By hand, it stops after one interval until the player taps it.
/// Automated, it goes on and piles up the gold, which also waits for a tap.
/// </summary>
public class DataSlotFarm : Data
{
    /// <summary>Value for <see cref="AddAdditionalProfit"/> that doubles the waiting gold.</summary>
    public const double Doubling = -1;

    /// <summary>Number of reached milestones that halve the interval, and of those that double the gold.</summary>
    int intervalMilestones, profitMilestones;

    /// <summary>Factor on the gold from the plot's own bonuses.</summary>
    double profitsModBonuses = 1;
    DataPlant? card;

    public DataSlotFarm(string id, IReference reference) : base(id, reference) { }
    public DataSlotFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Raised when <see cref="State"/> was set, even to the same value.</summary>
    public event Action? OnStateChange;

    /// <summary>Raised when the empty plot was planted.</summary>
    public event Action? OnPlantAdded;

    /// <summary>Raised when the number of seedlings has grown.</summary>
    public event Action? OnSeedsAdded;

    /// <summary>Raised when the plot was emptied for a new season.</summary>
    public event Action? OnClear;

    /// <summary>Raised when more gold is waiting on the plot.</summary>
    public event Action? OnIncomeIncreased;

    /// <summary>Raised when the seedlings reach a milestone that halves the interval.</summary>
    public event Action? OnLocalIntervalModChanged;

    /// <summary>Raised when the seedlings reach a milestone that doubles the gold.</summary>
    public event Action? OnLocalProfitsModChanged;

    /// <summary>Raised when a bonus changes the gold of this plot.</summary>
    public event Action? OnLocalBonusesModChanged;

    public override ReferenceSlotFarm Reference => (ReferenceSlotFarm)base.Reference!;

    /// <summary>Id of the plant on this plot, or empty.</summary>
    [Saved(ReferenceType = ReferenceType.Plants)] public string PlantId { get; private set; } = "";

    /// <summary>Number of seedlings on the plot. Each raises the gold of an interval.</summary>
    [Saved(Min = 0)] public long SeedsCount { get; private set; }

    /// <summary>Time at which the current interval started, in seconds since 1970.</summary>
    [Saved] public double LastCollectedTS { get; private set; }

    // These two are written to the save, but never read from it. They follow from the number of seedlings.

    /// <summary>Factor on the interval from milestones.</summary>
    [Saved] double IncomeIntervalMod => Math.ScaleB(1, -intervalMilestones);

    /// <summary>Factor on the gold from milestones.</summary>
    [Saved] int IncomeValueMod => 1 << profitMilestones;

    /// <summary>Whether the plot earns without being tapped.</summary>
    [Saved] public bool Automation { get; private set; }

    /// <summary>Waiting gold that the sun can't double: it was given, or the sun has doubled it already.</summary>
    [Saved("timeWarp")] double additionalProfits;

    /// <summary>Whether a plot without automation has finished its interval and waits for a tap.</summary>
    [Saved] bool notAutomatedIntervalCompleted;

    /// <summary>Waiting gold that intervals have earned, and that the sun can double.</summary>
    [Saved] double incomeReady;

    /// <summary>Gold waiting on the plot, as of the last <see cref="UpdateIncome"/>.</summary>
    public double IncomeReady => incomeReady + additionalProfits;

    /// <summary>Gold waiting on the plot now, also that of intervals which have ended since the last <see cref="UpdateIncome"/>.</summary>
    public double IncomeReadyNow => IncomeReady + Earned.Gold;

    /// <summary>Progress of the current interval, from 0 to 1.</summary>
    public double IncomeProgressPercent { get; private set; }

    /// <summary>Current look of the plot.</summary>
    public SlotState State
    {
        get;
        set
        {
            field = value;
            OnStateChange?.Invoke();
        }
    } = SlotState.Disabled;

    /// <summary>Whether something grows on the plot.</summary>
    public bool IsFilled => PlantId != "";

    /// <summary>Card of the plant on this plot, or null.</summary>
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

    /// <summary>Length of an interval in seconds, with all bonuses.</summary>
    public double IncomeInterval => Reference.incomeInterval * IncomeIntervalMod * Farm.Plants.IncomeIntervalGlobalMod;

    /// <summary>Gold earned in one interval, with all bonuses.</summary>
    public double IncomeValue => Farm.Plants.IncomeProfitGlobalMod
        * (Reference.incomeValue * (DataPlant?.ProfitsLevelBonus ?? 0) * IncomeValueMod * profitsModBonuses * SeedsCount);

    /// <summary>Gold per second that comes without the player. 0 unless the plot is automated.</summary>
    public double IncomePerSecond => Automation ? IncomeValue / IncomeInterval : 0;

    /// <summary>Price of planting or, on a planted plot, of the next seedling.</summary>
    public IPrice CurrentPrice => SeedsCount == 0 ? Reference.startPrice : Reference.price;
    public override long PriceDependenceValue => Math.Max(0, SeedsCount - 1);

    DataFarm Farm => field ??= DataFarm.Current;

    /// <summary>Whether an empty plot can be planted now. While the sun shines, only the first plot can.</summary>
    bool IsTimeToPlant => !Farm.IsBonusSunActive || Farm.OpenedSlots == 0;

    ReferencePlants RefPlants => field ??= GetRefs<ReferencePlants>(ReferenceType.Plants)!;

    /// <summary>Returns the gold that automation has earned since a time, at the current rate.</summary>
    /// <param name="time">Start of the time span, in seconds since 1970.</param>
    public double GetIncomeSince(double time) => IncomePerSecond * Math.Max(0, CurrentTime() - time);

    /// <summary>Returns the gold earned by automation since the current interval started.</summary>
    public double GetReadyIncome() => GetIncomeSince(LastCollectedTS);

    /// <summary>Returns the gold of a number of intervals.</summary>
    public double GetIncomeForCustomIntervalsNumber(double intervals) => IncomeValue * intervals;

    /// <summary>Returns the price in gold of planting the plot or, on a planted plot, of a number of seedlings.</summary>
    public double AddSeedsPrice(IPayer payer, long count) => CurrentPrice.GetAmount(payer, count);

    /// <summary>Updates the waiting gold and the progress of the interval.</summary>
    public void UpdateIncome()
    {
        if (!IsFilled || IsFull) return;
        // If the clock was set back, starts a new interval, so that the player need not wait until the clock has caught up.
        if (LastCollectedTS > CurrentTime()) SaveCollectedTS(update: true);
        var elapsed = (CurrentTime() - LastCollectedTS) / IncomeInterval;
        IncomeProgressPercent = elapsed - Math.Floor(elapsed);
        if (elapsed >= 1) Grow();
    }

    /// <summary>Collects the waiting gold.</summary>
    /// <returns>The gold added to the farm.</returns>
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

    /// <summary>Starts a new interval or continues the current one, and saves its start.</summary>
    /// <param name="update">Whether a new interval starts now.</param>
    public void SaveCollectedTS(bool update)
    {
        if (update || LastCollectedTS < 1) LastCollectedTS = CurrentTime();
        Send();
    }

    /// <summary>Plants an empty plot.</summary>
    /// <returns>False if the plot isn't empty or the player can't pay.</returns>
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

    /// <summary>Adds seedlings.</summary>
    /// <param name="direct">Whether they are free.</param>
    /// <returns>False if the player can't pay.</returns>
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

    /// <summary>Switches automation on or off. Gold of a finished interval stays on the plot.</summary>
    public void SetAutomation(bool auto)
    {
        if (auto == Automation) return;
        UpdateIncome();
        Automation = auto;
        SaveCollectedTS(notAutomatedIntervalCompleted);
    }

    /// <summary>Updates how many milestones have halved the interval.</summary>
    /// <param name="silent">Whether to skip the event for a new milestone.</param>
    public void UpdateIncomeIntervalMod(bool silent)
    {
        if (Recount(ref intervalMilestones, RefPlants.plantCountIntervalsMods) && !silent) OnLocalIntervalModChanged?.Invoke();
    }

    /// <summary>Updates how many milestones have doubled the gold.</summary>
    /// <param name="silent">Whether to skip the event for a new milestone.</param>
    public void UpdateProfitsModSeedsCount(bool silent)
    {
        if (Recount(ref profitMilestones, RefPlants.plantCountProfitMods) && !silent) OnLocalProfitsModChanged?.Invoke();
    }

    /// <summary>Updates the factor on the gold from the plot's bonuses.</summary>
    public void UpdateProfitsModBonuses()
    {
        var factor = IsFilled ? FactorOf(Reference.profitsBonusID) * FactorOf(Reference.profitsSeedsBonusID) : 1;
        if (factor == profitsModBonuses) return;
        profitsModBonuses = factor;
        OnLocalBonusesModChanged?.Invoke();
    }

    /// <summary>Returns the last milestone reached and the next one, as numbers of seedlings. Both are 0 after the last milestone.</summary>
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

    /// <summary>Updates the look of a planted plot when the player switches between collecting and planting.</summary>
    public void ChangeMode(GardenMode mode)
    {
        if (IsFilled && mode != GardenMode.None) State = mode == GardenMode.AddPlants ? SlotState.PlantOff : SlotState.Normal;
    }

    /// <summary>Updates the look of the plot after a change of gold. It shows whether the player can pay.</summary>
    /// <param name="pcmValue">Number of seedlings that the next tap would buy.</param>
    public void ToggleProperState(IPayer payer, long pcmValue)
    {
        if (!IsFilled) State = IsTimeToPlant && CanPay(payer, 1) ? SlotState.Enabled : SlotState.Disabled;
        else if (State == SlotState.Normal) State = SlotState.Normal;
        else State = CanPay(payer, pcmValue) ? SlotState.PlantOn : SlotState.PlantOff;
    }

    /// <summary>Adds gold that no interval has earned.</summary>
    /// <param name="value">Amount of gold, or <see cref="Doubling"/>.</param>
    public void AddAdditionalProfit(double value)
    {
        if (value == Doubling) value = IncomeReady;
        additionalProfits += value;
        if (value != 0) OnIncomeIncreased?.Invoke();
        Send();
    }

    /// <summary>Multiplies the waiting gold that intervals have earned. The result counts as given gold, so it can't be multiplied again.</summary>
    public void MultiplyCurrentIncomeTemporarily(double coeff)
    {
        var earned = incomeReady;
        incomeReady = 0;
        AddAdditionalProfit(earned * coeff);
    }

    /// <summary>Empties the plot for a new season. Waiting gold is lost.</summary>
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

    /// <summary>Starts to react to the plot's bonuses, which are loaded after the plot.</summary>
    internal void ProfileLoaded()
    {
        Bonus(Reference.profitsBonusID)?.OnChangedItem += UpdateProfitsModBonuses;
        Bonus(Reference.profitsSeedsBonusID)?.OnChangedItem += UpdateProfitsModBonuses;
        if (Bonus(Reference.automationBonusID) is { } automation) automation.OnChangedItem += () => SetAutomation(automation.Grade == 1);
        UpdateProfitsModBonuses();
        UpdateIncome();
    }

    /// <summary>Whether the plot has stopped earning until its gold is collected. Never true with automation.</summary>
    bool IsFull => !Automation && notAutomatedIntervalCompleted && IncomeReady > 0;

    /// <summary>Gold of the intervals that have ended since the last <see cref="UpdateIncome"/>, and the end of the last one, in seconds since 1970.</summary>
    (double Gold, double Until) Earned
    {
        get
        {
            var intervals = IsFilled && !IsFull ? Math.Floor((CurrentTime() - LastCollectedTS) / IncomeInterval) : 0;
            if (intervals < 1) return (0, LastCollectedTS);
            if (!Automation) intervals = 1;
            var until = Math.Min(LastCollectedTS + IncomeInterval * intervals, CurrentTime());
            return (IncomeValue * intervals * Farm.Weather.RelativeIncome(LastCollectedTS, until), until);
        }
    }

    /// <summary>Adds the gold of finished intervals, and starts the next one.</summary>
    void Grow()
    {
        (var gold, LastCollectedTS) = Earned;
        if (Farm.IsBonusSunActive) additionalProfits += gold;
        else incomeReady += gold;
        notAutomatedIntervalCompleted = !Automation;
        if (IsFull) IncomeProgressPercent = 0;
        OnIncomeIncreased?.Invoke();
    }

    bool CanPay(IPayer payer, long count) => Farm.Gold.Value >= AddSeedsPrice(payer, count);
    DataBonusFarm? Bonus(string id) => Farm.Bonuses.Dictionary.GetValueOrDefault(id) as DataBonusFarm;
    double FactorOf(string bonusId) => Math.Truncate((double)(Bonus(bonusId)?.GetBonus(SettingName.Earning) ?? 0)) + 1;

    /// <summary>Counts the milestones that the seedlings have reached.</summary>
    /// <returns>Whether there is a new one.</returns>
    bool Recount(ref int reached, List<int> milestones)
    {
        var before = reached;
        for (reached = 0; reached < milestones.Count && SeedsCount >= milestones[reached];) reached++;
        return reached > before;
    }
}

/// <summary>Looks of a plot.</summary>
public enum SlotState
{
    None = 0,
    /// <summary>An empty plot that can't be planted now.</summary>
    Disabled = 1,
    /// <summary>An empty plot that the player can plant.</summary>
    Enabled = 2,
    /// <summary>A planted plot that shows its gold.</summary>
    Normal = 3,
    /// <summary>A planted plot that offers seedlings, which the player can pay.</summary>
    PlantOn = 4,
    /// <summary>A planted plot that offers seedlings, which are too expensive.</summary>
    PlantOff = 5,
}

/// <summary>Effect of a tap on a planted plot: collect gold (Income) or buy seedlings (AddPlants).</summary>
public enum GardenMode { None = 0, Income = 1, AddPlants = 2 }
