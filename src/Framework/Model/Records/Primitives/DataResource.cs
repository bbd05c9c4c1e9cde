namespace Vrex;

/// <summary>Amount that the player has of one resource, such as gold.</summary>
public class DataResource : Data, IAvailabilityCheck
{
    /// <summary>Highest number of purchases that <see cref="GetMaximumCount"/> returns, even if the price is 0 or falls.</summary>
    const long MaximumCount = 1_000_000;

    const string Gold = "resources.gold";

    /// <summary>
    /// Value of each source when its gains were last added. <see cref="PrevValue"/> is not enough, because a source can
    /// change again while it notifies listeners.
    /// </summary>
    readonly Dictionary<DataResource, double> seen = [];
    bool followsSources;

    public DataResource(string id, IReference reference) : base(id, reference) => Score = Value = ((ReferenceResource)reference).defaultValue;

    public DataResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public double Value { get; private set; }

    /// <summary>Value before the last change.</summary>
    [Saved] public double PrevValue { get; private set; }
    public override ReferenceResource? Reference => base.Reference as ReferenceResource;

    public override double AmountValue => Value;

    /// <summary>
    /// Called with the factor after a reward has multiplied the value. What the player has earned but not collected yet must
    /// then be multiplied, too.
    /// </summary>
    public Action<double>? OnMultiplied { get; set; }

    /// <summary>
    /// Adds to the value, or subtracts if the number is negative. The UI is told before the value changes. The score grows
    /// with every gain and never falls.
    /// </summary>
    public void Increment(double delta)
    {
        SendToUI(Message.AddResources, this, delta);
        Add(delta);
    }

    /// <summary>
    /// Same as <see cref="Increment"/>, but does not tell the UI. For what is earned over time: the UI would show it as the
    /// result of what the player has just done.
    /// </summary>
    public void Add(double delta)
    {
        Put(Value + delta);
        Score = Math.Max(Score + Math.Max(delta, 0), Value);
        Send();
    }

    /// <summary>Sets the value. Unlike <see cref="Increment"/>, this does not tell the UI and leaves the score unchanged.</summary>
    public void Set(double value)
    {
        Put(value);
        if (Value != PrevValue) Send();
    }

    /// <summary>Sets the value to the first parameter that is a double.</summary>
    public override void Set(params object?[] parameters) => Set(parameters.Get<double>(0));

    public override bool CheckPay(IPrice price, IPayer payer, long count) => Value >= price.GetAmount(payer, count);

    /// <summary>
    /// Subtracts the price. Does not check whether the player has enough: callers do that before. A double click pays only
    /// once, except in gold, which buys many things in quick succession.
    /// </summary>
    public override bool Pay(IPrice price, IPayer payer, long count)
    {
        Increment(-price.GetAmount(payer, count));
        if (ReferenceId != Gold) Pointer.IgnoreDoubleClick();
        return true;
    }

    /// <summary>Adds the amount of one purchase, whatever the count.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Increment(price.GetAmount(payer, 1));
        if (price is ReferenceRewardUniversal { rewardType: RRUType.Multiplication, amount: var factor }) OnMultiplied?.Invoke(factor);
        return true;
    }

    public override long GetMaximumCount(IPrice price, IPayer payer)
    {
        if (!CheckPay(price, payer, 1)) return 0;
        var amount = price.GetAmount(payer, 1);
        var grows = price.GetAmount(payer, 2) > amount;
        if (!grows) return amount > 0 ? (long)(Value / amount) : MaximumCount;

        long enough = 1, tooMany = MaximumCount + 1;
        while (tooMany - enough > 1)
        {
            var count = (enough + tooMany) / 2;
            if (CheckPay(price, payer, count)) enough = count;
            else tooMany = count;
        }
        return enough;
    }

    public string? UnavailableReason(IPayer payer) => Reference is { paysOnlyForBonuses: true } && Value >= PriceOfBonuses(payer) ? "obstacle_enough" : null;

    /// <summary>Adds what another resource has gained since the last call. Losses are ignored.</summary>
    public void IncrementFromSource(DataResource source)
    {
        var gain = source.Value - seen.GetValueOrDefault(source, source.PrevValue);
        seen[source] = source.Value;
        if (gain > 0) Increment(gain);
    }

    /// <summary>Starts adding the gains of this resource's sources. Further calls have no effect.</summary>
    public void FollowSources()
    {
        if (followsSources || Reference is not { } record) return;
        followsSources = true;
        foreach (var getter in record.incrementSources)
            if (getter.GetData<DataResource>() is { } source) Follow(source);
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Score = Value = DictionarySerializer.ClampAndWarn(Value, Math.Min(0, Reference?.defaultValue ?? double.MinValue), double.MaxValue, ReferenceId);
    }

    /// <summary>Returns what all permanent bonuses together cost that the player can still buy with this resource.</summary>
    double PriceOfBonuses(IPayer payer) =>
        payer.GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses)?.Items.OfType<DataPermanentBonus>()
            .SelectMany(bonus => bonus.Reference?.grades.items.Where(grade => grade.level > bonus.Grade && grade.price.ResourceId == ReferenceId) ?? [])
            .Sum(grade => grade.price.GetAmount(payer, 1)) ?? 0;

    /// <summary>Sets the value. Numbers that are infinite or undefined are logged and ignored, so that the player loses nothing.</summary>
    void Put(double value)
    {
        PrevValue = Value;
        if (double.IsFinite(value)) Value = value;
        else Log.Error($"{ReferenceId} cannot become {value}");
    }

    void Follow(DataResource source)
    {
        seen[source] = source.Value;
        source.OnChangedItem += () => IncrementFromSource(source);
    }
}

/// <summary>Amounts that the player has of all resources.</summary>
public class DataResources : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Resources;
    public override Data Create(IReference record) => new DataResource(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataResource(dictionary);

    /// <summary>Adds the missing resources. After that, each resource can start following its sources.</summary>
    public override void Init()
    {
        base.Init();
        foreach (var resource in Items.OfType<DataResource>()) resource.FollowSources();
    }
}
