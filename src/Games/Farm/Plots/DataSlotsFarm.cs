namespace Vrex.FARM;

/// <summary>All plots of the garden.</summary>
public class DataSlotsFarm : DataCollection, ISubscriber
{
    public override ReferenceType ReferenceType => ReferenceType.Slots;
    public string Description { get => ""; set { } }
    public new ReferenceSlotsFarm Reference => (ReferenceSlotsFarm)base.Reference!;

    /// <summary>The plots, in the order of their records.</summary>
    public List<DataSlotFarm> Plots { get; private set; } = [];

    /// <summary>Income of an absence that has not been collected yet.</summary>
    [Saved("idleIncome")] public double IncomeIdle { get; private set; }

    /// <summary>Gold per second of all automated plots.</summary>
    public override double EarningPerSecond
    {
        get
        {
            var sum = 0.0;
            foreach (var plot in Plots) sum += plot.IncomePerSecond;
            return sum;
        }
    }

    IEnumerable<DataSlotFarm> Planted => Plots.Where(plot => plot.IsFilled);

    /// <summary>Updates the waiting gold on all plots, visible or not, and saves it.</summary>
    public void UpdateIncome()
    {
        foreach (var plot in Plots) plot.UpdateIncome();
        Send();
    }

    /// <summary>Multiplies the gold that intervals have earned on all plots. Gold already multiplied stays as it is.</summary>
    public void MultiplyCurrentIncomeTemporarily(double coeff)
    {
        foreach (var plot in Planted) plot.MultiplyCurrentIncomeTemporarily(coeff);
    }

    /// <summary>Adds to each automated plot the gold of a time span.</summary>
    /// <param name="seconds">Length of the time span.</param>
    public void TimeWarpIncome(long seconds)
    {
        foreach (var plot in Planted) plot.AddAdditionalProfit(plot.IncomePerSecond * seconds);
    }

    /// <summary>Doubles the waiting gold on all plots.</summary>
    public void DailyDoubleIncome()
    {
        foreach (var plot in Planted) plot.AddAdditionalProfit(DataSlotFarm.Doubling);
    }

    /// <summary>Adds the automated income of the current interval of each plot to <see cref="IncomeIdle"/> and returns the new sum.</summary>
    public double GetIdleIncome()
    {
        IncomeIdle += Plots.Sum(plot => plot.GetReadyIncome());
        Send();
        return IncomeIdle;
    }

    /// <summary>Pays <see cref="IncomeIdle"/> several times. This gold doesn't count towards the seeds of the season.</summary>
    public void GetIdleIncome(long coeff)
    {
        if (IncomeIdle == 0) return;
        DataFarm.Current.Gold.Increment(IncomeIdle * coeff);
        IncomeIdle = 0;
        Send();
    }

    /// <summary>Pays the stored income, either plainly or doubled for an ad.</summary>
    /// <returns>Whether it was paid or the ad has started.</returns>
    public bool CollectIdleIncome(IPayer payer, IdleIncomeCollectType type)
    {
        if (type == IdleIncomeCollectType.Ads) return Reference.offLineEarningAdsPrice.Pay(payer, DoubleIdleIncome, 1);
        if (type != IdleIncomeCollectType.Normal) return false;
        GetIdleIncome(1);
        return true;
    }

    /// <summary>Empties all plots for a new season.</summary>
    public void Clear()
    {
        foreach (var plot in Plots) plot.Clear();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.NextSeason) Clear();
    }

    public override Data Create(IReference record) => new DataSlotFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSlotFarm(dictionary);

    public override void Init()
    {
        base.Init();
        Plots = [.. Reference.ItemsSorted.Select(record => GetItem<DataSlotFarm>(record.Id)!)];
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    void DoubleIdleIncome(bool watched)
    {
        if (watched) GetIdleIncome(2);
    }
}

/// <summary>Ways to collect the stored income: as it is, or doubled for an ad.</summary>
public enum IdleIncomeCollectType { Normal = 1, Ads = 2 }
