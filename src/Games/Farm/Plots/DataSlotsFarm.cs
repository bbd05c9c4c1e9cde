namespace Vrex.FARM;

/// <summary>All plots of the garden, and what happens to all of them at once.</summary>
public class DataSlotsFarm : DataCollection, ISubscriber
{
    public override ReferenceType ReferenceType => ReferenceType.Slots;
    public string Description { get => ""; set { } }
    public new ReferenceSlotsFarm Reference => (ReferenceSlotsFarm)base.Reference!;

    /// <summary>In the order of their records.</summary>
    public List<DataSlotFarm> Plots { get; private set; } = [];

    /// <summary>Income of an absence that has been put aside, and waits to be collected.</summary>
    [Saved("idleIncome")] public double IncomeIdle { get; private set; }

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

    /// <summary>Brings all plots up to now, also those that nobody sees, and has them saved so.</summary>
    public void UpdateIncome()
    {
        foreach (var plot in Plots) plot.UpdateIncome();
        Send();
    }

    public void MultiplyCurrentIncomeTemporarily(double coeff)
    {
        foreach (var plot in Planted) plot.MultiplyCurrentIncomeTemporarily(coeff);
    }

    /// <summary>Lays on each automated plot what it earns in that time.</summary>
    public void TimeWarpIncome(long seconds)
    {
        foreach (var plot in Planted) plot.AddAdditionalProfit(plot.IncomePerSecond * seconds);
    }

    public void DailyDoubleIncome()
    {
        foreach (var plot in Planted) plot.AddAdditionalProfit(DataSlotFarm.Doubling);
    }

    /// <summary>Puts aside what the plots have earned since each was collected.</summary>
    public double GetIdleIncome()
    {
        IncomeIdle += Plots.Sum(plot => plot.GetReadyIncome());
        Send();
        return IncomeIdle;
    }

    /// <summary>Pays what was put aside that many times. It does not count towards the season's seeds.</summary>
    public void GetIdleIncome(long coeff)
    {
        if (IncomeIdle == 0) return;
        DataFarm.Current.Gold.Increment(IncomeIdle * coeff);
        IncomeIdle = 0;
        Send();
    }

    /// <returns>Whether it was paid, or the ad that doubles it has begun.</returns>
    public bool CollectIdleIncome(IPayer payer, IdleIncomeCollectType type)
    {
        if (type == IdleIncomeCollectType.Ads) return Reference.offLineEarningAdsPrice.Pay(payer, DoubleIdleIncome, 1);
        if (type != IdleIncomeCollectType.Normal) return false;
        GetIdleIncome(1);
        return true;
    }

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

/// <summary>How income that was put aside is collected: as it is, or twice for an ad.</summary>
public enum IdleIncomeCollectType { Normal = 1, Ads = 2 }
