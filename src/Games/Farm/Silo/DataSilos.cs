using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The silo. While the player is away, it stores an extra copy of the income from automated plots, up to its capacity.</summary>
public class DataSilos : DataCollection
{
    /// <summary>Shortest absence in seconds that counts.</summary>
    const double ShortestAbsence = 60;

    /// <summary>Time of the latest <see cref="Update"/>, in seconds since 1970. 0 if there was none since the game's start.</summary>
    double updatedAt;

    /// <summary>Raised when the player has bought the next level.</summary>
    public event Action? OnLevelBought;

    /// <summary>Raised when the silo has got gold for an absence.</summary>
    public event Action? OnIdle;

    /// <summary>Raised when the silo was emptied, whether its gold was paid or lost.</summary>
    public event Action? OnCollected;

    public override ReferenceType ReferenceType => ReferenceType.Silos;
    public new ReferenceSilos Reference => (ReferenceSilos)base.Reference!;

    /// <summary>Level of the silo, from 0. It sets the capacity.</summary>
    [Saved(Min = 0)] public long CurrentLevel { get; private set; }

    /// <summary>Time at which the player's absence began, in seconds since 1970. It stays the same while gold is waiting.</summary>
    [Saved] public double LastActiveTS { get; private set; }

    /// <summary>Number of the silo's picture, from 0. It changes with some of the levels.</summary>
    [Saved] public long CurrentGrade { get; private set; }

    /// <summary>Whether the player has got the silo.</summary>
    [Saved] public bool SiloReceived { get; private set; }

    /// <summary>Gold waiting in the silo, as of the last <see cref="Update"/>.</summary>
    [Saved("idleProfit")] double stored;

    /// <summary>Gold waiting in the silo. It is calculated again after each further absence, but never falls before it is collected.</summary>
    public double IdleProfit
    {
        get
        {
            // The game was closed until now, or the computer has slept with the game open.
            var stoodStill = CurrentTime() - updatedAt >= ShortestAbsence;
            if (!HasAbsence || stored > 0 && !stoodStill) return stored;
            var farm = DataFarm.Current;
            return Math.Max(stored, Away * farm.Slots.EarningPerSecond * farm.Weather.RelativeIncome(LastActiveTS, LastActiveTS + Away));
        }
    }

    /// <summary>Whether gold was waiting at the last <see cref="Update"/>. It is then kept until it is collected, even if the clock is set back.</summary>
    public bool HasGold => stored > 0;

    public DataSilo CurrentSilo => At(CurrentLevel)!;
    public DataSilo? NextSilo => At(CurrentLevel + 1);
    /// <summary>Whether the silo has the highest level.</summary>
    public bool MaxLevel => NextSilo is null;

    /// <summary>Sets the start of the player's absence to now.</summary>
    public void SaveTS()
    {
        LastActiveTS = CurrentTime();
        Send();
    }

    /// <summary>Stores the gold of an absence that has just ended. Called every second, and when the player clicks the silo.</summary>
    public void Update()
    {
        var profit = IdleProfit;
        updatedAt = CurrentTime();
        if (!HasAbsence) SaveTS();
        else if (profit > stored)
        {
            stored = profit;
            Send();
            OnIdle?.Invoke();
        }
    }

    /// <summary>Pays the waiting gold and empties the silo.</summary>
    /// <param name="multiply">Factor on the gold, such as 2 after an ad.</param>
    public void Collect(double multiply)
    {
        DataFarm.Current.AddGold(IdleProfit * multiply);
        Reset();
    }

    /// <summary>Empties the silo without paying.</summary>
    public void Reset()
    {
        stored = 0;
        SaveTS();
        OnCollected?.Invoke();
    }

    /// <summary>Buys the next level.</summary>
    /// <returns>False if the player can't pay or there is no further level.</returns>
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

    /// <summary>Gives the silo to the player.</summary>
    internal void Receive()
    {
        SiloReceived = true;
        Send();
    }

    /// <summary>Starts to check for absences. Called only after all bonuses are loaded, since they affect the income.</summary>
    internal void ProfileLoaded() => MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Watch());

    /// <summary>Seconds since the player's absence began, at most as many as the silo can store.</summary>
    double Away => Math.Min(CurrentTime() - LastActiveTS, CurrentSilo.Reference.period * 60);

    /// <summary>Whether the player has been away long enough to count, and has not emptied the silo since.</summary>
    bool HasAbsence => SiloReceived && Away >= ShortestAbsence;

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
            Update();
        }
    }
}

/// <summary>A level of the silo.</summary>
public class DataSilo : Data
{
    public DataSilo(string id, IReference reference) : base(id, reference) { }
    public DataSilo(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceSilo Reference => (ReferenceSilo)base.Reference!;
}
