namespace Vrex;

/// <summary>How much the player has of a resource.</summary>
public class DataResource : Data
{
    /// <summary>As many as anyone can buy at once of what costs nothing, or less and less.</summary>
    const long MaximumCount = 1_000_000;

    /// <summary>The value of each source at the last look. Its own previous value would miss a change made while it tells of another.</summary>
    readonly Dictionary<DataResource, double> seen = [];
    bool followsSources;

    public DataResource(string id, IReference reference) : base(id, reference) => Score = Value = ((ReferenceResource)reference).defaultValue;

    public DataResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public double Value { get; private set; }

    /// <summary>The value before the last change.</summary>
    [Saved] public double PrevValue { get; private set; }
    public override ReferenceResource? Reference => base.Reference as ReferenceResource;
    public override double AmountValue => Value;

    /// <summary>Tells the UI of the gain or loss before it happens. The score grows with every gain and never falls.</summary>
    public void Increment(double delta)
    {
        SendToUI(Message.AddResources, this, delta);
        Put(Value + delta);
        Score = Math.Max(Score + Math.Max(delta, 0), Value);
        Send();
    }

    public void Set(double value)
    {
        Put(value);
        if (Value != PrevValue) Send();
    }

    /// <summary>Takes the first double.</summary>
    public override void Set(params object?[] parameters) => Set(parameters.Get<double>(0));

    public override bool CheckPay(IPrice price, IPayer payer, long count) => Value >= price.GetAmount(payer, count);

    /// <summary>Takes the amount even where it is not there: whoever pays has checked.</summary>
    public override bool Pay(IPrice price, IPayer payer, long count)
    {
        Increment(-price.GetAmount(payer, count));
        return true;
    }

    /// <summary>Gives the amount of one, however many were paid for.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Increment(price.GetAmount(payer, 1));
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

    /// <summary>Gains what the source has just gained; a loss is not followed.</summary>
    public void IncrementFromSource(DataResource source)
    {
        var gain = source.Value - seen.GetValueOrDefault(source, source.PrevValue);
        seen[source] = source.Value;
        if (gain > 0) Increment(gain);
    }

    /// <summary>From here on, what the sources of this resource gain is added to it too.</summary>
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

    /// <summary>A broken number must not cost the player what is there.</summary>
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

/// <summary>What the player has of all resources.</summary>
public class DataResources : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Resources;
    public override Data Create(IReference record) => new DataResource(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataResource(dictionary);

    /// <summary>Resources follow one another, which takes all of them.</summary>
    public override void Init()
    {
        base.Init();
        foreach (var resource in Items.OfType<DataResource>()) resource.FollowSources();
    }
}
