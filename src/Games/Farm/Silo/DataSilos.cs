using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The silo: while the player is away, it stores what the automated plots earn a second time, as far as it has room.</summary>
public class DataSilos : DataCollection
{
    /// <summary>A shorter pause is no absence.</summary>
    const double ShortestAbsence = 60;

    public event Action? OnLevelBought, OnIdle, OnCollected;

    public override ReferenceType ReferenceType => ReferenceType.Silos;
    public new ReferenceSilos Reference => (ReferenceSilos)base.Reference!;

    /// <summary>How much it holds, from 0.</summary>
    [Saved(Min = 0)] public long CurrentLevel { get; private set; }

    /// <summary>When the absence began; it stays as long as gold waits.</summary>
    [Saved] public double LastActiveTS { get; private set; }

    /// <summary>How it looks, from 0.</summary>
    [Saved] public long CurrentGrade { get; private set; }

    [Saved] public bool SiloReceived { get; private set; }

    /// <summary>The gold that waits. After a restart it is worked out again.</summary>
    public double IdleProfit { get; private set; }

    public DataSilo CurrentSilo => At(CurrentLevel)!;
    public DataSilo? NextSilo => At(CurrentLevel + 1);
    public bool MaxLevel => NextSilo is null;

    public void SaveTS()
    {
        LastActiveTS = CurrentTime();
        Send();
    }

    /// <summary>Empties the silo into the farm's gold, that many times over.</summary>
    public void Collect(double multiply)
    {
        DataFarm.Current.AddGold(IdleProfit * multiply);
        Reset();
    }

    /// <summary>Empties the silo without paying.</summary>
    public void Reset()
    {
        IdleProfit = 0;
        SaveTS();
        OnCollected?.Invoke();
    }

    /// <summary>Buys the next level.</summary>
    public bool Buy(IPayer payer)
    {
        var isPaid = NextSilo?.Reference.price.Pay(payer, null, 1) == true;
        if (isPaid) Enlarge();
        Send();
        return isPaid;
    }

    public override Data Create(IReference record) => new DataSilo(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSilo(dictionary);

    public override void Init()
    {
        base.Init();
        if (LastActiveTS < 1) SaveTS();
    }

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        CurrentLevel = Math.Min(CurrentLevel, Reference.items.Count - 1);
    }

    internal void Receive()
    {
        SiloReceived = true;
        Send();
    }

    /// <summary>Any earlier, the income would lack its bonuses.</summary>
    internal void ProfileLoaded() => MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Watch());

    DataSilo? At(long level) => level < Reference.items.Count ? GetItem<DataSilo>(Reference.items[(int)level].id) : null;

    void Enlarge()
    {
        CurrentLevel++;
        if (CurrentSilo.Reference.levelUp) CurrentGrade++;
        MonoBehaviourBase.Profile?.SaveSoon();
        OnLevelBought?.Invoke();
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            var away = Math.Min(CurrentTime() - LastActiveTS, CurrentSilo.Reference.period * 60);
            if (!SiloReceived || away < ShortestAbsence) SaveTS();
            else if (IdleProfit == 0) Fill(away);
        }
    }

    void Fill(double seconds)
    {
        var farm = DataFarm.Current;
        IdleProfit = seconds * farm.Slots.EarningPerSecond * farm.Weather.RelativeIncome(LastActiveTS, LastActiveTS + seconds);
        if (IdleProfit != 0) OnIdle?.Invoke();
    }
}

/// <summary>Stands for one level of the silo.</summary>
public class DataSilo : Data
{
    public DataSilo(string id, IReference reference) : base(id, reference) { }
    public DataSilo(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceSilo Reference => (ReferenceSilo)base.Reference!;
}
